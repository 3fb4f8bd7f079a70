/*
 * Builds the agreements as a title, a preamble and clauses. Those that name the company or its app
 * are functions of the company, so one wording serves all editions; the viewing entrustment names
 * neither and is a constant. The first clause of the welfare rules is written from `TASKS`, so the
 * printed awards and limits follow the tasks themselves.
 */
import { TASKS } from '../../coins/tasks';
import type { Company } from '../companies';

/**
 * The contracts of the seeded deals have this shape too, so a change here reaches them as well.
 */
export interface Agreement {
  title: string;
  /**
   * Where a preamble has both names, the app's name stands for the service and `company.name` for
   * the party that runs it or answers for it.
   */
  preamble: string;
  /**
   * The first string of a clause is its heading and the rest are its paragraphs, as many as
   * needed. The welfare rules rely on this when they spread one paragraph for each task: award 10,
   * three times and daily would read “每次 10，每天最多 3 次”.
   */
  clauses: [heading: string, ...paragraphs: string[]][];
}

/**
 * Joins the two halves of the brand without a space: 'Corvel' and '找房' give 'Corvel找房'. The terms
 * of use also put 市 right after the city's name, so that name has to come without it.
 */
const appOf = ({ brand }: Company) => brand.join('');

// biome-ignore format: one row for each clause
export const termsOfUse = (company: Company): Agreement => ({
  title: `${appOf(company)}用户协议`,
  preamble: `${appOf(company)}由${company.name}运营。注册或使用前，请仔细阅读本协议；勾选同意即表示您接受全部条款。`,
  clauses: [
    ['服务内容', '我们提供二手房、租房和新房信息，以及在线咨询、预约看房、签约和资金监管等服务。', '浏览房源无需注册。关注、咨询和交易需要登录。'],
    ['账号', '请使用本人的手机号注册，并妥善保管密码和验证码。发现账号被他人使用，请立即联系我们。', '您可以随时在“设置”中注销账号。注销后，关注、浏览记录和津贴无法恢复。'],
    ['房源信息', '房源由经纪人实地核验后发布。面积、产权和价格以产权证书及双方签订的合同为准。', '参考均价、月供和周边距离均为估算，不构成承诺。'],
    ['使用规范', '不得发布虚假、违法或侵害他人权益的内容，不得骚扰经纪人和其他用户，不得批量抓取房源。违反者，我们可以删除内容、暂停或终止服务。'],
    ['费用', '使用本应用不收费。居间服务费在签约前书面告知；请勿向任何个人账户支付房款或定金。'],
    ['变更与争议', `协议如有修改，我们会提前七日在应用内通知。发生争议的，双方先行协商；协商不成，可向${company.city.name}市有管辖权的人民法院起诉。`],
  ],
});

// biome-ignore format: one row for each clause
export const privacy = (company: Company): Agreement => ({
  title: `${appOf(company)}隐私政策`,
  preamble: `${company.name}只收集为您找房所必需的信息。本政策说明我们收集什么、怎样使用，以及您如何管理它们。`,
  clauses: [
    ['我们收集的信息', '注册时：手机号；使用微信登录的，还有昵称和头像。', '找房时：搜索、浏览和关注记录，在页面停留的时长，您填写的需求，以及与经纪人的聊天内容。', '交易时：姓名、证件号码、银行卡号和产权资料，仅用于实名认证、签约和付款。'],
    ['设备权限', '位置用于确定城市和查找附近房源；相机和相册用于扫码、上传照片；麦克风用于语音消息和通话。', '每项权限都在用到时才申请。拒绝只影响相应功能。'],
    ['共享', '为您服务的经纪人可以看到您的需求和浏览记录。支付、地图、推送和电子签约服务商只获得完成该项服务所需的信息。', '我们不出售您的个人信息。'],
    ['保存', '信息保存在中华人民共和国境内。账号注销后即删除或匿名化，法律要求留存的交易记录除外。'],
    ['您的权利', '您可以查阅、更正和删除个人信息，撤回授权或注销账号。通过“意见反馈”提出的请求，我们在十五个工作日内答复。'],
    ['未成年人', '未满十八周岁的，请在监护人同意和指导下使用。'],
  ],
});

// biome-ignore format: one row for each clause
export const citySale = (company: Company): Agreement => ({
  title: '全城联卖协议',
  preamble: `业主委托${company.name}，通过${appOf(company)}的全部合作门店共同出售房屋。`,
  clauses: [
    ['委托内容', '由一位经纪人负责实勘、定价建议和反馈，全城经纪人均可带看。委托期为九十日。'],
    ['业主的承诺', '房屋权属清楚，共有人同意出售；抵押、租赁等情况已如实告知。调整售价或不再出售时，及时通知经纪人。'],
    ['我们的承诺', '带看前先与业主预约，每周反馈浏览和带看情况，不向买方透露业主的联系方式。'],
    ['费用与解除', '未成交不收费。业主可以随时书面解除委托，房源在一个工作日内下架。'],
  ],
});

// biome-ignore format: one row for each clause
export const earnestMoney = (company: Company): Agreement => ({
  title: '诚意金规则',
  preamble: `诚意金用于保留活动优惠资格，由${company.name}代为保管。它不是定金，也不代表已经买下房屋。`,
  clauses: [
    ['支付', '金额以活动页面为准。同一活动每人限付一笔，支付后可在订单中查看。'],
    ['抵扣', '在活动有效期内成交的，按页面标明的金额抵扣。优惠仅限本人使用，不可转让或兑现。'],
    ['退还', '未成交的，可以在订单中申请退款。审核通过后，款项在七个工作日内原路退回。'],
  ],
});

// biome-ignore format: one row for each clause
export const welfareRules = (company: Company): Agreement => ({
  title: '福利津贴活动规则',
  preamble: `在${appOf(company)}完成任务即可获得津贴，登录用户均可参加。`,
  clauses: [
    ['怎样获得', ...TASKS.map(({ title, award, times, daily }) => `${title}：每次 ${award}，${daily ? '每天' : '累计'}最多 ${times} 次。`)],
    ['怎样使用', '津贴可用于活动页面列出的兑换和抵扣，不能提现或转赠。每一笔收支都可以在明细中查到。'],
    ['其他', '以虚假注册、虚假资料等方式获得的津贴将被收回。账号注销后，津贴随之失效。'],
  ],
});

// biome-ignore format: one row for each clause
export const VIEWING_ENTRUST: Agreement = {
  title: '带看委托书',
  preamble: '委托人委托经纪机构提供看房服务，双方约定如下。',
  clauses: [
    ['服务', '经纪人按约定时间陪同看房，如实说明房屋的权属、状况和税费。看房不收取任何费用。'],
    ['委托人的承诺', '不将看房中得知的业主信息用于其他用途。有意购买或承租所看房屋的，通过本机构洽谈。'],
    ['期限', '本委托自签署之日起九十日内有效。'],
  ],
};
