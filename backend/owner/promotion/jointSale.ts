/*
 * Takes a house through its joint sale, from the inviting agents to the signed agreement. The
 * state lives in the entrustment's jointSale: the contract request draws it up, appUploadDocs
 * marks it uploaded, and sign marks it offered, after which signUrl hands out the address for
 * signing. contractStatus reads the progress from these marks and from the paper, and the
 * cancelling request withdraws the paper and clears the state. The requests on an agreement by its
 * id refuse one that is not the current one.
 */
import type {
  JointSaleAgreement,
  JointSaleDeal,
  JointSaleParameters,
  JointSaleSigning,
  JointSaleTerms,
  UnitedSellParams,
} from '#/core/records/owner';
import { requireRealName } from '../../accounts/realName';
import { recommendAgents } from '../../agents/agents';
import { refuse } from '../../api/envelope';
import type { Input } from '../../api/input';
import { type Call, type CustomerCall, forAnyone, forCustomer } from '../../api/operation';
import { companyAsked, inScope } from '../../api/scope';
import { completedAt, documentAddress, signingAddress, withdrawPaper } from '../../deals/signing/papers';
import { dealsOf } from '../../estates/deals';
import { newGuid } from '../../guid';
import { marketOf } from '../../market';
import { companyOfCity, MERROW } from '../../seed/companies';
import { ownerActivities } from '../../seed/content/ownerActivities';
import { isHome, SALE } from '../../seed/houses/house';
import { DAY, dateText } from '../../time';
import { CHOICES } from '../backOffice';
import type { Entrustment, JointSale } from '../entrustment';
import { requireForSale } from '../ownHouses';
import { entrustmentsOf, requireEntrustment } from '../register';
import { isGoodHouse, isInJointSale, jointSalePaper } from './agreements';

const INVITED_BY_AGENT = 1;
const STATE = { drawnUp: 1, offered: 2, signed: 3, finished: 6 };
const FORM = { locked: 1, open: 2 };
const SHOWN_DEALS = 8;

export const jointSaleOperations = [
  forAnyone.get('/auth/citiesSet/customer/citySellActivity', ({ input }) => {
    const company = companyOfCity(input.text('cityCode'));
    return company ? ownerActivities(company) : {};
  }),
  forAnyone.get('/real/customer/unitedSell/deal', (call): JointSaleDeal[] =>
    inScope(dealsOf(call.brokerage), call)
      .filter((deal) => deal.tradeType === SALE && isHome(deal) && deal.dealCycle < 45)
      .slice(0, SHOWN_DEALS)
      .map(({ estateName, dealCycle }) => ({ estate: estateName, day: dealCycle })),
  ),

  // Without a house it asks for the city's featured agent, whom only the smallest company names.
  forAnyone.get('/real/customer/unitedSell/agents', (call) => {
    // This branch needs a customer although the address is open to anyone; invitingAgents refuses
    // whoever has not logged in.
    if (call.input.text('houseGuid')) return invitingAgents(call);
    return companyAsked(call) === MERROW ? recommendAgents(call).slice(0, 1) : [];
  }),

  forCustomer.get('/real/customer/unitedSell/isVip', (call) => {
    const entrustment = requireEntrustment(call, call.input.text('houseGuid'));
    return isGoodHouse(call, entrustment) || isInJointSale(call, entrustment);
  }),

  forCustomer.get('/real/customer/unitedSell/signUrl', (call): JointSaleSigning => {
    const { house, jointSale } = requireForSale(call);
    // Only the sign request sets isOffered, so an agreement that is merely drawn up or uploaded
    // still counts as step 1.
    if (!jointSale?.isOffered) return { step: 1 };
    const signUrl = signingAddress(jointSalePaper(call, house, jointSale), call.customer);
    return { step: 2, signUrl, agentGuid: jointSale.agentGuid, contractId: jointSale.contractId };
  }),
  forCustomer.get('/real/customer/unitedSell/contractPreviewUrl', (call) => {
    const { house, jointSale } = requireForSale(call);
    return jointSale ? documentAddress(jointSalePaper(call, house, jointSale), call.customer) : '';
  }),

  forCustomer.get('/real/customer/unitedSell/parameter', (call): JointSaleParameters => {
    const entrustment = requireForSale(call);
    const { house, jointSale } = entrustment;
    // The form is locked once the agreement is offered, in line with the contract request, which
    // from then on ignores new terms.
    return {
      ContractId: jointSale?.contractId ?? '',
      type: jointSale?.isOffered ? FORM.locked : FORM.open,
      result: CHOICES.usage.map((Value) => ({ Value })),
      ...askingOf(entrustment),
      PropertyType: house.propertyTypeDesc,
    };
  }),
  forCustomer.get('/real/customer/unitedSell/editParameter', (call): JointSaleTerms => {
    // The address goes out under another name than the one it is stored under, so it is taken out
    // of the terms before the rest is copied.
    const { HouseAddress, ...terms } = agreementOf(requireForSale(call), call.input.text('contractId')).terms;
    return { ...terms, Address: HouseAddress };
  }),

  forCustomer.post('/real/customer/unitedSell/contract', (call): JointSaleAgreement => {
    const entrustment = requireForSale(call, 'HouseGuid');
    // An offered agreement is returned as it stands and the terms sent along are not read. Before
    // that, every request draws up the agreement anew, and its documents have to be uploaded
    // again.
    const jointSale = entrustment.jointSale?.isOffered ? entrustment.jointSale : drawUp(call, entrustment);
    const address = documentAddress(jointSalePaper(call, entrustment.house, jointSale), call.customer);
    return { ContractId: jointSale.contractId, HtmlUrl: address, PdfUrl: address };
  }),
  forCustomer.post('/real/customer/unitedSell/appUploadDocs', (call) => {
    // The id must be that of the present agreement, so that an upload for a cancelled one cannot
    // mark its successor.
    agreementOf(requireForSale(call, 'HouseGuid'), call.input.text('ContractId')).isUploaded = true;
    return true;
  }),
  forCustomer.post('/real/customer/unitedSell/sign', (call) => {
    const entrustment = requireForSale(call, 'HouseGuid');
    const jointSale = agreementOf(entrustment, call.input.text('Id'));
    requireRealName(call);
    // The steps have a fixed order: upload, then offer. The mark below is set only after every
    // check has passed, so a refused request leaves the agreement open to other terms.
    if (!jointSale.isUploaded) refuse('协议还未上传');
    jointSale.isOffered = true;
    return { CustomerSignUrl: signingAddress(jointSalePaper(call, entrustment.house, jointSale), call.customer) };
  }),

  forCustomer.get('/real/customer/unitedSell/contractStatus', (call) => {
    const contractId = call.input.requiredText('contractId');
    // The call names no house, so the agreement is sought among all the entrustments of this
    // customer, and another customer's id is not found.
    const entrustment = entrustmentsOf(call).find(({ jointSale }) => jointSale?.contractId === contractId);
    if (!entrustment?.jointSale) refuse('未找到该协议', 404);
    // Without the owner's signature only the offer tells the states apart. The paper is asked for
    // its completion only once she has signed.
    if (!isInJointSale(call, entrustment)) return entrustment.jointSale.isOffered ? STATE.offered : STATE.drawnUp;
    const completed = completedAt(jointSalePaper(call, entrustment.house, entrustment.jointSale));
    // A completed agreement stays signed for one more day: completed at noon on Monday, it is
    // finished just after noon on Tuesday. One that is not completed yet also reads as signed.
    return completed && completed + DAY < call.brokerage.now() ? STATE.finished : STATE.signed;
  }),

  forCustomer.put('/real/customer/unitedSell/cacel/unitedSell', (call) => {
    const entrustment = requireForSale(call, 'value');
    // The paper is built from the agreement, so it has to be withdrawn before the next line clears
    // that agreement. Without an agreement the refusal comes first and nothing changes.
    withdrawPaper(jointSalePaper(call, entrustment.house, entrustment.jointSale ?? refuse('该房源没有参加联卖')));
    entrustment.jointSale = undefined;
    return true;
  }),
];

function invitingAgents(anyones: Call) {
  // The open call may lack a customer. This copy surely has one, as the checks on the entrustment
  // need.
  const call = { ...anyones, customer: anyones.customer ?? refuse('请先登录', 401) };
  const entrustment = requireForSale(call);
  if (isInJointSale(call, entrustment)) return [];
  const listedAt = new Date(entrustment.house.onSaleTime).getTime();
  // Each place lies one day further back, but no invitation is older than the listing. For a house
  // listed a day and a half ago, the first agent is dated one day back, and the second and third
  // get the listing day.
  return recommendAgents(call).map((agent, place) => ({
    ...agent,
    type: INVITED_BY_AGENT,
    date: dateText(Math.max(call.brokerage.now() - (place + 1) * DAY, listedAt)),
  }));
}

function agreementOf({ jointSale }: Entrustment, contractId: string | undefined): JointSale {
  // A missing id is refused just like a wrong one, and so is any id while the house has no
  // agreement.
  return jointSale && jointSale.contractId === contractId ? jointSale : refuse('未找到该协议', 404);
}

/** A house has one agreement. Other terms make a new paper under the same id. */
function drawUp(call: CustomerCall, entrustment: Entrustment): JointSale {
  const { house, jointSale: earlier } = entrustment;
  if (!companyOfCity(house.cityCode)?.switches.unitedSell) refuse('当前城市暂未开通全城联卖');
  // The asking price in yuan is the yardstick for the prices the owner has typed.
  const terms = readTerms(call.input, askingOf(entrustment).Price);
  const agentGuid = call.input.text('AgentGuid');
  // The agent must belong to the company that has the house; a guid from another company is
  // refused as if none had been chosen.
  const agent = marketOf(call.brokerage).agents.find(
    ({ guid, companyGuid }) => guid === agentGuid && companyGuid === house.companyGuid,
  );
  if (!agent) refuse('请选择经纪人');

  // The checks above come first, so that refused terms leave the earlier agreement and its paper
  // in force. The paper must go before the assignment below replaces the terms and paperId it is
  // built from.
  if (earlier) withdrawPaper(jointSalePaper(call, house, earlier));
  const contractId = earlier?.contractId ?? newGuid();
  // The new object carries neither isUploaded nor isOffered, so the steps after drawing up start
  // over.
  entrustment.jointSale = {
    contractId,
    paperId: newGuid(),
    agentGuid: agent.guid,
    createdAt: call.brokerage.now(),
    terms,
  };
  return entrustment.jointSale;
}

/** In yuan. */
function askingOf({ house, roomNo, terms }: Entrustment) {
  // House and terms hold their prices in 万: 350 becomes 3500000. Rounding removes the fraction
  // that a price such as 128.3 may leave after multiplying. A missing price becomes 0.
  return {
    Address: `${house.estateName}${roomNo}`,
    Price: Math.round((house.price ?? 0) * 10_000),
    ReservePrice: Math.round((terms.MinPrice ?? 0) * 10_000),
  };
}

function readTerms(input: Input, asked: number): UnitedSellParams {
  // An undefined figure becomes 0, which the checks below refuse.
  const [price = 0, floor = 0, commission = 0] = ['Price', 'MinPrice', 'Commission'].map((name) => input.number(name));
  // Everywhere else an owner types 万, and a price may slip by a digit.
  const canBeMeant = (yuan: number) => yuan > asked / 10 && yuan < asked * 10;
  // With 3000000 asked, both prices must lie strictly between 300000 and 30000000, so 300 typed in
  // 万 is refused. A house without an asking price lets no figure through.
  if (!canBeMeant(price) || !canBeMeant(floor)) refuse('售价和售底价以元为单位，请核对');
  if (floor > price) refuse('售底价不能高于售价');
  // Both ends are allowed: 2 and 10 pass, 1.9 does not.
  if (commission < 2 || commission > 10) refuse('佣金只能在2%-10%之间');
  return {
    HouseAddress: input.requiredText('HouseAddress', '请填写房源地址'),
    HouseUsage: input.requiredText('HouseUsage', '请选择房源用途'),
    Price: String(price),
    MinPrice: String(floor),
    Commission: String(commission),
  };
}
