/*
 * Holds the sample records that the example pages draw. Several are spread from one another:
 * mansion and rental start from house, sharedRoom from rental, and resort from estate. A change to
 * a base record therefore reaches those built on it, unless they set the field themselves.
 */
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { RESOURCE_ROOT } from '#/core/settings/config';

// Of each kind an ordinary record, one with too much of everything, and one with next to nothing.

export const photo = (name: string) => `${RESOURCE_ROOT}/photos/${name}-0.jpg`;

/**
 * The price is in units of ten thousand yuan and has to agree with the unit price: 928,000 over
 * 108 square metres gives about 8593.
 */
export const house: RealHouse = {
  guid: 'example-house',
  houseNo: 'LS2406118',
  tradeType: 2,
  title: '嘉州长卷 南北通透三房 看江',
  coverImage: photo('living-03'),
  room: 3,
  hall: 2,
  bathRoom: 2,
  buildingArea: 108,
  orientation: '南',
  currentFloor: 12,
  totalFloor: 33,
  propertyTypeCode: 1,
  propertyTypeDesc: '住宅',
  price: 92.8,
  unitPrice: 8593,
  area2: '市中区',
  area3: '通江',
  estateName: '嘉州长卷',
  tag: ['必看好房', '满两年', '满五年', '随时看房'],
  saleAttention: 26,
  visitCount: 318,
};

/**
 * Here tag is a string of JSON, where house has an array, so rows meet both forms. Floors and
 * visitCount are still the house's. The unit price follows from the others: 128,888,800 over
 * 1268.55 is about 101603.
 */
export const mansion: RealHouse = {
  ...house,
  guid: 'example-mansion',
  title: '峨眉山脚下独栋别墅 带八百平米花园和恒温泳池 业主出国诚心出售 看房请提前预约',
  coverImage: photo('dining-02'),
  room: 12,
  hall: 4,
  bathRoom: 8,
  buildingArea: 1268.55,
  orientation: '东南',
  price: 12888.88,
  unitPrice: 101603,
  area2: '峨眉山市',
  area3: '黄湾小镇',
  estateName: '峨眉半山七里坪国际度假区',
  tag: '["特惠好房","必看好房","业主诚心出售可议价","VR"]',
  weightsType: 5,
  houseTopAgent: true,
  activityHouse: true,
  depositStatus: 1,
  saleAttention: 12806,
  recommendReason: '花园朝南，离景区大门只有八百米，同小区今年只放出这一套，价格比上一套成交低一成。',
};

/**
 * Not spread from house, so that the other fields are really absent. Even tradeType is, and
 * whoever draws it must supply one.
 */
export const bareHouse: RealHouse = {
  guid: 'example-bare',
  title: '老城区一楼',
};

/**
 * The sale prices are set to undefined because the spread would otherwise bring in 92.8 and 8593.
 */
export const rental: RealHouse = {
  ...house,
  guid: 'example-rental',
  tradeType: 1,
  title: '青江花园 精装两房 拎包入住',
  coverImage: photo('bedroom-02'),
  room: 2,
  hall: 1,
  bathRoom: 1,
  buildingArea: 76,
  price: undefined,
  unitPrice: undefined,
  rentType: '整租',
  rentPrice: 1600,
  miniRentPayModeType: '月付',
  elevatorType: 2,
  rentAttention: 8,
  tag: ['省心租', '线上下定', '家电齐全', '近学校'],
};

/**
 * Takes trade type 1 and the cleared sale prices from rental. Its rentPrice of 58 goes with daily
 * payment, against 1600 paid monthly.
 */
export const sharedRoom: RealHouse = {
  ...rental,
  guid: 'example-room',
  title: '万达广场旁 朝南主卧带飘窗 可短租 限女生',
  coverImage: photo('bedroom-07'),
  buildingArea: 20,
  rentType: '合租',
  rentPrice: 58,
  miniRentPayModeType: '日付',
  elevatorType: 1,
  tag: ['近商圈'],
};

/**
 * The tag string and the tags array hold different labels, so it shows which of them a row reads.
 * The lowest total fits the smallest area: 98 times 8200 is 803,600, or about 80 in units of ten
 * thousand.
 */
export const estate: NewEstate = {
  guid: 'example-estate',
  name: '澜岸云境',
  coverImage: photo('building-02'),
  regionDesc: '市中区-苏稽',
  address: '市中区苏稽新区凤凰路 88 号',
  propertyType: 1,
  propertyTypeDesc: '住宅',
  averagePrice: 8200,
  totalPrices: 80,
  maxTotalPrice: 120,
  areas: '98-143',
  rooms: '/3/4',
  firstTime: '2025-05-18 00:00:00',
  firstSellTime: '2025-05-18 00:00:00',
  tag: '["品牌房企","VR看房","低密度"]',
  tags: ['品牌房企', '低密度', '公园旁', '人车分流'],
  vrUrl: 'vr',
  videoUrl: 'video',
};

/**
 * Clears vrUrl but keeps videoUrl and the JSON tag from estate, so the "VR看房" label is still in
 * that string.
 */
export const resort: NewEstate = {
  ...estate,
  guid: 'example-resort',
  name: '峨眉半山七里坪国际温泉康养度假区三期',
  coverImage: photo('garden-03'),
  regionDesc: '峨眉山市-黄湾小镇',
  propertyTypeDesc: '别墅',
  averagePrice: 128000,
  totalPrices: 1280,
  maxTotalPrice: 12800,
  areas: '268.5-1200',
  tags: ['温泉入户', '避暑康养胜地', '五星级酒店托管返租'],
  vrUrl: undefined,
  activityEstate: true,
  activityTypeDesc: '团购享九五折',
};

/**
 * EstateExamples recognises this record by identity, so pass the object itself there, not a copy.
 */
export const bareEstate: NewEstate = { guid: 'example-bare-estate', name: '岷江东岸地块' };

export const agent: Agent = {
  guid: 'example-agent',
  name: '周雨桐',
  trueName: '周雨桐',
  avatar: `${RESOURCE_ROOT}/faces/female-3.png`,
  mobile: '13900001234',
  companyName: 'Corvel乐山',
  departmentName: '通江店',
  score: 4.9,
  servingCustomer: 326,
  dealCount: 58,
};
