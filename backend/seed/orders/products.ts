import type { OnlineOrderConfig } from '#/core/records/order';
import { inTurn, seededGuid } from '../chance';

/** The earnest money that goes with a counter-offer. */
export const OFFER_PRODUCT = {
  guid: seededGuid('product', 'offer'),
  name: '购房诚意金',
  salePrice: 2000,
  description: '业主同意出售后自动转为定金，否则原路退回。',
};

export const HOUSE_PRODUCT = {
  guid: seededGuid('product', 'house'),
  name: '购房礼包',
  salePrice: 199,
  discountAmount: 2000,
  tips: '成交立减2000元服务费',
  description: '购买后由经纪人优先安排看房，成交时可抵扣服务费2000元；未成交可申请全额退款。',
};

type Coupon = readonly [paymentAmount: number, discountAmount: number];

const HOUSE_COUPONS: Coupon[] = [
  [99, 1000],
  [199, 3000],
  [499, 8000],
];
const PROJECT_COUPONS: Coupon[] = [
  [500, 5000],
  [1000, 10_000],
];

/** The projects with a deposit activity: deposit and discount in yuan, and the days left; 0 when it is over. */
export const DEPOSIT_PLANS: Record<string, [deposit: number, discount: number, daysLeft: number]> = {
  三江云著: [5000, 30_000, 6],
  青江樾: [2000, 20_000, 13],
  翠湖天宸: [3000, 20_000, 3],
  嘉州天樾: [2000, 10_000, 0],
  锦官云庭: [10_000, 60_000, 9],
  峨秀云栖: [2000, 10_000, 5],
};

const EARNEST_PROJECTS = [
  '青江樾',
  '翠湖天宸',
  '锦江春晓',
  '沫若书院',
  '通江悦城',
  '岷江上城',
  '嘉定中心',
  '芙蓉上院',
  '清音山居',
  '报国春晓',
];

/** Every ninth home for sale can be ordered with earnest money. */
export function houseOffer(serial: number): OnlineOrderConfig | undefined {
  return serial % 9 === 4 ? offerOf(inTurn(HOUSE_COUPONS, Math.floor(serial / 9))) : undefined;
}

/** What a project, and each of its house types, says about ordering online. */
export function projectOffers(name: string): { depositActivity: boolean; onlineOrderConfigVo?: OnlineOrderConfig } {
  const place = EARNEST_PROJECTS.indexOf(name);
  return {
    depositActivity: Boolean(DEPOSIT_PLANS[name]?.[2]),
    onlineOrderConfigVo: place < 0 ? undefined : offerOf(inTurn(PROJECT_COUPONS, place)),
  };
}

function offerOf([paymentAmount, discountAmount]: Coupon): OnlineOrderConfig {
  return {
    productGuid: seededGuid('product', 'earnest money', discountAmount),
    paymentAmount,
    discountAmount,
    activityTitle: '线上订房',
    activitySlogan: `${paymentAmount}元抵${discountAmount}元`,
    onlineResolutionSlogan: `支付${paymentAmount}元诚意金，成交立减${discountAmount}元`,
    onlineResolutionIntroduction: [
      { activityTitle: '线上订房', activitySlogan: '优先看房，优先洽谈' },
      { activityTitle: '成交抵扣', activitySlogan: `签约时抵${discountAmount}元` },
      { activityTitle: '不用可退', activitySlogan: '未使用随时全额退' },
    ],
  };
}
