/*
 * Supplies the fixed pictures and texts of the good-room and allowance activities, the service
 * promises, the coin pages and the prices of a top place. Designs and sizes are kept apart and
 * merged by spreading, so one design serves several formats. Nothing here depends on a company or
 * a reader, and the values are made once, when the module loads.
 */
import type { AppConfigFields } from '#/core/records/city';
import { type Banner, banner, FILES, tileIcon } from '../../files/addresses';

/**
 * Drawn in two sizes for four fields: `goodRoomImg` and `goodRoomGoodPriceImg` get the same
 * header, the two poster fields the same poster. A change of the wording reaches all four.
 */
const GIFT: Banner = { title: '礼包房源', subtitle: '成交即送10万家装礼包', tint: 'red', art: 'wrapped-gift' };
const ALLOWANCE: Banner = { title: '特惠好房', subtitle: '购房津贴直抵佣金', tint: 'orange', art: 'money-bag' };
/**
 * Spread after the design, so these numbers would replace a size set there.
 */
const HEADER = { width: 375, height: 225 };
/**
 * Same width as the header but more than three times its height, for a picture that fills a page.
 */
const POSTER = { width: 375, height: 760 };

export const GOOD_ROOM_ACTIVITIES: AppConfigFields = {
  goodRoomImg: banner({ ...GIFT, ...HEADER }),
  goodRoomTipHeader: '10万家装礼包',
  goodRoomTipContent: '买礼包房源，家具家电一次配齐',
  goodRoomTipImg: `${FILES}/lumsey/icon/activity_float_gift.png`,
  goodRoomPosterImg: banner({ ...GIFT, ...POSTER }),
  goodRoomGoodPriceImg: banner({ ...GIFT, ...HEADER }),
  goodRoomGoodPosterImg: banner({ ...GIFT, ...POSTER }),
  brokerageReturnImg: banner({ ...ALLOWANCE, ...HEADER }),
  brokerageReturnTipHeader: '二手房购房津贴',
  brokerageReturnTipContent: '成交特惠好房，佣金最高减免三成',
  brokerageReturnTipImg: `${FILES}/lumsey/icon/activity_float_allowance.png`,
  brokerageReturnPosterImg: banner({ ...ALLOWANCE, ...POSTER }),
};

/** The first is the heading of the others. */
// biome-ignore format: one row for each promise
export const SERVICE_PROMISES = [
  { header: '安心服务承诺', icon: tileIcon('safety-certificate', 'purple'), content: '从看房到交房，每一步都有保障。' },
  { header: '真实房源', icon: tileIcon('home-3', 'blue'), content: '房源真实存在、真实在售、价格真实，发现一套假房源赔付100元。' },
  { header: '不吃差价', icon: tileIcon('currency-cny', 'orange'), content: '买卖双方当面签约，价格透明；赚取差价的，十倍返还。' },
  { header: '资金监管', icon: tileIcon('bank', 'teal'), content: '房款存入监管账户，过户完成后才划转给业主。' },
  { header: '产权核验', icon: tileIcon('file-check', 'green'), content: '签约前核验产权；因查封未查明造成损失的，先行垫付。' },
  { header: '退单退佣', icon: tileIcon('refund-cny', 'red'), content: '交易未能完成且非客户违约的，全额退还佣金。' },
  { header: '税费精算', icon: tileIcon('counter-2', 'gold'), content: '签约前书面列明税费，算错的差额由我们承担。' },
  { header: '物业交割', icon: tileIcon('key-2', 'pink'), content: '陪同交房，原业主拖欠的水电、物业费先行垫付。' },
  { header: '隐私保护', icon: tileIcon('lock', 'night'), content: '未经同意不致电打扰，不向第三方提供您的信息。' },
];

/**
 * Both detail pages share this size, so their heads stay alike.
 */
const GUIDE_HEAD = { width: 375, height: 300 };
const COIN_USE = { width: 350, height: 300 };
/**
 * Turns names into picture addresses in the order given: 'owner' becomes
 * `welfare_guide_owner.png`. Owners and clients differ in their first picture only; 'spend' and
 * 'notes' are the same files in both guides.
 */
const guide = (...pages: string[]) => pages.map((page) => ({ url: `${FILES}/lumsey/other/welfare_guide_${page}.png` }));

// biome-ignore format: one row for each picture
export const COIN_POSTERS = {
  ownerDetailHeadBg: banner({ title: '业主专享津贴', subtitle: '完善房源，津贴抵佣金', tint: 'blue', art: 'house-with-garden', ...GUIDE_HEAD }),
  ownerDetailBodyBg: guide('owner', 'spend', 'notes'),
  clientDetailHeadBg: banner({ title: '购房福利津贴', subtitle: '做任务，攒津贴', tint: 'blue', art: 'red-envelope', ...GUIDE_HEAD }),
  clientDetailBodyBg: guide('client', 'spend', 'notes'),
  lotteryExchangeBg: banner({ title: '兑换佣金抵用券', subtitle: '签约时扫码抵扣', tint: 'red', art: 'admission-tickets', ...COIN_USE }),
  standExchangeBg: banner({ title: '兑换置顶展位', subtitle: '房源排在列表最前', tint: 'orange', art: 'rocket', ...COIN_USE }),
};

/**
 * A longer stay costs less for each day: 100 for one, about 87 for each of three, about 71 for
 * each of seven. Keep that fall when changing a price.
 */
export const TOP_PRICES = [
  { topDays: 1, topSpend: 100 },
  { topDays: 3, topSpend: 260 },
  { topDays: 7, topSpend: 500 },
];
