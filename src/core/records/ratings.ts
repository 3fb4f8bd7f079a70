/** The five levels of a service's rating, worst first. `icon` names a file of the icon folder, without its ending. */
export const RATING_LEVELS = [
  { level: 1, title: '很差', icon: 'app_icon_evaluate_difference' },
  { level: 2, title: '不好', icon: 'app_icon_evaluate_not_good' },
  { level: 3, title: '一般', icon: 'app_icon_evaluate_commonly' },
  { level: 4, title: '满意', icon: 'app_icon_evaluate_satisfied' },
  { level: 5, title: '非常满意', icon: 'app_icon_evaluate_very_satisfied' },
] as const;

/** `status` of a service. */
export const ServiceStatus = { open: 0, rated: 1, expired: 2 } as const;

const words = (text: string) => text.split(' ');

// The server counts tags by their text, so they stay as spelt.
const VIEWING = {
  blame: words('服务态度差 形象不整洁 房源讲解不到位 专业知识差 回答不清晰 不值得信任 行程安排不合理'),
  praise: words(
    '形象气质佳 服务态度热忱 推荐房源精准 真诚不隐瞒 工作认真细致 房源讲解到位 专业知识精通 熟悉楼盘和小区 行程安排周全',
  ),
};
const LISTING = {
  blame: words('跟进/反馈不及时 服务态度差 工作不仔细 专业知识差 把握不住房源卖点 不理解我的诉求'),
  praise: words(
    '值得信任 跟进/反馈及时 服务态度热忱 作认真细致 精准把握房源卖点 熟悉市场行情走势 价格建议合理 充分理解我的诉求 熟悉楼盘和小区',
  ),
};
const DEAL = {
  blame: words('服务态度差 工作不仔细 专业知识差 行程安排不合理 未同步交易进度 回答讲解不清晰'),
  praise: words(
    '值得信任 真诚不隐瞒 服务态度热忱 工作认真细致 专业知识精通 及时同步交易进度 行程安排周全 费用计算精准',
  ),
};

/** The tags that fit a kind of service and a level. Before a level is chosen they praise. */
export function ratingTags(typeCode: number | undefined, level: number | undefined): string[] {
  const kind = Number(typeCode ?? 0);
  const tags = kind > 5 ? DEAL : kind === 5 ? LISTING : VIEWING;
  return level && level <= 3 ? tags.blame : tags.praise;
}
