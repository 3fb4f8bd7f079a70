/*
 * Turns an owner's form into a house record and an entrustment that waits for her confirmation.
 * The call is checked first: city, address, and what she has already entrusted at that address.
 * Then the estate is found or made up from a neighbour, the home is surveyed, and her own figures
 * replace the estimates. The record goes into the register unpublished, before the two task cards
 * and the agent's message are sent. Nothing is stored when a check refuses.
 */
import { yuanToWan } from '#/services/money';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import type { CustomerCall } from '../api/operation';
import { marketOf } from '../market';
import { Chance, seededGuid } from '../seed/chance';
import { type Company, companyOfCity } from '../seed/companies';
import type { ListedEstate } from '../seed/estates';
import { type House, RENT, SALE, type Trade } from '../seed/houses/house';
import { estimateRent, furnish, type Listing, roundPrice, surveyHome } from '../seed/houses/listings';
import { offerForRent, offerForSale } from '../seed/houses/offers';
import { startOfDay } from '../time';
import { plainTitle } from './backOffice';
import { downReasonOf, type Entrustment, isSold, newEntrustment } from './entrustment';
import { sendOwnerTasks, tellOwner } from './notices';
import { allEntrustments, entrustmentsOf } from './register';

/** Clear of the houses and the deals of the seed. */
const FIRST_SERIAL = 50_000;
/**
 * The `rentType` of a shared let. Other values, and a form without one, let the whole home.
 */
const SHARED = 2;

/**
 * An owner's demand reaches the shop that looks after the estate. Its agent records the house at once, estimating what
 * the form does not say, and asks the owner to correct and confirm that; only then is it published.
 */
export function recordEntrustedHouse(
  call: CustomerCall,
  wishes: Pick<Entrustment, 'wantsGoodHouse' | 'wantsJointSale'>,
) {
  const { brokerage, customer, input } = call;
  const company = companyOfCity(input.text('cityCode')) ?? refuse('该城市暂未开通委托服务');
  // Splits at the first hyphen, so '嘉州长卷-3栋502' gives '嘉州长卷' and '3栋502', and further hyphens stay
  // in the room number.
  const [, estateName = '', roomNo = ''] =
    /^([^-]+)-(.+)$/.exec(input.text('regionName') ?? '') ?? refuse('请填写小区名称和门牌号');

  const { estates, agents } = marketOf(brokerage);
  const attended = estates.filter((estate) => estate.companyGuid === company.guid && estate.departmentGuid);
  // The name must match exactly once trimmed; otherwise the estate counts as new.
  const known = attended.find(({ name }) => name === estateName.trim());
  const estate = known ?? surveyEstate(estateName.trim(), company, attended);
  const tradeType = input.number('tradeType') === RENT ? RENT : SALE;
  const listings = entrustmentsOf(call).filter((one) => one.house.estateGuid === estate.guid && one.roomNo === roomNo);
  // A sold home is refused for either trade. Short of that, just the same trade is a duplicate, so
  // one home may be entrusted once for sale and once to let.
  if (listings.some(isSold)) refuse('该房源已售出，不能再次委托');
  const earlier = listings.find(({ house }) => house.tradeType === tradeType);
  const list = tradeType === RENT ? '我的出租' : '我的出售';
  if (earlier) refuse(`该房源已委托，请勿重复提交${downReasonOf(earlier) ? `，可在“${list}”的下架房源中查看` : ''}`);

  // Counts on from the register's length: with four entrustments in it the next serial is 50_004.
  // Removing entries would hand out a serial twice.
  const serial = FIRST_SERIAL + allEntrustments(brokerage).length;
  const house = listHome({ serial, company, estate, agents, today: startOfDay(brokerage.now()) }, tradeType, input);
  allEntrustments(brokerage).push({
    ...newEntrustment(customer.guid, house, roomNo),
    ...wishes,
    newEstate: known ? undefined : estate,
  });

  sendOwnerTasks(call, house);
  const greeting = `您好，我是${house.agent.name}，已收到您对${estate.name}${roomNo}的委托。`;
  tellOwner(
    call,
    house,
    `${greeting}房源信息已录入，请在“业主服务”的消息或“${list}”的下架房源中核对，确认后即可上架。`,
  );
}

/** The agent estimates what the form does not say. The home has no past, and nobody has filmed it yet. */
function listHome(listing: Listing, tradeType: Trade, input: Input): House {
  const { house: surveyed, worth } = surveyHome(listing, tradeType);
  // Later spreads win, so the surveyed history, films and most tags give way to those of a home
  // just listed. An area of 0 or none keeps the surveyed one.
  const home: House = {
    ...surveyed,
    ...{ hotCount: 0, visitCount: 0, visitPeopleCount: 0 },
    ...{ videoUrl: undefined, videoImageUrl: undefined, vrUrl: undefined },
    tag: [...surveyed.tag.filter((tag) => tag === '随时看房'), '新上'],
    sellPoint: '业主本人委托，信息已经业主核实。',
    buildingArea: input.number('houseArea') || surveyed.buildingArea,
  };
  const offered = (tradeType === SALE ? sellAsAsked : letAsAsked)(home, worth, input);
  return { ...offered, title: plainTitle(offered) };
}

const NEWLY_OFFERED = { takesOrders: true, isPopular: false, followers: 0 };

function sellAsAsked(home: House, worth: number, input: Input): House {
  const yuan = input.amount('totalPrice');
  // The form is in yuan and sale prices are in wan: 880_000 becomes 88. Without an amount the
  // estimated worth is rounded instead.
  const price = yuan > 0 ? yuanToWan(yuan) : roundPrice(worth);
  return offerForSale(home, { ...NEWLY_OFFERED, price, isUrgent: false, yearsOwned: 0, promotion: undefined });
}

function letAsAsked(home: House, worth: number, input: Input): House {
  const isShared = input.number('rentType') === SHARED;
  // For a let the same field holds the monthly rent, which stays in yuan. 1254 gives a rent and a
  // deposit of 1254 each.
  const yuan = input.amount('totalPrice');
  const rent = yuan > 0 ? Math.round(yuan) : estimateRent(home, worth, isShared);
  return offerForRent(home, {
    ...NEWLY_OFFERED,
    ...{ rent, deposit: rent, paysMonthly: true },
    ...{ isShared, isManaged: false, isShortLet: false },
    furniture: furnish(home, new Chance(home.guid)),
  });
}

/** An estate that nobody has listed in yet is put next to a known one, whose shop takes it on. */
function surveyEstate(name: string, company: Company, attended: ListedEstate[]): ListedEstate {
  // The choice and the guid both derive from the name, not from the moment of the call. The
  // neighbour lends its shop and surroundings, its counts are zeroed, and 0.0015 degrees of
  // latitude put the new estate some 170 metres to the north.
  const neighbour = new Chance(name).pick(attended);
  return {
    ...neighbour,
    ...{ saleCount: 0, rentCount: 0, dealCount: 0, heat: 0, percent: 0 },
    guid: seededGuid('entrusted estate', company.guid, name),
    name,
    lat: (neighbour.lat ?? 0) + 0.0015,
  };
}
