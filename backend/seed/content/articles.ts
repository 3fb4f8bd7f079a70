/*
 * Holds the articles of two categories in one list: those of the home page and the invitation to
 * join as a shop. Two makers, each bound to its category, turn a title, a cover and paragraphs
 * into a record. Covers are addresses, either of a photo or of a banner drawn from a design. The
 * list is built once when the module loads, and its order matters to the carousel.
 */
import { localValues } from '#/core/settings/localValues';
import { type Banner, banner, photo } from '../../files/addresses';
import { seededGuid } from '../chance';

export interface SeededArticle {
  /**
   * Made from the title alone, so two articles may not share a title, not even across categories,
   * and rewording a title breaks links to the old guid.
   */
  guid: string;
  /**
   * Both categories stand in the same list, so whoever wants one of them has to filter by this.
   */
  categoryGuid: string;
  title: string;
  /**
   * A finished picture address. Words on a banner are part of its design, and changing the
   * article's title leaves them as they were.
   */
  cover: string;
  paragraphs: string[];
  /** What it invites to, for which its page has buttons. */
  topic?: ArticleTopic;
}

/**
 * The layouts look up the article with 'groupBuy' to link their tiles to it, and take the first
 * they find. A second article with that topic would not be reached from there.
 */
export type ArticleTopic = 'complaints' | 'groupBuy' | 'package' | 'newcomers';

/**
 * Seeded and therefore the same in every run, while the guid of the home category comes from the
 * local values.
 */
export const LEAGUE_CATEGORY = seededGuid('article category', 'league');

/**
 * Takes the category first and the article afterwards, so that each maker below is named once and
 * the entries needn't repeat a guid.
 */
const inCategory =
  (categoryGuid: string) =>
  (title: string, cover: string, paragraphs: string[], topic?: ArticleTopic): SeededArticle => ({
    guid: seededGuid('article', title),
    categoryGuid,
    title,
    cover,
    paragraphs,
    topic,
  });
const article = inCategory(localValues.homeArticleCategoryGuid);
const invitation = inCategory(LEAGUE_CATEGORY);

/** The first five also make the carousel above the houses for sale. */
export const ARTICLES = [
  article(
    '好房子，看得见',
    slide({ title: '好房子 看得见', subtitle: '套套实勘，天天核验', tint: 'purple', art: 'house-with-garden' }),
    [
      '每一套上架的房源，都由经纪人上门实勘、核对产权，并与业主确认过价格。',
      '如果您发现商铺或写字楼不存在、已售出或价格不实，请在它的详情页举报。核实后，我们赔付100元。',
    ],
    'complaints',
  ),
  article(
    '周末看房，专车接送',
    slide({ title: '周末看房团', subtitle: '专车接送，一天看遍心仪小区', tint: 'orange', art: 'automobile' }),
    [
      '把想看的房源告诉经纪人，我们按路线排好顺序，周六、周日上午九点从您家门口出发。',
      '接送不收任何费用，看完不买也没关系。请至少提前一天预约。',
    ],
  ),
  article(
    '资金监管，买卖都安心',
    slide({ title: '资金监管', subtitle: '过户完成，房款才划转', tint: 'teal', art: 'bank' }),
    [
      '签约后，买方把房款存入监管账户；过户完成，房款才划给卖方。交易未成，原路退回。',
      '每一笔进出都能在订单里查到，每一次划转都要经您确认。',
    ],
  ),
  article(
    '第一次买二手房，这七步一步都别省',
    slide({ title: '买房七步走', subtitle: '从算预算到拿钥匙', tint: 'blue', art: 'key' }),
    [
      '先算预算：除了首付，还要留出税费、佣金和装修的钱，月供最好不超过家庭收入的四成。',
      '之后依次是看房、核验产权、签约、申请贷款、缴税过户和物业交割。顺利的话，全程约一个半月。',
      '签约前务必确认房屋没有查封，共有人都同意出售，户口迁出的时间也写进合同。',
    ],
  ),
  article(
    '“满五唯一”到底能省多少钱',
    slide({ title: '满五唯一', subtitle: '税费能省多少，一算就清楚', tint: 'gold', art: 'money-bag' }),
    [
      '“满五”指业主取得产权已满五年，“唯一”指这是业主家庭在本省唯一的住房。两条都符合，通常可免个人所得税。',
      '以一套80万元的房子为例，按1%核定的个税是8000元。政策时有调整，签约前请让经纪人书面列出全部税费。',
    ],
  ),
  article('看房时，带上这张检查清单', photo('kitchen', 2), [
    '白天看采光，晚上听噪音，雨天查渗水。窗台下、卫生间隔壁的墙角最容易露出水渍。',
    '打开每个龙头试水压，看看配电箱的回路够不够用，再到楼道和车库走一圈，物业好不好一目了然。',
  ]),
  article('等额本息还是等额本金', photo('study', 1), [
    '等额本息每月还款相同，前期压力小；等额本金前期还得多，之后逐月减少，总利息更少。',
    '收入稳定但积蓄不多，选前者更从容；手头宽裕或打算提前还款，后者更划算。可以先用房贷计算器比一比。',
  ]),
  article('租房签约前，先问清这五件事', photo('bedroom', 7), [
    '房东是不是产权人，押金怎么退，物业费和网费谁出，家电坏了谁修，提前退租怎么算。',
    '入住当天把水电气读数和家具状况拍照留存，附在合同后面，退租时能省去许多口舌。',
  ]),
  article('高楼层一定比低楼层好吗', photo('garden', 2), [
    '高层视野好、蚊虫少，但更依赖电梯；低层出入方便、总价低，却要留意潮湿和遮挡。',
    '家有老人孩子，三到六楼往往最实用。比楼层更要紧的是楼间距，看房时不妨在冬日下午去一次。',
  ]),
  article(
    '新房团购，人多价更优',
    slide({ title: '新房团购', subtitle: '报名越多，优惠越大', tint: 'orange', art: 'wrapped-gift' }),
    [
      '选一个楼盘，留下想要的户型和期望的优惠。报名满十组，我们就代表大家去和开发商谈价。',
      '报名不收任何费用，谈下来的价格不满意也可以不买。',
    ],
    'groupBuy',
  ),
  article(
    '购房礼包：199元抵2000元服务费',
    slide({ title: '购房礼包', subtitle: '199元抵2000元服务费', tint: 'red', art: 'admission-tickets' }),
    ['看中了一套房，先买下它的礼包：经纪人优先安排看房，成交时抵扣2000元服务费，未成交全额退款。'],
    'package',
  ),
  article(
    '第一次来？从这里开始',
    photo('living', 1),
    ['先取一个昵称，经纪人才知道怎么称呼您；再说说想要什么样的房子，合适的房源会自己来找您。'],
    'newcomers',
  ),
  invitation(
    '加盟我们，把门店开到家门口',
    banner({ title: '诚邀加盟', subtitle: '共享房源，共用系统', tint: 'night', art: 'handshake' }),
    [
      '加盟门店共享全城真房源，使用同一套签约和资金监管系统，开业前由总部培训店长和经纪人。',
      '如果您有两年以上的行业经验，或者已经有一家门店，欢迎联系页面下方的加盟顾问。',
    ],
  ),
];

/** Between the shape of a card in the feed and that of a banner, so that neither cuts its words. */
function slide(design: Banner): string {
  // The size comes after the design and so wins over any size given in it. The slides of the
  // layouts do it the other way round.
  return banner({ ...design, width: 330, height: 150 });
}
