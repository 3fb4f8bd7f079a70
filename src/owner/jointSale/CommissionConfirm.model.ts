import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { BackOfficeId, JointSaleParameters, JointSaleTerms, UnitedSellParams } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { showSheetOptions, showToast } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { validNumber } from '#/services/text/inputChecks';
import { submit } from '#/ui/form/submit';
import { celebrate, LOADING, tellOfDraft } from '../dialogs';

const LOCKED = 1;
const EDITABLE = 2;
const COMMISSION = { least: 2, most: 10, step: 0.5 };

export class CommissionConfirmModel {
  form: UnitedSellParams = {
    HouseAddress: '',
    HouseUsage: '',
    Price: '',
    MinPrice: '',
    Commission: '2',
    type: EDITABLE,
  };
  isEditable = true;
  private hasParameters = false;
  private usages: string[] = [];
  private contractId: BackOfficeId = '';
  /** The agreement has saved terms that the form does not show yet, and must not overwrite. */
  private lacksSavedTerms = false;
  /** The fields that the owner has changed and not sent. */
  private edits: Partial<UnitedSellParams> = {};
  private readonly draft: Draft<Partial<UnitedSellParams>>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['commissionConfirm'],
  ) {
    this.draft = new Draft(`commission/${params.houseGuid}`);
    makeModel(this);
    visit.once('confirm', this.load);
  }

  get isCommissionValid(): boolean {
    return isAllowed(Number(this.form.Commission));
  }

  typeAddress(HouseAddress: string): void {
    this.update({ HouseAddress });
  }

  typePrice(field: 'Price' | 'MinPrice', text: string): void {
    this.update({ [field]: validNumber(text) });
  }

  typeCommission(text: string): void {
    if (!isAllowed(Number(text))) showToast('佣金只能是2%-10%之间哦~');
    this.update({ Commission: validNumber(text) });
  }

  stepCommission(direction: 1 | -1): void {
    const next = Math.round((Number(this.form.Commission) + direction * COMMISSION.step) * 100) / 100;
    if (direction === 1 ? next <= COMMISSION.most : next >= COMMISSION.least) this.update({ Commission: String(next) });
  }

  async chooseUsage(): Promise<void> {
    const HouseUsage = this.usages[await showSheetOptions('选择房源用途', this.usages)];
    if (HouseUsage) this.update({ HouseUsage });
  }

  confirm(): Promise<void> {
    return this.visit.once('confirm', async () => {
      // What could not be loaded is requested again, and the owner is to see it before confirming it.
      if (!this.hasParameters) return this.load();
      if (this.lacksSavedTerms) return this.loadSavedTerms();
      if (Object.values(this.form).includes('')) return void showToast('请完善参数哦~');
      if (!this.isCommissionValid) return void showToast('佣金只能在2%-10%之间哦~');

      const { houseGuid: HouseGuid, agent } = this.params;
      const request = OwnerService.getUnitedSellContract({
        ContractId: this.contractId,
        ...this.form,
        HouseGuid,
        AgentGuid: agent?.guid,
      });
      const agreement = (await submit('提交中···', request, { mask: true, visit: this.visit, failSeconds: 1.5 }))?.data;
      if (!agreement) return;
      this.keepId(agreement.ContractId);
      this.forgetEdits();
      await celebrate(this.visit, '协议参数确认成功~', 1.5);
      push('saleAgreementDetail', {
        url: agreement.HtmlUrl,
        PdfUrl: agreement.PdfUrl,
        ContractId: this.contractId,
        HouseGuid,
        agentGuid: agent?.guid,
        showEdit: this.isEditable,
      });
    });
  }

  private async load(): Promise<void> {
    const { houseGuid, agent } = this.params;
    const reply = await this.waitFor(OwnerService.getCitySellParam(houseGuid, agent?.guid));
    if (!reply) return;
    this.fill(reply.data ?? {});
    if (this.lacksSavedTerms) await this.loadSavedTerms();
    else await this.restoreEdits();
  }

  private async loadSavedTerms(): Promise<void> {
    const reply = await this.waitFor(
      OwnerService.getUnitedSellEditParam({ houseGuid: this.params.houseGuid, contractId: this.contractId }),
    );
    if (!reply) return;
    this.fillSaved(reply.data ?? {});
    await this.restoreEdits();
  }

  private async restoreEdits(): Promise<void> {
    const edits = await this.draft.read();
    if (!edits || !this.isEditable || this.visit.ended) return;
    this.update(edits);
    tellOfDraft();
  }

  private forgetEdits(): void {
    this.edits = {};
    this.draft.discard();
  }

  private waitFor<Data>(request: Promise<{ data?: Data }>) {
    return submit(LOADING, request, { visit: this.visit, failSeconds: 1.5 });
  }

  private fill({ ContractId, result, type, Address, Price, ReservePrice, PropertyType }: JointSaleParameters): void {
    this.hasParameters = true;
    this.isEditable = type !== LOCKED;
    this.usages = rowsOf(result).flatMap(({ Value }) => Value ?? []);
    this.keepId(ContractId);
    this.lacksSavedTerms = !!ContractId;
    this.form = {
      ...this.form,
      HouseAddress: Address ?? '',
      HouseUsage: PropertyType || '住宅',
      Price: String(Price || ''),
      MinPrice: String(ReservePrice || ''),
      type: type ?? EDITABLE,
    };
  }

  private fillSaved(saved: JointSaleTerms): void {
    this.lacksSavedTerms = false;
    this.form = {
      HouseAddress: saved.Address || this.form.HouseAddress,
      HouseUsage: saved.HouseUsage || this.form.HouseUsage,
      Price: String(saved.Price || this.form.Price),
      MinPrice: String(saved.MinPrice || this.form.MinPrice),
      Commission: String(saved.Commission || '2'),
    };
  }

  private keepId(contractId: BackOfficeId | undefined): void {
    this.contractId ||= contractId ?? '';
  }

  private update(fields: Partial<UnitedSellParams>): void {
    if (!this.isEditable) return;
    this.form = { ...this.form, ...fields };
    this.edits = { ...this.edits, ...fields };
    this.draft.save(this.edits);
  }
}

function isAllowed(commission: number): boolean {
  return commission >= COMMISSION.least && commission <= COMMISSION.most;
}
