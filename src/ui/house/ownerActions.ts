/*
 * Carries out what an owner can do for a house: the sheet of promotions, the joint sale, contact
 * with agents and the reason for a house being down. `offerPromotions` first learns which services
 * the city has, builds the options from them and the record, and runs the chosen entry of
 * `PROMOTIONS`. Results leave as a pushed screen, a toast or alert, or through the card's
 * `callback` and `setData`, by which the screen shows its own popups and picker. Requests go
 * through `to`, which turns a failure into a value, so most steps branch on an error instead of
 * catching one.
 */
import { log } from '#/core/log';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT } from '#/core/records/house';
import type { OwnerHouse, TakeDownReason } from '#/core/records/owner';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { confirmsDeed, showAlert, showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { CustomerService } from '#/services/api/CustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { knowServicesOf, servicesOf } from '#/services/place';
import type { OfferedAgent } from '../agent/ownerKit';
import { submit } from '../form/submit';
import { joined, labelled } from '../row/wording';
import { showActionSheet } from '../sheet/showActionSheet';

/** Who took a house off the shelf: an agent, or its owner, who gave a reason. */
export type TakeDown = (Agent & { isAgentDown: true }) | (TakeDownReason & { isAgentDown: false });

/** What the card asks its screen to show: why the house is down, the call popup, or an upgrade without an agent. */
export type OwnerCardRequest =
  | [takeDown: TakeDown]
  | [record: '', agent: Agent, isCall: true]
  | [house: OwnerHouse, agent: '', isCall: '', classCount: typeof FOR_UPGRADE];

/** Agents for the screen's picker. Without a `classCount` they are for the joint sale. */
export interface AgentOffer {
  agentList: OfferedAgent[];
  showSelectAgent: true;
  current: OwnerHouse;
  classCount?: typeof FOR_UPGRADE | typeof FOR_CONTACT;
}

/**
 * Only the house is required. The handlers are called with `?.`, so a card without them makes the
 * request and shows nothing of its result.
 */
export interface OwnerCard {
  item: OwnerHouse;
  callback?: (...request: OwnerCardRequest) => void;
  setData?: (offer: AgentOffer) => void;
  /** An answer that comes when this screen is no longer in front opens nothing. */
  visit?: ScreenVisit;
  /** Loads the screen's houses again, after one has changed. */
  reload?: () => Promise<unknown>;
}

/**
 * These two codes travel as `classCount` and tell the screen what the picked agent is for.
 */
export const FOR_UPGRADE = 1;
export const FOR_CONTACT = 2;
const WAITING = '加载中···';

/**
 * The keys are the very labels on the sheet, and `Promotion` is derived from them. `satisfies`
 * checks the handlers while keeping the literal keys, so a misspelt label in `promotionsFor` fails
 * to compile. A new entry must also be added there to be offered.
 */
const PROMOTIONS = {
  // The two uploads and the recommendation name the house by `houseId`, the entries further down
  // by `guid`, although the parameter is called `houseGuid` in both.
  证件上传: ({ item }) => push('uploadCertificate', { houseGuid: item.houseId }),
  房图上传: ({ item }) => push('imageList', { houseGuid: item.houseId }),
  房东自荐: ({ item }) =>
    push('houseDetailEdit', { houseGuid: item.houseId, isCustomerEdit: false, isRecommend: true }),
  查看协议: previewAgreement,
  取消联卖: cancelJointSale,
  委托联卖: (card) => startJointSale(card),
  升级vu好房: offerUpgradeAgents,
  // Opens the same screen as the weekly report; `type` tells the two apart.
  置顶管理: ({ item }) => push('dynamicHouse', { houseGuid: item.guid, type: 1 }),
  立即置顶: ({ item }) => push('houseSetToTop', { house: item }),
  业主周报: ({ item }) => push('dynamicHouse', { houseGuid: item.guid }),
  联系经纪人: (card) => (isGoodRoom(card.item) ? callGoodRoomAgent(card) : offerHouseAgents(card)),
} satisfies Record<string, (card: OwnerCard) => unknown>;

type Promotion = keyof typeof PROMOTIONS;

/** "去推广": the sheet of what the owner can do for this house. */
export async function offerPromotions(card: OwnerCard): Promise<void> {
  // Has to finish before the options are built, since `promotionsFor` reads the services without
  // waiting.
  await knowServicesOf(card.item);
  // The owner may have moved on during the wait, and the sheet would then open over another
  // screen.
  if (isLeft(card)) return;
  showActionSheet(promotionsFor(card), '请选择', (choice) => PROMOTIONS[choice](card));
}

/** "下架原因" */
export async function showDownReason({ item, callback }: OwnerCard): Promise<void> {
  // Both requests run inside one function so that a single loading sign covers them and a failure
  // of either ends in the same place.
  async function findOut(): Promise<TakeDown> {
    const { data: reason } = await OwnerService.getDownReason(item.guid);
    // No agent means that the owner took the house down. Spreading a missing reason is harmless
    // and leaves the flag alone.
    if (!reason?.agentGuid) return { ...reason, isAgentDown: false };
    const { data: agent } = await CustomerService.getAgentDetialByGuid({ agentGuid: reason.agentGuid });
    return { ...agent, isAgentDown: true };
  }

  const [error, takeDown] = await to(withLoading(WAITING, findOut));
  if (error) tellFailure(error);
  else callback?.(takeDown);
}

function promotionsFor({ item }: OwnerCard): Promotion[] {
  // The order in which options are added is their order on the sheet.
  const options: Promotion[] = ['证件上传', '房图上传', '房东自荐'];
  // A rental gets these three and no services are looked up for it.
  if (item.tradeType === RENT) return options;
  const { unitedSell, goodRoomSwitch } = servicesOf(item);
  // A house already in the joint sale offers its agreement, any other the way in. Leaving the sale
  // depends on a flag of its own, so it can stand beside either.
  if (unitedSell) options.push(item.unitedSell ? '查看协议' : '委托联卖');
  if (item.cancelUnitedSell) options.push('取消联卖');
  if (goodRoomSwitch && !isGoodRoom(item)) options.push('升级vu好房');
  // Managing and buying a place exclude each other: a house that is on top is not offered the
  // place again.
  if (item.houseTop) options.push('置顶管理');
  else if (canBeOnTop(item)) options.push('立即置顶');
  return [...options, '业主周报', '联系经纪人'];
}

/** It is one, or its owner has applied: there is an agent for it, and nothing more to ask for. */
export function isGoodRoom({ goodHouse, goodHouseUpgrade }: OwnerHouse): boolean {
  return !!(goodHouse || goodHouseUpgrade);
}

/** Coins buy a place at the top of the lists only for houses for sale, where the company gives out coins. */
export function canBeOnTop(house: OwnerHouse): boolean {
  // Any status that is set, other than zero or an empty one, rules the house out.
  return house.tradeType !== RENT && !house.status && !!servicesOf(house).welfareSwitch;
}

export async function previewAgreement(card: OwnerCard) {
  const [, reply] = await waitFor(card, OwnerService.loadProtocalURL({ houseGuid: card.item.guid }));
  if (isLeft(card)) return;
  // A reply without a link gets a message of its own; a failed request has no reply and reaches
  // neither branch.
  if (reply?.data) push('myWebView', { title: '全城联卖', url: reply.data });
  else if (reply) showFail('当前房源联卖协议有误!', 1.5);
}

/**
 * The options let another caller choose the alert's title and have a failed load of agents shown.
 * By default that failure is only logged.
 */
export async function startJointSale(card: OwnerCard, { alertTitle = '温馨提示', tellsOfAgents = false } = {}) {
  const houseGuid = card.item.guid;
  const [error, reply] = await waitFor(card, OwnerService.loadProtocal({ houseGuid }));
  if (isLeft(card)) return;
  // The fallback lets the fields be read after a failure too, before the error is looked at. A
  // step other than 1 or 2 opens nothing.
  const { step, signUrl, agentGuid, contractId } = reply?.data ?? {};
  if (error) showAlert(alertTitle, error.msg);
  else if (step === 1) await offerJointSaleAgents(card, tellsOfAgents);
  else if (step === 2)
    push('saleAgreementDetail', { signUrl, agentGuid, ContractId: contractId, HouseGuid: houseGuid });
}

async function offerJointSaleAgents(card: OwnerCard, tellsFailure: boolean) {
  const [error, reply] = await to(OwnerService.getCityAgents(card.item, { houseGuid: card.item.guid }));
  if (error && tellsFailure) tellFailure(error);
  else if (error) log.warn('The agents for the joint sale could not be loaded', error);
  else if (reply.data?.length) card.setData?.({ agentList: reply.data, showSelectAgent: true, current: card.item });
  else showFail('暂无经纪人哦!', 1.5);
}

export async function cancelJointSale({ item, visit, reload }: OwnerCard) {
  // Nothing is sent before the owner agrees. A house at 92 reads '江语城，售价92万'; without a price only
  // the title remains.
  if (!(await confirmsDeed('取消联卖', joined('，', item.title, labelled('售价', item.price, '万'))))) return;
  // `finally` reloads after a failure as well as a success, and the promise waits for the reload,
  // so the success message comes after the houses are loaded again. Without a `reload` the result
  // simply passes through.
  const cancelled = OwnerService.cacelUnitedSell(item.guid).finally(reload);
  if (await submit('取消中···', cancelled, { visit })) showSuccess('取消成功···', 1.5);
}

export async function callGoodRoomAgent({ item, callback }: OwnerCard, failSeconds = 2) {
  const [error, reply] = await to(withLoading(WAITING, OwnerService.getGoodRoomContactAgent({ houseGuid: item.guid })));
  // The empty first argument says that there is no reason to show, and `true` asks for the call
  // popup. A reply without an agent's guid does nothing.
  if (error) tellFailure(error, failSeconds);
  else if (reply.data?.guid) callback?.('', reply.data, true);
}

/**
 * An empty list is told as information and not as a failure, and the picker stays closed.
 */
async function offerHouseAgents(card: OwnerCard) {
  const [error, reply] = await to(OwnerService.getHouseAgents(card.item, { houseGuid: card.item.guid }));
  if (error) tellFailure(error);
  else if (reply.data?.length) offerWithCompany(card, reply.data, FOR_CONTACT);
  else showInfo('暂无经纪人!', 1.5);
}

/**
 * Having no agent does not end the upgrade: the request goes to the screen with empty strings in
 * place of the agent and the call flag.
 */
export async function offerUpgradeAgents(card: OwnerCard) {
  const [error, reply] = await to(OwnerService.getGoodHouseAgents(card.item, { houseGuid: card.item.guid }));
  if (error) tellFailure(error);
  else if (reply.data?.length) offerWithCompany(card, reply.data, FOR_UPGRADE);
  else card.callback?.(card.item, '', '', FOR_UPGRADE);
}

function offerWithCompany({ item, setData }: OwnerCard, agents: Agent[], classCount: AgentOffer['classCount']) {
  // Copies each agent, so the records from the reply stay as they came. The flag is set for
  // contact and upgrade, not for the joint sale.
  const agentList = agents.map((agent) => ({ ...agent, showCompany: true }));
  setData?.({ agentList, showSelectAgent: true, current: item, classCount });
}

/**
 * Gives a pair of error and reply and does not throw, so callers check `isLeft` first and then
 * branch.
 */
function waitFor<Reply>({ visit }: OwnerCard, request: Promise<Reply>) {
  return to(withLoading(WAITING, request, { seconds: 99, visit }));
}

function isLeft({ visit }: OwnerCard): boolean {
  // A card without a `visit` counts as still in front; only an explicit false stops the work.
  return visit?.isFront === false;
}

function tellFailure(error: Failure, seconds = 1.5) {
  showFail(error.msg, seconds);
}
