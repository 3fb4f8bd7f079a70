/*
 * Handles card taps that need a request or a short wait before a screen can open. The requesting
 * ones share a path: `visit.once` holds off a repeated tap, `waitFor` shows the loading sign and
 * returns an error and reply pair, and the visit must still be in front before the answer is used.
 * `openOwnerService` decides from the notice alone and, for a deposited key, replaces the current
 * chat with another.
 */
import { push } from '#/core/navigation';
import { text } from '#/core/readers';
import { RENT, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { imStore } from '#/im/imStore';
import { showAlert, showFail, showLoading, showModal } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { OwnerService } from '#/services/api/OwnerService';
import { hasWatchedRiskVideo, NO_CONTRACT } from '#/services/contractTarget';
import { companion } from '#/services/herAgents';
import { tradeOfOrderNamed } from '#/services/houseOrders';
import { callMerchant } from '#/services/phone';
import type { BubbleHost } from '../bubbles/bubbleHost';
import { isLet } from './cardTexts';
import type { OwnerNotice, ServiceNotice, SigningNotice, StatedDemand } from './notices';
import { follow, serviceTarget, signingTarget } from './targets';

// The taps that must find something out first. An answer that comes when the conversation is out of sight opens nothing.

export const CERTIFICATE_TASK = 1;
const VERIFICATION_EXPIRED = 9;
/**
 * Time in milliseconds between closing one chat and opening the next; the loading sign is given
 * the same span in seconds.
 */
const NEXT_CHAT_AFTER_MS = 500;

export function openContract(visit: ScreenVisit, notice: SigningNotice) {
  // The key contains the guid, so a waiting request holds off another tap on the same contract but
  // not on a different one.
  return visit.once(`contract ${notice.guid}`, async () => {
    if (!notice.guid) return void showFail('guid 不能为空！');
    const [error, reply] = await waitFor(DealContractService.getContractStatusByGuid(notice.guid));
    if (!visit.isFront) return;
    // A reply without data has no error and is reported with `NO_CONTRACT`.
    if (!reply?.data) return void showFail(error ?? NO_CONTRACT);

    follow(signingTarget(notice, reply.data, await hasWatchedRiskVideo(notice)));
  });
}

/** A notice about an order says neither which it is nor of which kind. */
export function openServiceNotice(visit: ScreenVisit, notice: ServiceNotice, words = '') {
  return visit.once('service notice', async () => {
    const target = serviceTarget(notice);
    // Just the order list needs its kind looked up. Any other target, or none, goes to `follow`
    // without a request.
    if (!target || !('route' in target) || target.route !== 'onlineOrderHouse') return follow(target);
    // The error is left out on purpose of the result: when the search fails, `tradeType` is
    // undefined and the order list opens all the same.
    const [, tradeType] = await waitFor(tradeOfOrderNamed(words, !!target.params?.isOwner));
    if (visit.isFront) push('onlineOrderHouse', { ...target.params, tradeType });
  });
}

/**
 * Type 3 without a house hands the agent's name and number to the host, if it takes them. Type 3
 * with a house, and type 5, open the house as rented or sold according to `isLet`. Type 4 moves to
 * the agent's chat when one is named, and other types do nothing.
 */
export function openOwnerService({ visit, setAgent }: BubbleHost, { Type, DetailData: house = {} }: OwnerNotice): void {
  if (Type === 3 && !house.HouseGuid) setAgent?.({ name: house.AgentName, fixTel: house.AgentMobile });
  else if (Type === 3 || Type === 5)
    push('houseDetail', { guid: house.HouseGuid, tradeType: isLet(house) ? RENT : SALE, ...companion() });
  else if (Type === 4 && house.AgentGuid) changeChat(visit, house.AgentGuid);
}

export function openListingTask(visit: ScreenVisit, { Type, DetailData: { HouseId } = {} }: OwnerNotice) {
  return visit.once(`listing ${HouseId}`, async () => {
    // The request counts the types the other way round from the card: a certificate task, 1, asks
    // with 2, and anything else asks with 1.
    const query = { HouseId, CompanyGuid: '', Type: Type === CERTIFICATE_TASK ? 2 : 1 };
    const [error, reply] = await waitFor(OwnerService.getInterviewHouseDetail(query));
    if (!visit.isFront) return;
    if (error) return void showModal(error);

    const listing = reply.data?.detailData;
    if (!listing) return;
    // The certificate task is tested first, so an expired verification does not keep its form from
    // opening.
    if (Type === CERTIFICATE_TASK) push('uploadCertificate', { houseGuid: HouseId });
    else if (listing.OwnerConfirmStatus === VERIFICATION_EXPIRED) showVerificationExpired(text(listing.EmpContact));
    else push('houseDetailEdit', { houseGuid: HouseId, type: 0, isCustomerEdit: true });
  });
}

export function openDemandTask(visit: ScreenVisit, { CustomerId, AgentMobile }: StatedDemand) {
  // The key holds the customer's id, so different demands do not block each other. A reply without
  // data opens nothing and shows nothing.
  return visit.once(`demand ${CustomerId}`, async () => {
    const [error, reply] = await waitFor(OwnerService.getCustomerDetail(CustomerId));
    if (!visit.isFront) return;
    if (error) showAlert('温馨提示', error.msg);
    else if (reply.data?.ConfirmStatus === VERIFICATION_EXPIRED) showVerificationExpired(AgentMobile);
    else if (reply.data) push('customerHouseDetailEdit', { guid: CustomerId });
  });
}

/**
 * Shared by listings and demands. Without a phone number the second button calls nobody.
 */
function showVerificationExpired(phone: string | undefined): void {
  showAlert('温馨提示', '非常遗憾，由于您未在验真期内确认信息，此条房源验真已失效，如需重新发起建议联系经纪人', [
    { text: '残忍拒绝', style: 'cancel' },
    { text: '联系经纪人', onPress: () => phone && callMerchant({ fixTel: phone }) },
  ]);
}

function changeChat(visit: ScreenVisit, agentGuid: string): void {
  if (!visit.isFront) return;
  // Taken before the wait, so that the timer can tell whether the same customer is still there and
  // open no chat for another.
  const isSameCustomer = imStore.watchCustomer();
  visit.close();
  // Comes after `close`, as the closing chat would take the sign away. It is given seconds, so 500
  // ms becomes 0.5.
  showLoading('跳转中···', NEXT_CHAT_AFTER_MS / 1000);
  // Not a timer of the visit, nor the end of the toast: the closing chat takes both with it.
  setTimeout(() => isSameCustomer() && push('msgChat', { agentGuid }), NEXT_CHAT_AFTER_MS);
}

/**
 * `to` turns a rejection into the first item of a pair, so callers test for an error instead of
 * catching one.
 */
function waitFor<T>(request: Promise<T>) {
  return to(withLoading('加载中...', request, { seconds: 9 }));
}
