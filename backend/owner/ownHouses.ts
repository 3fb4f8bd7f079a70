/*
 * Shows owners their entrusted houses and guards the actions that need one of them on offer. The
 * routes narrow the entrustments to the edition's company, filter them, and turn each into a row:
 * a copy of the market's record with the owner's flags laid over it. The `require` functions build
 * on one another and refuse instead of returning nothing, so callers can use the result directly.
 */
import type { OwnerHouse } from '#/core/records/owner';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { companyOfEdition } from '../api/scope';
import { isOnTop } from '../coins/tops';
import { type House, SALE } from '../seed/houses/house';
import { downReasonOf, type Entrustment } from './entrustment';
import { isGoodHouse, isInJointSale } from './promotion/agreements';
import { entrustmentsOf, requireEntrustment } from './register';

const TAKEN_DOWN = 1;
const SALE_AND_RENT = 3;

type Services = 'status' | 'unitedSell' | 'cancelUnitedSell' | 'goodHouse' | 'goodHouseUpgrade' | 'houseTop';

export type OwnHouse = House & Pick<OwnerHouse, Services>;

export const ownHouseOperations = [
  forCustomer.get('/real/customer/verify/houseList/v2', (call): OwnerHouse[] => {
    // Zero or no trade lists both. The filter sees the house's own trade, so a sale that may also
    // be let is found under sale, though its row says 3.
    const trade = call.input.number('tradeType');
    // A status of 0 asks for houses on offer. Without one, those that are down are listed too.
    const isListedOnly = call.input.number('status') === 0;
    return entrustmentsIn(call)
      .filter(({ house }) => !trade || house.tradeType === trade)
      .filter((entrustment) => !(isListedOnly && downReasonOf(entrustment)))
      .map((entrustment) => rowOf(call, entrustment));
  }),

  forCustomer.get('/real/customer/unitedSell/list', listedForSale),
  forCustomer.get('/real/customer/unitedSell/signHouse', listedForSale),

  forCustomer.get(
    '/real/customer/verify/downShelfReason',
    (call) => downReasonOf(requireEntrustment(call, call.input.text('guid'))) ?? refuse('该房源没有下架'),
  ),
];

/** Copies of the market's records, with what only their owner is told. */
export function ownHouses(owner: Owner): OwnHouse[] {
  // Taken-down houses stay in, with status 1; those never published are left out.
  return entrustmentsOf(owner)
    .filter(({ isPublished }) => isPublished)
    .map((entrustment) => asOwnHouse(owner, entrustment));
}

export function requireOwnHouse(owner: Owner, guid: string | undefined): OwnHouse {
  return ownHouses(owner).find((house) => house.guid === guid) ?? refuse('未找到您的房源', 404);
}

/** The house that the call names as `houseGuid`, while it is on offer. */
export function requireListed(call: CustomerCall, field = 'houseGuid'): Entrustment {
  const entrustment = requireEntrustment(call, call.input.text(field));
  // Checked before the take-down, so an unconfirmed house gets its own message.
  if (!entrustment.isPublished) refuse('该房源还未发布');
  return entrustment.takeDown ? refuse('该房源已下架') : entrustment;
}

export function requireForSale(call: CustomerCall, field?: string): Entrustment {
  const entrustment = requireListed(call, field);
  return entrustment.house.tradeType === SALE ? entrustment : refuse('仅出售房源可参加');
}

/** Of every city: the app tells the companies apart itself. An edition of one company sees no other's. */
export function entrustmentsIn(call: CustomerCall): Entrustment[] {
  const company = companyOfEdition(call.mode);
  return entrustmentsOf(call).filter(({ house }) => !company || house.companyGuid === company.guid);
}

function listedForSale(call: CustomerCall): OwnerHouse[] {
  return entrustmentsIn(call)
    .filter((entrustment) => entrustment.house.tradeType === SALE && !downReasonOf(entrustment))
    .map((entrustment) => rowOf(call, entrustment));
}

function rowOf(owner: Owner, entrustment: Entrustment): OwnerHouse {
  const { alsoForRent } = entrustment;
  // The later spread overrides trade and rent. Without a rent to add, undefined is spread, which
  // changes nothing.
  return {
    ...asOwnHouse(owner, entrustment),
    ...(alsoForRent && { tradeType: SALE_AND_RENT, rentPrice: alsoForRent }),
  };
}

function asOwnHouse(owner: Owner, entrustment: Entrustment): OwnHouse {
  const { house, jointSale, goodHouse } = entrustment;
  // The flags follow the house, so they win over fields of the same name, and the market's record
  // itself is not touched. On offer, `status` is undefined and not 0.
  return {
    ...house,
    status: downReasonOf(entrustment) && TAKEN_DOWN,
    unitedSell: isInJointSale(owner, entrustment),
    cancelUnitedSell: !!jointSale,
    goodHouse: isGoodHouse(owner, entrustment),
    goodHouseUpgrade: !!goodHouse,
    houseTop: isOnTop(owner.brokerage, house.guid),
  };
}
