/*
 * Keeps the state of an owner's listing screen: it loads the house, works out which task is open
 * to her, gathers her edits and submits them. Data comes in through request and show, which lays
 * unsent edits and stored drafts back over the server's record. Edits go through update, which
 * changes the record, the unsent map and the draft together. confirm picks the method for the open
 * task; all tasks but the interview pass through send, which forgets the edits on success and
 * reloads the listing otherwise. The mode is derived from params, record, agent and edit state, so
 * changing one of them can change the task.
 */
import { alertOn } from '#/core/alertOn';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push, returnTo } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { HouseVerification, VerifiedHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { Draft } from '#/core/session/drafts';
import { showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { houseOf } from '#/services/orderedHouse';
import { trackPosition } from '#/services/position';
import { validNumber } from '#/services/text/inputChecks';
import { passes } from '#/ui/form/checks';
import { submit } from '#/ui/form/submit';
import { agentLoader } from '../agentLoader';
import { ask, askBeforeLeaving, bindBackKey, celebrate, finishTask, tellOfDraft } from '../dialogs';
import { isOnOffer, refreshMineTabAfter } from '../ownHouses';
import { RESULT } from '../result/resultKinds';
import {
  type AmountField,
  amountChecks,
  commentOf,
  factsOf,
  isForSale,
  ownEditBody,
  verificationBody,
} from './listingRecord';
import { isInterview, type ListingMode, type ListingTask, modeOf, STATUS } from './modes';

/**
 * A press on confirm for an interview is ignored until this long after the listing has been shown.
 */
const INTERVIEW_READY_MS = 500;
/**
 * Ten characters pass, nine do not.
 */
const SHORTEST_RECOMMENDATION = 10;

/**
 * What one task hands to send. A text or duration left out falls back to the defaults there.
 */
interface Submission {
  waitingText?: string;
  failSeconds?: number;
  send(): Promise<{ data?: boolean }>;
  /** Whether the server's record tells that this task has been done, by whomever. */
  isDone(now: VerifiedHouse, isActive: boolean): boolean;
}

interface Listing extends HouseVerification {
  /** The house to be activated is on offer again. */
  isActive: boolean;
}

/** The listing as the back office has it, with whichever task its owner has on it. */
export class HouseDetailEditModel {
  /** The working record: every edit changes it, and two submissions send it back whole. */
  record?: VerifiedHouse;
  /**
   * Choices for the pickers. Without them the rows that need a list stay locked, even in edit
   * mode.
   */
  options?: HouseVerification['paramData'];
  isEdit = false;
  /** The contact sheet that follows the expiry prompt. */
  showsExpiryContact = false;
  readonly listing: Loader<Listing>;
  readonly agent: Loader<Agent>;
  readonly phrases: Loader<{ houseOwnerRecommend?: { text?: string }[] }>;
  private agentGuid?: string;
  /** The fields that the owner has changed and not sent, by what will send them. */
  private unsent: Partial<Record<ListingTask, VerifiedHouse>> = {};
  /**
   * Set after the first listing has been shown and not taken back by a later reload.
   */
  private isInterviewReady = false;
  private readonly position;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['houseDetailEdit'],
  ) {
    this.position = trackPosition(visit, { keepsAsking: true });
    // Gets a function and not a value, since the guid is known only once the listing has come.
    this.agent = agentLoader(visit, () => this.agentGuid);
    this.phrases = new Loader(
      visit,
      () => OwnerService.getHouseOwnerRecommend(houseOf({ houseGuid: this.record?.HouseGuid })),
      { lazy: true },
    );
    this.listing = new Loader(visit, () => this.request(), { lazy: true, onValue: (found) => this.show(found) });
    // goBack, close and forget are handed on as bare function references, so they must be bound to
    // the instance by the time that happens.
    makeModel(this);
    this.listing.reload();
    // A reload does not cost her the edits of a task that is still open, because show merges them
    // into the fresh record.
    visit.listen('updateVerifyDetail', this.listing.reload);
    bindBackKey(visit, this.goBack);
  }

  /**
   * If a house opened with isActivation false turns out to be on offer, the mode is worked out as
   * if it had been true. Unsent own edits count as editing by themselves, because agreesToSubmit
   * turns isEdit off before the server has answered.
   */
  get mode(): ListingMode {
    const params = this.listing.value?.isActive ? { ...this.params, isActivation: true } : this.params;
    const isEditing = this.isEdit || !!this.unsent.ownEdit;
    return modeOf(params, this.record ?? {}, { hasAgent: !!this.agent.value?.guid, isEditing });
  }

  toggleEdit(): void {
    this.isEdit = !this.isEdit;
  }

  /** Takes what she types into the part of the record that is open to her. */
  update(fields: VerifiedHouse): void {
    const { task } = this.mode;
    // Without an open task there is nothing to file the edit under, so it is dropped.
    if (!task) return;
    // Holds just the changed fields, added to the earlier ones: PrpDec and then HasElevator keeps
    // both. All other fields follow the server at the next reload.
    const edits = { ...this.unsent[task], ...fields };
    this.record = { ...this.record, ...fields };
    this.unsent = { ...this.unsent, [task]: edits };
    this.draftOf(task).save({ edits });
  }

  typeAmount(field: AmountField, text: string): void {
    this.update({ [field]: validNumber(text.trim()) });
  }

  /** Also in an earlier recommendation. */
  isChosen(phrase: string): boolean {
    return !!this.record?.OwnerComment?.includes(`${phrase},`);
  }

  /**
   * With the comment '采光好,' choosing '近地铁' gives '采光好,近地铁,'. Choosing '采光好' again cuts out its
   * first occurrence together with the comma and leaves '近地铁,'.
   */
  togglePhrase(phrase: string): void {
    const comment = this.record?.OwnerComment ?? '';
    this.update({ OwnerComment: this.isChosen(phrase) ? comment.replace(`${phrase},`, '') : `${comment}${phrase},` });
  }

  /**
   * Asks also when edit mode is on and nothing has been changed. Once she agrees, the stored
   * drafts go as well as the edits in memory, so that the next visit does not bring back what she
   * gave up.
   */
  async goBack(): Promise<void> {
    if (this.isEdit || Object.keys(this.unsent).length > 0) {
      if (!(await askBeforeLeaving(this.visit, '您编辑的房源还未保存,是否退出?'))) return;
      this.mode.typed.forEach(this.forget);
    }
    this.visit.close();
  }

  /**
   * Leaves without a question and keeps the drafts, unlike goBack.
   */
  close(): void {
    this.visit.close();
  }

  confirm(): Promise<void> {
    return this.visit.once('confirm', async () => {
      // update replaces the record instead of changing it, so a submission keeps the figures as
      // they stood at the press, even if others are typed while a question is open.
      const { record } = this;
      if (!record) return;
      switch (this.mode.task) {
        case 'interview':
          return this.confirmInterview(record);
        case 'recommendation':
          return this.recommend(record);
        case 'activation':
          return this.activate(record);
        case 'ownEdit':
          return this.saveOwnEdit(record);
        case 'verification':
          return this.verify(record);
      }
    });
  }

  /**
   * Serves the loader and also the check in send, so both judge the house by the same data. If
   * either of the two reads fails, the whole request fails.
   */
  private async request(): Promise<{ data: Listing }> {
    const { houseGuid = '', companyGuid, agentGuid, isActivation } = this.params;
    // The offer is looked up only if isActivation is exactly false; for true or undefined isActive
    // is simply false.
    const [{ data }, isActive] = await Promise.all([
      isInterview(this.params)
        ? OwnerService.getInterviewHouseDetail({
            HouseId: houseGuid,
            CompanyGuid: companyGuid,
            Type: 3,
            AgentGuid: agentGuid,
          })
        : OwnerService.getHouseVerifyDetail(String(houseGuid), 1),
      isActivation === false && isOnOffer(houseGuid),
    ]);
    // An empty reply still gives an object, which show recognises by its missing detailData.
    return { data: { ...data, isActive } };
  }

  private show({ detailData, paramData }: HouseVerification): void {
    if (!detailData) {
      showInfo('该房源信息有误,请重试', 1.5);
      // Gives her 1.5 seconds to read the notice before the screen goes.
      this.visit.after(1500, this.close);
      return;
    }
    const record = this.recordOf(detailData);
    // Must be set before the reload, as the agent's loader asks for it through its function.
    this.agentGuid = record.AgentGuid;
    this.agent.reload();
    // An interview goes on whatever the status. Otherwise an expired listing ends here before the
    // record is set, so on a first load the skeleton stays behind the prompt.
    if (isInterview(this.params)) this.position.request();
    else if (record.OwnerConfirmStatus === STATUS.expired) {
      this.tellExpiry();
      return;
    }

    // Set without her edits first, because the mode depends on the record and decides below which
    // edits still belong to it.
    this.record = record;
    this.options = paramData ?? undefined;
    // Reads the house guid from the record, so it has to follow the assignment above.
    this.phrases.reload();
    this.visit.after(INTERVIEW_READY_MS, this.allowInterview);
    // Read once before the loop: forgetting the own edits could change the mode halfway through.
    const { typed } = this.mode;
    for (const task of Object.keys(this.unsent) as ListingTask[]) if (!typed.includes(task)) this.forget(task);
    // What is left could not be sent, and still can.
    this.record = Object.assign({}, record, ...Object.values(this.unsent));
    typed.forEach(this.restore);
  }

  /**
   * A listing opened for a recommendation carries the own-edit status whatever the server says.
   * The expiry check and the result page see this one, while the isDone checks read the server's
   * own detail.
   */
  private recordOf(detail: VerifiedHouse): VerifiedHouse {
    return this.params.isRecommend ? { ...detail, OwnerConfirmStatus: STATUS.ownEdit } : detail;
  }

  private async restore(task: ListingTask): Promise<void> {
    const draft = await this.draftOf(task).read();
    // Reading takes time, and edits made meanwhile or kept through a reload win over the stored
    // ones.
    if (draft && !this.unsent[task]) this.takeBack(task, draft.edits);
  }

  private takeBack(task: ListingTask, edits: VerifiedHouse): void {
    this.record = { ...this.record, ...edits };
    this.unsent = { ...this.unsent, [task]: edits };
    // Opens the rows so that the restored figures can be changed further. A recommendation has a
    // block of its own.
    if (task !== 'recommendation') this.isEdit = true;
    if (this.visit.isFront) tellOfDraft();
  }

  /** By task: prices typed for a verification must not ride along with a later edit. */
  private draftOf(task: ListingTask): Draft<{ edits: VerifiedHouse }> {
    return new Draft(`listing/${this.params.houseGuid}/${task}`);
  }

  /**
   * Clears memory and storage but not the record, so what she typed stays on the screen until the
   * next reload.
   */
  private forget(task: ListingTask): void {
    const { [task]: _sent, ...others } = this.unsent;
    this.unsent = others;
    this.draftOf(task).discard();
  }

  private allowInterview(): void {
    this.isInterviewReady = true;
  }

  /**
   * Refusing leaves the screen at once; asking for contact opens the sheet, and closing that
   * leaves the screen too.
   */
  private tellExpiry(): void {
    alertOn(this.visit, '非常遗憾，由于您未在验真期内确认信息，此条房源验真已失效，如需重新发起建议联系经纪人', [
      { text: '残忍拒绝', style: 'cancel', onPress: this.close },
      { text: '联系经纪人', onPress: this.offerContact },
    ]);
  }

  private offerContact(): void {
    this.showsExpiryContact = true;
  }

  private async verify(record: VerifiedHouse): Promise<void> {
    if (!(await this.agreesToSubmit(record))) return;
    // Any status that is set and not expired counts as done. That is enough only because send also
    // compares the facts.
    const isSent = await this.send('verification', record, {
      send: () => OwnerService.updateHouseVerifyDetail(verificationBody(record)),
      isDone: ({ OwnerConfirmStatus: status }) => !!status && status !== STATUS.expired,
    });
    if (isSent) await this.showResult(record, RESULT.verified, '');
  }

  private async saveOwnEdit(record: VerifiedHouse): Promise<void> {
    if (!(await this.agreesToSubmit(record))) return;
    // A recommendation that she has begun goes out by its own operation.
    const { OwnerComment } = this.listing.value?.detailData ?? {};
    const isSent = await this.send('ownEdit', record, {
      send: () => OwnerService.updateCustomerHouseEdit(ownEditBody({ ...record, OwnerComment })),
      isDone: ({ CanEdit }) => !CanEdit,
    });
    if (!isSent) return;
    await celebrate(this.visit, '编辑房屋信息成功,即将离开···', 1.5);
    this.visit.close();
    returnTo('setMoreService', { type: 4, title: '修改房屋信息' });
  }

  /**
   * Whether it is done is told by the offer lookup in request, not by a field of the record.
   */
  private async activate(record: VerifiedHouse): Promise<void> {
    if (!(await this.agreesToSubmit(record, '是否激活您的房源?'))) return;
    const isSent = await this.send('activation', record, {
      send: () => OwnerService.upOwnerHouse(record),
      isDone: (_, isActive) => isActive,
    });
    if (isSent) await this.showResult(record, RESULT.activated, record.EstateGuid, '房源激活成功,即将离开···');
  }

  private async recommend(record: VerifiedHouse): Promise<void> {
    const { HouseId, HouseGuid, No: HouseNo } = record;
    const OwnerComment = commentOf(record);
    if (OwnerComment.length < SHORTEST_RECOMMENDATION) return void showInfo('您自荐的内容太少啦~', 1);
    // A single Latin letter of either case is refused; digits and punctuation pass.
    if (/[a-z]/i.test(OwnerComment)) return void showInfo('经纪人只认识中文哦~', 1);

    const recommendation = { HouseId, HouseGuid, OwnerComment, HouseNo };
    // If her text equals the one loaded before, finding it on the server would not prove that this
    // try arrived, so isDone then says no.
    const before = commentOf(this.listing.value?.detailData);
    const isSent = await this.send('recommendation', record, {
      waitingText: '提交中...',
      failSeconds: 1,
      send: () => OwnerService.updateHouseVerifyRecommendDetail(houseOf({ houseGuid: HouseGuid }), recommendation),
      isDone: () => OwnerComment !== before,
    });
    if (!isSent) return;
    if (nimStore.appExtention.isEnterWelfareAllowanceForRecommend)
      await finishTask(this.visit, 'isEnterWelfareAllowanceForRecommend');
    else await this.showResult(record, RESULT.recommended, record.EstateGuid);
  }

  private async confirmInterview({ AgentGuid, HouseGuid }: VerifiedHouse): Promise<void> {
    // The readiness test comes first, so a press that is too early does not even bring up the
    // question.
    if (!this.isInterviewReady || !(await ask(this.visit, '是否确认面访?'))) return;
    const { houseGuid, empCoordinate, companyGuid, empId } = this.params;
    // The position is written longitude first: lat 30.2 and lng 120.1 become '120.1,30.2'. Without
    // a latitude empCoordinate is sent for the owner as well.
    const { lat, lng } = this.position.last();
    const request = OwnerService.postCustomerInterview({
      HouseId: houseGuid,
      OwnerCoordinate: lat ? `${lng},${lat}` : empCoordinate,
      EmpCoordinate: empCoordinate,
      CompanyGuid: companyGuid,
      EmpId: empId,
      AgentGuid,
      HouseGuid,
    });
    if (!(await submit('提交中...', request, { mask: true, visit: this.visit, failSeconds: 1.5 }))) return;
    await celebrate(this.visit, '面访成功~', 1.5);
    this.visit.close();
  }

  private async agreesToSubmit(record: VerifiedHouse, question?: string): Promise<boolean> {
    // Worded before the next line clears isEdit, on which it depends. Edit mode ends whatever she
    // answers, but the edits stay in unsent and in the draft. The amounts are checked only after a
    // yes.
    const usual = `房源验真信息仅能编辑一次,${this.isEdit ? '是否保存编辑,并提交?' : '是否提交?'}`;
    this.isEdit = false;
    return (await ask(this.visit, question ?? usual)) && passes(amountChecks(record, this.listing.value?.detailData));
  }

  /** Whether the server took it. Somebody else may have done the same with other figures, which counts as nothing. */
  private async send(
    task: ListingTask,
    record: VerifiedHouse,
    { send, isDone, waitingText = '提交中···', failSeconds = 1.5 }: Submission,
  ): Promise<boolean> {
    const isRecommendation = task === 'recommendation';
    // The results are compared with === below, so both readers must give a plain value such as a
    // string; a newly built object would never match.
    const read = isRecommendation ? commentOf : factsOf;
    const content = read(record);
    const sending = sendOnce({
      form: this.visit,
      // What is done once waits for an earlier try to be settled. A better recommendation just takes the place of the last.
      about: ['listing', String(record.HouseId), task, isRecommendation && content],
      content,
      send,
      // Both tests are needed: equal content may have been there before, and the task may have
      // been done by somebody else. A match gives the shape of a normal reply, anything else
      // false.
      findOut: async () => {
        const { detailData: now = {}, isActive } = (await this.request()).data;
        return read(now) === content && isDone(now, isActive) && { data: true };
      },
    });
    const options = { mask: true, visit: this.visit, failSeconds, onEarlier: () => this.forget(task) };
    const reply = await submit(waitingText, sending, options);
    // Without a truthy data the edits are kept, and the reload shows whether their task is still
    // open.
    if (reply?.data) this.forget(task);
    else this.listing.reload();
    return !!reply?.data;
  }

  /**
   * The result page opens only after the success message has ended. A house both for sale and for
   * rent is passed on as 出售, since the sale is tested first.
   */
  private async showResult(record: VerifiedHouse, type: number, estateGuid = '', message = '提交成功~'): Promise<void> {
    const agent = this.agent.value ?? {};
    if (type !== RESULT.recommended) refreshMineTabAfter(this.visit);
    await celebrate(this.visit, message, 1.5);
    push('houseDetailEditSuccess', {
      type,
      ownerConfirmStatus: record.OwnerConfirmStatus,
      Trade: isForSale(record) ? '出售' : '出租',
      houseGuid: record.HouseGuid,
      agent,
      estateGuid,
    });
  }
}
