/*
 * Lets an owner confirm, correct, reactivate and recommend her house, and rate the agent's visit.
 * Each operation for a customer finds her entrustment through named and checks its state before
 * changing it. Verification and reactivation both go through confirmRecord, which applies the
 * corrections, and then putOnOffer, which publishes the house. What may happen next depends on
 * confirmStatus, canEdit, isPublished and takeDown, which these operations share.
 */
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { timeText } from '../time';
import { applyCorrections, verificationOf } from './backOffice';
import { CONFIRM, DEALT, downReasonOf, type Entrustment } from './entrustment';
import { changePrice, tellOwner } from './notices';
import { beginPromotions } from './promotion/promotion';
import { requireEntrustment, shelve } from './register';

const PHRASES = ['采光很好', '小区安静', '邻里和睦', '交通方便', '学校很近', '保养用心'];
/**
 * The limit itself is allowed: 300 characters pass, 301 are refused.
 */
const LONGEST_COMMENT = 300;
const SCORES = [0, 100];
/**
 * Typed as plain numbers so that includes accepts any confirmStatus.
 */
const UNVERIFIED: number[] = [CONFIRM.waiting, CONFIRM.expired];

// What an agent has recorded about a house counts only once its owner has confirmed it.
export const checkingOperations = [
  forCustomer.get('/real/customer/verify/house', (call) => verificationOf(named(call, 'Guid'))),
  forCustomer.get('/real/customer/interview/houseDetail', (call) => verificationOf(named(call))),

  forCustomer.post('/real/customer/verify/house', (call) => {
    const entrustment = named(call);
    // Confirming works once: confirmRecord moves the status on from waiting, so a second attempt
    // is refused here.
    if (entrustment.confirmStatus !== CONFIRM.waiting) refuse('该房源已验真，或验真已失效');
    confirmRecord(call, entrustment);
    // One that is down for another reason stays so.
    if (!entrustment.isPublished && !entrustment.takeDown) putOnOffer(call, entrustment);
    return true;
  }),

  // Her one edit outside a verification.
  forCustomer.post('/real/customer/verify/house/owner', (call) => {
    const entrustment = named(call);
    if (UNVERIFIED.includes(entrustment.confirmStatus)) refuse('该房源还未验真，或验真已失效');
    if (!entrustment.canEdit) refuse('房源信息仅能编辑一次，如需再修改，请联系经纪人');
    correct(call, entrustment);
    // Spent only after the corrections have gone through; a refused form leaves her the one edit.
    entrustment.canEdit = false;
    return true;
  }),

  forCustomer.post('/real/customer/verify/upShelf', (call) => {
    const entrustment = named(call);
    // No reason for being down means that the house is on offer already, so there is nothing to
    // reactivate.
    const { postponementReason } = downReasonOf(entrustment) ?? refuse('该房源已在上架中');
    if (postponementReason === DEALT) refuse('该房源已成交，不能激活');
    // Must precede putOnOffer: if a correction is refused, the house stays down.
    confirmRecord(call, entrustment);
    putOnOffer(call, entrustment);
    return true;
  }),

  forAnyone.get('/auth/citiesSet/customer/houseOwner/recommend', () => ({
    houseOwnerRecommend: PHRASES.map((text) => ({ text })),
  })),
  forCustomer.post('/real/customer/verify/houseRecommend', (call) => {
    const entrustment = named(call);
    const { house } = entrustment;
    const comment = call.input.requiredText('OwnerComment', '请填写自荐内容');
    if (comment.length > LONGEST_COMMENT) refuse(`自荐内容不能超过${LONGEST_COMMENT}字`);
    house.ownerComment = comment;
    // The set keeps the tag from piling up when she rewrites her recommendation.
    house.tag = [...new Set([...house.tag, '房主自荐'])];
    // Only a confirmed record moves on to done; in any other state the comment is saved and the
    // status stays.
    if (entrustment.confirmStatus === CONFIRM.confirmed) entrustment.confirmStatus = CONFIRM.done;
    reward(call, TASK.recommendOwnHouse, house);
    return true;
  }),

  // An agent's visit to the house goes by the house's id.
  forCustomer.post('/real/customer/interview', (call) => {
    const entrustment = named(call);
    if (call.input.text('AgentGuid') !== entrustment.house.agent.guid) refuse('该经纪人不是房源的维护人');
    // A fresh object replaces the earlier visit along with its score, so she can rate the new one.
    entrustment.interview = { at: call.brokerage.now() };
    return true;
  }),
  forCustomer.post('/real/customer/interview/comment', (call) => {
    const { input } = call;
    const interview = named(call, 'Id').interview ?? refuse('请先确认面访');
    // Compares with undefined because 0 is a valid score; a test for truth would let her rate such
    // a visit twice.
    if (interview.score !== undefined) refuse('您已评价过本次面访');
    // For the same reason ?? is needed here: find returns 0 for the lowest score, and || would
    // refuse it.
    const score = SCORES.find((one) => one === input.number('ScoreFromOwner')) ?? refuse('请给经纪人评分');
    const comment = input.requiredText('OwnerComment', '请填写评价');
    Object.assign(interview, { score, comment, isVisibleToAgent: input.flag('OwnerCommentIsVisible') });
    return true;
  }),
];

function named(call: CustomerCall, field = 'HouseId'): Entrustment {
  return requireEntrustment(call, call.input.text(field));
}

/**
 * Runs the corrections as a callback of changePrice, so every correction made here passes through
 * it, whether or not the price differs.
 */
function correct({ brokerage, input }: CustomerCall, entrustment: Entrustment) {
  changePrice(brokerage, entrustment, () => applyCorrections(entrustment, input));
}

/**
 * The status changes only if the corrections were accepted, and only from waiting; a reactivated
 * house that was done stays done.
 */
function confirmRecord(call: CustomerCall, entrustment: Entrustment) {
  correct(call, entrustment);
  if (entrustment.confirmStatus === CONFIRM.waiting) entrustment.confirmStatus = CONFIRM.confirmed;
}

/**
 * The flags and the sale time are set first, so that shelving, the notice and the promotions work
 * on an entrustment that is already on offer.
 */
function putOnOffer(call: CustomerCall, entrustment: Entrustment) {
  const { house } = entrustment;
  Object.assign(entrustment, { isPublished: true, takeDown: undefined });
  house.onSaleTime = timeText(call.brokerage.now());
  shelve(call.brokerage, entrustment);
  tellOwner(call, house, `您在${house.estateName}的房源已通过核验并上架，可在“我的”中查看和推广。`);
  beginPromotions(call, entrustment);
}
