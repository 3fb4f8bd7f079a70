/*
 * Translates between the house as the app's data model keeps it and the field names of the back
 * office. Outward, backOfficeHouse gives the short form and verificationOf builds the full record
 * on top of it, together with the choices for its form. Inward, applyCorrections reads the owner's
 * form, checks it against the same choices and writes it to house and entrustment. A field added
 * to the form therefore needs its place in both directions.
 */
import type { HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import { floorPlan } from '../files/addresses';
import {
  DECORATIONS,
  type Decoration,
  floorBand,
  type House,
  hasLift,
  layoutOf,
  PROPERTY_TYPES,
  photosOf,
  RENT,
  SALE,
} from '../seed/houses/house';
import { rentFigures, saleFigures } from '../seed/houses/offers';
import { propertyFeeOf } from '../seed/orders/leaseTerms';
import type { Entrustment, OwnTerms } from './entrustment';

// The back office has names of its own for the fields of a house. This file translates both ways.

const USAGES = ['住宅', '别墅', '公寓', '洋房', '商住'] as const;

/**
 * These lists go to the app as paramData, and applyCorrections accepts only values from them, so
 * what the form offers and what is accepted stay the same.
 */
export const CHOICES = {
  usage: [...USAGES],
  decoration: Object.keys(DECORATIONS) as Decoration[],
  direction: ['南北', '南', '东南', '东', '西南', '西', '北'],
  currentStatus: ['自住', '空置', '出租中'],
  ownStatus: ['无抵押', '有抵押'],
  countF: [1, 2, 3, 4, 5],
  countT: [0, 1, 2, 3],
  countW: [1, 2, 3, 4],
} satisfies HouseVerification['paramData'];

/** As the chat's cards show a house. */
export function backOfficeHouse(house: House) {
  return {
    HouseId: house.houseId,
    HouseGuid: house.guid,
    Trade: house.tradeType === RENT ? '出租' : '出售',
    AgentGuid: house.agent.guid,
    AgentName: house.agent.name,
    AgentMobile: house.agent.mobile,
    Cover: house.coverImage,
    EstateName: house.estateName,
    Room: house.room,
    Hall: house.hall,
    BathRoom: house.bathRoom,
    Square: house.buildingArea,
    Direction: house.orientation,
    Decoration: house.decorate,
    Usage: house.propertyTypeDesc,
    HasElevator: hasLift(house),
    Price: house.price,
    RentPrice: house.rentPrice,
    Untprice: house.unitPrice,
  };
}

export function verificationOf(entrustment: Entrustment): HouseVerification {
  const { house, alsoForRent } = entrustment;
  // The order of the spreads matters. The owner's terms go over the figures of the house, and a
  // home that is also for rent then gets its own Trade and RentPrice. HouseGuid is set again after
  // them, because an unpublished house must not show its guid. Open days are numbered from 1, so
  // key 1 becomes 周一 and key 7 becomes 周日.
  const detailData: VerifiedHouse = {
    ...backOfficeHouse(house),
    ...entrustment.terms,
    ...(alsoForRent && { Trade: '租售', RentPrice: alsoForRent }),
    HouseGuid: entrustment.isPublished ? house.guid : '',
    No: house.houseNo,
    EstateGuid: house.estateGuid,
    EmpContact: house.agent.mobile,
    OwnerConfirmId: house.houseId,
    OwnerConfirmStatus: entrustment.confirmStatus,
    CanEdit: entrustment.canEdit,
    Title: house.title,
    Address: house.estateName,
    RoomNo: entrustment.roomNo,
    CountF: house.room,
    CountT: house.hall,
    CountW: house.bathRoom,
    CountY: house.balcony,
    PropertyUsage: house.propertyTypeDesc,
    PrpDec: house.decorate,
    PrpDir: house.orientation,
    ManagementFee: propertyFeeOf(house),
    OpenDays: house.openDaysParam?.map(({ key }) => `周${'一二三四五六日'[Number(key) - 1]}`),
    OpenDayTimeSlot: house.openDayTimeSlotParam?.map(({ value = '' }) => value),
    Params: [
      { Name: '楼层', Value: `${floorBand(house)}（共${house.totalFloor}层）` },
      { Name: '朝向', Value: house.orientation },
      { Name: '装修', Value: house.decorate },
      { Name: '建成年代', Value: `${house.completeYear}年` },
    ],
    OwnerComment: house.ownerComment,
    VRUrl: house.vrUrl,
    Photos: filedPhotos(house),
    Attachs: Object.entries(entrustment.certificates).map(([Cat, Attachs]) => ({ Cat, Attachs })),
    Video: { MediaUrl: house.videoUrl, ImgUrl: house.videoImageUrl },
  };
  return { detailData, paramData: CHOICES };
}

/** Takes over what the owner has corrected. Everything is read before anything is written. */
export function applyCorrections(entrustment: Entrustment, input: Input) {
  const { house, terms } = entrustment;
  // Compares as text but returns the offered value itself, so '3' from the form comes back as the
  // number 3. A missing field matches nothing and is refused with the label.
  const choice = <T extends string | number>(field: string, offered: readonly T[], label: string) =>
    offered.find((one) => String(one) === input.text(field)) ?? refuse(`请选择${label}`);
  // Refuses what lies below the least amount; NaN fails the comparison too.
  const amount = (field: string, label: string, least = 0) => {
    const value = input.amount(field);
    return value >= least ? value : refuse(`请输入正确的${label}`);
  };

  const buildingArea = amount('Square', '建筑面积', 5);
  const usage = choice('PropertyUsage', USAGES, '用途');
  // An activation sends the record as it was read, under the names with which it was read.
  const decorate = choice(input.text('PrpDec') ? 'PrpDec' : 'PropertyDecoration', CHOICES.decoration, '装修');
  // Only collects the new values; the house is untouched until all checks have passed. The usable
  // area is derived as 82% of the building area, so 100 gives 82.
  const facts = {
    buildingArea,
    useArea: Math.round(buildingArea * 0.82),
    room: choice('CountF', CHOICES.countF, '房型'),
    hall: choice('CountT', CHOICES.countT, '房型'),
    bathRoom: choice('CountW', CHOICES.countW, '房型'),
    orientation: choice(input.text('PrpDir') ? 'PrpDir' : 'PropertyDirection', CHOICES.direction, '朝向'),
    elevatorType: input.flag('HasElevator') ? 2 : 1,
    ...{ propertyType: usage, propertyTypeDesc: usage, propertyTypeCode: PROPERTY_TYPES[usage] },
    ...{ decorate, decorateDesc: decorate, decorateCode: DECORATIONS[decorate] },
  };

  const isForSale = house.tradeType === SALE;
  // A house for sale is priced by Price, any other by RentPrice.
  const asking = isForSale ? amount('Price', '售价', 1) : amount('RentPrice', '租价', 1);
  // A home that is not also for rent keeps its empty value, and a RentPrice sent for it is not
  // read.
  const alsoForRent = entrustment.alsoForRent && amount('RentPrice', '租价', 1);
  // Keeps a floor price from exceeding the asking price. Say the floor was 95 and she lowers the
  // price to 90: a floor still sent as 95 becomes 90, while a newly entered 96 is refused.
  const least = (field: 'MinPrice' | 'MinRentPrice', label: string, asked: number) => {
    const value = amount(field, label);
    if (value <= asked) return value;
    // One that she leaves as it was goes down with what she asks.
    return value === terms[field] ? asked : refuse('底价不能高于报价');
  };
  // Replaces the old terms as a whole, so a term that is not listed here is lost with the first
  // correction. DepositMoney among the old terms marks a home with letting terms; only then are
  // the lowest rent and the deposit read. The rent floor is held against the second offer's rent
  // if there is one, otherwise against the asking price.
  const newTerms = {
    CurrentStatus: choice('CurrentStatus', CHOICES.currentStatus, '现状'),
    OwnStatus: choice('OwnStatus', CHOICES.ownStatus, '是否抵押'),
    ...(isForSale && { MinPrice: least('MinPrice', '售底价', asking) }),
    ...(terms.DepositMoney !== undefined && {
      MinRentPrice: least('MinRentPrice', '租底价', alsoForRent ?? asking),
      DepositMoney: amount('DepositMoney', '押金'),
    }),
  };

  // Must be worked out before the assignment below, which overwrites the very values it compares.
  const isTitleOutdated =
    facts.room !== house.room || buildingArea !== house.buildingArea || decorate !== house.decorate;
  // From here on things are written. Facts and price figures go in together, and letFigures gets
  // the new terms because the old ones are still on the entrustment.
  Object.assign(house, facts, isForSale ? saleFigures(asking, buildingArea) : letFigures(house, asking, newTerms));
  entrustment.alsoForRent = alsoForRent;
  // Comes after the assignment, since plainTitle reads the corrected rooms and decoration from the
  // house. Otherwise the title is left alone.
  if (isTitleOutdated) house.title = plainTitle(house);
  entrustment.terms = newTerms;
}

/**
 * Without a deposit among the terms it counts as 0. The way of paying is kept from the house, as
 * the form does not ask for it.
 */
function letFigures({ tag, miniRentPayModeType }: House, rent: number, { DepositMoney = 0 }: OwnTerms) {
  return rentFigures(tag, { rent, deposit: DepositMoney, paysMonthly: miniRentPayModeType === '月付' });
}

export function plainTitle({ estateName, room, hall, decorate, tradeType }: House): string {
  return `${estateName} ${decorate}${room}室${hall}厅 ${tradeType === SALE ? '业主诚心出售' : '业主直接委托'}`;
}

/**
 * The photos of the house come first, then the owner's own, and the floor plan last. None can be
 * deleted from the form.
 */
function filedPhotos(house: House) {
  const taken = [...photosOf(house), ...(house.ownerPhotos ?? [])];
  return [
    ...taken.map(({ url, name }) => ({ PhotoUrl: url, Type: '室内', Desc: name, CanDelete: false })),
    { PhotoUrl: floorPlan(layoutOf(house), house.serial), Type: '户型', Desc: '户型图', CanDelete: false },
  ];
}
