/*
 * Holds the state of a customer's demand while she checks, edits and confirms it. The record is
 * loaded first; its arrival fills the editable copy and starts the load of the agent it names.
 * Edits replace that copy, and `confirm` leads it through the checks, a pause, a question and a
 * request that guards against sending twice. After a success `isSent` blocks further confirms
 * until the record has been loaded again, which then shows it as confirmed.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { BackOfficeArea, CustomerVerifyDetail, DemandVerification } from '#/core/records/viewing';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showInfo, showModal } from '#/platform/dialogs';
import { keyboard } from '#/platform/keyboard';
import { CustomerService } from '#/services/api/CustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { validNumber } from '#/services/text/inputChecks';
import type { PickerOption } from '#/ui/form/controls/CascadePicker';
import { submit, succeed } from '#/ui/form/submit';
import { showActionSheet } from '#/ui/sheet/showActionSheet';
import { faultyBound, isSameDemand, type Range, withOrderedBounds } from './ranges';

const CONFIRMED = 1;
const DEMAND_CONFIRMED = 5;
const QUESTION_AFTER_MS = 500;

export const CHOOSERS = {
  PropertyUsage: { label: '用途:', options: 'propertyUsage', title: '选择用途' },
  CountType: { label: '居室:', options: 'countType', title: '选择居室' },
  CustIntent: { label: '购房目的:', options: 'custIntent', title: '选择购房目的' },
  PayMentStyle: { label: '付款方式:', options: 'payMentStyle', title: '选择付款方式' },
} as const;

export class CustomerHouseDetailEditModel {
  /** The record as the customer edits it. */
  demand?: CustomerVerifyDetail;
  isEdit = false;
  isPickerOpen = false;
  isKeyboardUp = false;
  /** From a success until the record has been loaded again. */
  private isSent = false;
  readonly verification: Loader<DemandVerification>;
  private readonly agent: Loader<Agent>;
  private readonly mobile = nimStore.currentUserInfo.phone;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly guid = '',
  ) {
    this.verification = new Loader(visit, () => requestDemand(guid), {
      required: true,
      onValue: ({ detailData }) => this.show(detailData),
    });
    // Lazy because the guid it asks for is known only once the demand is there; `show` starts it
    // with a reload.
    this.agent = new Loader(visit, () => CustomerService.getAgentDetialByGuid({ agentGuid: this.demand?.AgentGuid }), {
      lazy: true,
    });
    // The keyboard listener below and the screen's buttons take methods as bare functions, so
    // these must keep their `this` once this call is done.
    makeModel(this);

    visit.listen('updateCustomerVerifyDetail', this.verification.reload);
    // The back key leaves the result page without that event.
    visit.onFront(() => this.isSent && this.verification.reload());
    visit.onEnd(keyboard.listen(this.setKeyboardUp));
  }

  get areaList(): PickerOption[] {
    return optionsOf(this.verification.value?.paramData?.area);
  }

  /** Takes the place of the buttons once the demand is confirmed. */
  get contact(): Agent | undefined {
    return this.demand?.ConfirmStatus === CONFIRMED ? this.agent.value : undefined;
  }

  toggleEdit(): void {
    this.isEdit = !this.isEdit;
  }

  edit(fields: CustomerVerifyDetail): void {
    // A new object each time, so the record held by the loader is not changed by editing.
    this.demand = { ...this.demand, ...fields };
  }

  typeBound(bound: `${Range}${'Min' | 'Max'}`, typed: string): void {
    this.edit({ [bound]: validNumber(typed.trim()) });
  }

  choose(field: keyof typeof CHOOSERS): void {
    const { options, title } = CHOOSERS[field];
    const texts = this.verification.value?.paramData?.[options];
    if (texts) showActionSheet(texts, title, (chosen) => this.edit({ [field]: chosen }));
  }

  setPickerOpen(isOpen: boolean): void {
    // An empty area list keeps the picker shut, while closing works in every case.
    this.isPickerOpen = isOpen && this.areaList.length > 0;
  }

  chooseArea(first: PickerOption['value'], second?: PickerOption['value']): void {
    const district = this.areaList.find(({ value }) => value === first);
    const area = district?.children?.find(({ value }) => value === second);
    // Both levels must be found, or the old area stays. A district "A" with the area "B" is stored
    // as the name "A-B" and the guid of the area alone.
    if (!district || !area) return;
    this.edit({ Area: { ...this.demand?.Area, Name: `${district.label}-${area.label}`, SId: String(area.value) } });
  }

  async confirm(): Promise<void> {
    if (this.isSent) return;
    // The whole run sits inside `once`, so a second tap during the pause or the question starts no
    // second run. The front is tested after the pause, since the customer may have left meanwhile.
    await this.visit.once('confirm', async () => {
      if (!this.check()) return;
      await this.visit.pause(QUESTION_AFTER_MS);
      if (this.visit.isFront && (await this.ask())) await this.send();
    });
  }

  private show(demand: CustomerVerifyDetail | undefined): void {
    // The demand is set before the agent is reloaded, because the agent's request reads
    // `AgentGuid` from it. Unsaved edits are replaced here.
    this.demand = demand;
    this.isSent = false;
    this.agent.reload();
  }

  private check(): boolean {
    const { demand = {} } = this;
    const bound = faultyBound(demand);
    // The remark is checked first, then the bounds. Only a demand without complaint is reordered:
    // a price from 300 to 200 becomes 200 to 300 before the question appears.
    const complaint = demand.Remark ? bound && `请输入正确的${bound}` : '请输入备注~';
    if (complaint) showInfo(complaint, 1.5);
    else this.demand = withOrderedBounds(demand);
    return !complaint;
  }

  private async ask(): Promise<boolean> {
    const question = `房源验真信息仅能编辑一次,${this.isEdit ? '是否保存编辑,并提交?' : '是否提交?'}`;
    // Editing ends after the question has been worded, as the wording depends on it. Cancelling
    // keeps the edits in `demand` but leaves the form read-only.
    this.isEdit = false;
    const [cancelled] = await showModal(question, 2, '温馨提示', { confirmButton: '确定' });
    return !cancelled;
  }

  private async send(): Promise<void> {
    const { demand, visit } = this;
    if (!demand) return;
    const request = sendOnce({
      form: this.visit,
      about: ['demand', this.guid],
      content: demand,
      send: () => OwnerService.updateCustomerDetail({ ...demand, Mobile: this.mobile, CustomerId: demand.SId }),
      findOut: async () => {
        const { detailData: now } = (await requestDemand(this.guid)).data ?? {};
        // Counts as delivered only if the server's record is confirmed and equals what was sent.
        // Bounds are compared as numbers, so '300' matches 300 and an empty one matches 0. The
        // empty list then stands in for the reply's data.
        return now?.ConfirmStatus === CONFIRMED && isSameDemand(now, demand) && { data: [] };
      },
    });
    // When an earlier attempt turns out to have taken effect, the page reloads to show that record
    // instead of the later edits.
    const onEarlier = this.verification.reload;
    const reply = await submit('提交中···', request, { mask: true, failSeconds: 1.5, visit, onEarlier });
    if (reply?.data) this.showResult(reply.data);
  }

  private showResult(guessLikeList: unknown): void {
    const { visit } = this;
    // Set at once, not after the message, so that a tap while the message is showing cannot send
    // again.
    this.isSent = true;
    succeed(
      visit,
      '提交成功',
      1.5,
      () => visit.isFront && push('houseDetailEditSuccess', { type: DEMAND_CONFIRMED, guessLikeList }),
    );
  }

  private setKeyboardUp(isUp: boolean): void {
    this.isKeyboardUp = isUp;
  }
}

async function requestDemand(guid: string) {
  const { data } = await OwnerService.getCustomerDetail(guid);
  // A reply without `detailData` becomes no data, which the loader, being `required`, treats as a
  // failure.
  return { data: data?.detailData && data };
}

function optionsOf(areas: BackOfficeArea[] | undefined): PickerOption[] {
  // Calls itself for the children, so the options nest as deep as the areas do. Missing names and
  // ids become empty strings.
  return rowsOf(areas).map(({ Name = '', Id = '', Childs }) => ({
    label: Name,
    value: Id,
    children: optionsOf(Childs),
  }));
}
