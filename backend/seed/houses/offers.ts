import type { PaymentMode } from '#/core/records/house';
import { getUnitPriceByArea, wanToYuan } from '#/services/money';
import { companyOfCity } from '../companies';
import { houseOffer } from '../orders/products';
import { type House, LEASE_TERMS, PROMOTIONS, type Promotion } from './house';

// The one way in which a home gets its price, terms and tags, whether the seed or a customer lists it. None of the terms
// is optional, so neither home can lack what the other has.

const MANAGED = '省心租';

interface Terms {
  /** Wherever its company takes orders online. */
  takesOrders: boolean;
  isPopular: boolean;
  followers: number;
}

export interface SaleTerms extends Terms {
  /** 万. */
  price: number;
  isUrgent: boolean;
  yearsOwned: number;
  promotion: Promotion | undefined;
}

export interface RentTerms extends Terms, RentFigures {
  isShared: boolean;
  /** By the brokerage, in its owner's place. */
  isManaged: boolean;
  isShortLet: boolean;
  furniture: string[];
}

interface RentFigures {
  /** Yuan a month, for the whole home or for each room of a shared one. */
  rent: number;
  deposit: number;
  paysMonthly: boolean;
}

/** `home` has the tags of its own features. */
export function offerForSale(home: House, terms: SaleTerms): House {
  const { promotion, yearsOwned } = terms;
  return {
    ...home,
    ...saleFigures(terms.price, home.buildingArea),
    sellEmployee: home.agent.guid,
    tag: [
      promotion,
      terms.isUrgent && '急售',
      yearsOwned >= 5 ? '满五年' : yearsOwned >= 2 && '满两年',
      ...home.tag,
    ].filter((tag) => typeof tag === 'string'),
    weightsType: promotion && PROMOTIONS[promotion],
    saleAttention: terms.followers,
    houseTopAgent: terms.isPopular,
    depositStatus: depositStatusOf(home, terms),
    onlineOrderConfigVo: houseOffer(home.serial),
  };
}

/** `home` has the tags of its own features. */
export function offerForRent(home: House, terms: RentTerms): House {
  const rentType = terms.isShared ? '合租' : '整租';
  const depositStatus = depositStatusOf(home, terms);
  const figures = rentFigures(terms.isManaged ? [MANAGED, ...home.tag] : home.tag, terms);
  return {
    ...home,
    ...figures,
    rentEmployee: home.agent.guid,
    ...{ rentType, rentTypeDesc: rentType, rentTypeCode: terms.isShared ? 2 : 1 },
    leaseTerms: Object.values(LEASE_TERMS).slice(terms.isShortLet ? 0 : terms.paysMonthly ? 1 : 2),
    realHouseExtension: { ancillaryFacilitys: terms.furniture.join(',') },
    tag: [...figures.tag, ...(depositStatus ? ['线上下定'] : [])],
    rentAttention: terms.followers,
    houseTopAgent: terms.isPopular,
    depositStatus,
  };
}

/** `price` is in 万. */
export function saleFigures(price: number, buildingArea: number) {
  return { price, unitPrice: getUnitPriceByArea(wanToYuan(price), buildingArea) };
}

/**
 * All that follows from what her landlord asks, one of the home's tags included.
 *
 * Whichever way she pays, a tenant pays the same a month. The app lists the rent by the way to pay but charges it by the term
 * of the lease, and a lease for a year can be paid by the month.
 */
export function rentFigures(tags: string[], { rent: asked, deposit, paysMonthly }: RentFigures) {
  // The agency's share of a rent with fen would be a sum that nobody can pay.
  const rent = Math.round(asked);
  const mode = (payMode: string, payModeCode: number): PaymentMode => ({
    ...{ payMode, payModeCode, rentPrice: rent, minRentPrice: rent, depositMoney: deposit },
  });
  const modes = [mode('月付', 1), mode('季付', 2), mode('年付', 4)];
  const others = tags.filter((tag) => !tag.startsWith('押一付'));
  const depositTag = deposit === rent ? [paysMonthly ? '押一付一' : '押一付三'] : [];
  return {
    tag: others.toSpliced(Number(others[0] === MANAGED), 0, ...depositTag),
    rentPrice: rent,
    trueRentPrice: rent,
    miniRentPayModeType: paysMonthly ? '月付' : '季付',
    paymentModes: modes.slice(paysMonthly ? 0 : 1),
  };
}

export function roundTo(step: number, amount: number): number {
  return Math.round(amount / step) * step;
}

function depositStatusOf({ cityCode }: House, { takesOrders }: Terms): number {
  return takesOrders && companyOfCity(cityCode)?.switches.onlineSign ? 1 : 0;
}
