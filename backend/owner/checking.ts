import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { askedFor } from '../seed/houses/history';
import { timeText } from '../time';
import { applyCorrections, verificationOf } from './backOffice';
import { CONFIRM, DEALT, type Entrustment } from './entrustment';
import { tellOwner } from './notices';
import { offerJointSale } from './promotion/jointSale';
import { requireEntrustment, shelve } from './register';

const PHRASES = ['采光很好', '小区安静', '邻里和睦', '交通方便', '学校很近', '保养用心'];
const LONGEST_COMMENT = 300;
const SCORES = [0, 100];
const UNVERIFIED: number[] = [CONFIRM.waiting, CONFIRM.expired];

// What an agent has recorded about a house counts only once its owner has confirmed it.
export const checkingOperations = [
  forCustomer.get('/real/customer/verify/house', (call) => verificationOf(named(call, 'Guid'))),
  forCustomer.get('/real/customer/interview/houseDetail', (call) => verificationOf(named(call))),

  forCustomer.post('/real/customer/verify/house', (call) => {
    const entrustment = named(call);
    if (entrustment.confirmStatus !== CONFIRM.waiting) refuse('该房源已验真，或验真已失效');
    correct(call, entrustment);
    entrustment.confirmStatus = CONFIRM.confirmed;
    // The correction of a verification is the owner's one edit.
    entrustment.canEdit = false;
    if (!entrustment.isPublished) publish(call, entrustment);
    if (entrustment.wantsJointSale) offerJointSale(call, entrustment);
    return true;
  }),

  forCustomer.post('/real/customer/verify/house/owner', (call) => {
    const entrustment = named(call);
    if (UNVERIFIED.includes(entrustment.confirmStatus)) refuse('该房源还未验真，或验真已失效');
    if (!entrustment.canEdit) refuse('房源信息仅能编辑一次');
    correct(call, entrustment);
    entrustment.canEdit = false;
    return true;
  }),

  forCustomer.post('/real/customer/verify/upShelf', (call) => {
    const entrustment = named(call);
    if (!entrustment.takeDown) refuse('该房源已在上架中');
    if (entrustment.takeDown.postponementReason === DEALT) refuse('该房源已成交，不能激活');
    correct(call, entrustment);
    entrustment.takeDown = undefined;
    publish(call, entrustment);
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
    house.tag = [...new Set([...house.tag, '房主自荐'])];
    if (entrustment.confirmStatus === CONFIRM.confirmed) entrustment.confirmStatus = CONFIRM.done;
    reward(call, TASK.recommendOwnHouse, house);
    return true;
  }),

  // An agent's visit to the house goes by the house's id.
  forCustomer.post('/real/customer/interview', (call) => {
    const entrustment = named(call);
    if (call.input.text('AgentGuid') !== entrustment.house.agent.guid) refuse('该经纪人不是房源的维护人');
    entrustment.interview = { at: call.brokerage.now() };
    return true;
  }),
  forCustomer.post('/real/customer/interview/comment', (call) => {
    const { input } = call;
    const interview = named(call, 'Id').interview ?? refuse('请先确认面访');
    if (interview.score !== undefined) refuse('您已评价过本次面访');
    const score = SCORES.find((one) => one === input.number('ScoreFromOwner')) ?? refuse('请给经纪人评分');
    const comment = input.requiredText('OwnerComment', '请填写评价');
    Object.assign(interview, { score, comment, isVisibleToAgent: input.flag('OwnerCommentIsVisible') });
    return true;
  }),
];

function named(call: CustomerCall, field = 'HouseId'): Entrustment {
  return requireEntrustment(call, call.input.text(field));
}

/** A new price leaves the old one in the house's history, and whoever follows the house hears of it. */
function correct({ brokerage, input }: CustomerCall, entrustment: Entrustment) {
  const { house } = entrustment;
  const asked = askedFor(house);
  applyCorrections(entrustment, input);
  if (!entrustment.isPublished || asked === askedFor(house)) return;
  house.formerPrices = [...(house.formerPrices ?? []), { asked, until: timeText(brokerage.now()) }];
  brokerage.emit('houseNews', house, `您关注的“${house.title}”报价由${asked}调整为${askedFor(house)}`);
}

function publish(call: CustomerCall, entrustment: Entrustment) {
  const { house } = entrustment;
  entrustment.isPublished = true;
  house.onSaleTime = timeText(call.brokerage.now());
  shelve(call.brokerage, entrustment);
  tellOwner(call, house, `您在${house.estateName}的房源已通过核验并上架，可在“我的”中查看和推广。`);
}
