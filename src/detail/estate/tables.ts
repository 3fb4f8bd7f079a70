/*
 * Holds the fixed choices of the estate page as constant tables: trades, room counts,
 * recommendations and questions. Labels sit beside the values and route names they lead to, and
 * the types are derived from the tables, so a new entry widens its type by itself.
 */
import { RENT, SALE } from '#/core/records/house';

export const TRADE_TABS = [
  { label: '在售', tradeType: SALE, fullList: 'sellEstateHouseList', cityList: 'sellHouseList' },
  { label: '在租', tradeType: RENT, fullList: 'rentEstateHouseList', cityList: 'rentHouseList' },
] as const;

/**
 * An empty room list belongs to 全部, and the last chip spells out 4, 5 and 6 instead of an open
 * range.
 */
export const ROOM_CHIPS = [
  { label: '全部', room: [] },
  { label: '一室', room: [1] },
  { label: '二室', room: [2] },
  { label: '三室', room: [3] },
  { label: '四室及以上', room: [4, 5, 6] },
] as const;

/**
 * This is the very object at the head of ROOM_CHIPS, so 全部 must stay first.
 */
export const [ANY_ROOMS] = ROOM_CHIPS;

export const RELATED_TABS = [
  { label: '周边小区', kind: '小区', fullList: 'estateList' },
  { label: '推荐新房', kind: '新房', fullList: 'newEstateHome' },
] as const;

export type TradeTab = (typeof TRADE_TABS)[number];
export type RoomChip = (typeof ROOM_CHIPS)[number];
export type RelatedTab = (typeof RELATED_TABS)[number];

/** What to ask an agent, for each tab of the places nearby. */
export const CONSULT_TOPICS = [
  {
    label: '咨询学校及入学政策',
    message: '周边学校有哪些？',
    questions: ['大家都上哪个小学？', '大家都上哪个幼儿园？'],
  },
  {
    label: '咨询交通便利程度',
    message: '交通便利吗？',
    questions: ['上班高峰期，小区周围堵不堵车？', '上下班时段地铁和公交上的人多不多？'],
  },
  {
    label: '咨询医疗资源情况',
    message: '周边医院有哪些？',
    questions: ['小区周围有三甲医院吗？', '周边有没有医疗水平比较高的医院？'],
  },
  {
    label: '咨询生活便利度',
    message: '对应生活配套有哪些？',
    questions: ['附近有大型商场吗？', '附近有菜市场吗？'],
  },
  {
    label: '咨询休闲设施',
    message: '对应休闲配套有哪些？',
    questions: ['附近有可以去锻炼的公园吗？', '附近有可以遛狗的公园吗？'],
  },
] as const;
