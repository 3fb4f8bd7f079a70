/*
 * Keeps the terms of a joint-sale agreement while the owner fills them in. The loader fetches the
 * city's offer and, if a contract exists, its saved terms; show turns them into the form and then
 * lays the stored draft over it. Changes go through update, which maintains form, edits and draft
 * together and does nothing when the terms are locked. Confirming sends the form, keeps the
 * contract id, drops the draft and opens the agreement.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { BackOfficeId, JointSaleParameters, JointSaleTerms, UnitedSellParams } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { withLoading } from '#/core/withLoading';
import { showSheetOptions, showToast } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { validNumber } from '#/services/text/inputChecks';
import { submit } from '#/ui/form/submit';
import { celebrate, LOADING, tellOfDraft } from '../dialogs';

const LOCKED = 1;
const EDITABLE = 2;
const COMMISSION = { least: 2, most: 10, step: 0.5 };

interface Terms {
  offer: JointSaleParameters;
  saved?: JointSaleTerms;
}

export class CommissionConfirmModel {
  readonly terms: Loader<Terms>;
  form: UnitedSellParams = {
    HouseAddress: '',
    HouseUsage: '',
    Price: '',
    MinPrice: '',
    Commission: '2',
    type: EDITABLE,
  };
  isEditable = true;
  private usages: string[] = [];
  private contractId: BackOfficeId = '';
  /** The fields that the owner has changed and not sent. */
  private edits: Partial<UnitedSellParams> = {};
  private readonly draft: Draft<Partial<UnitedSellParams>>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['commissionConfirm'],
  ) {
    this.draft = new Draft(`commission/${params.houseGuid}`);
    this.terms = new Loader(visit, () => withLoading(LOADING, this.request(), { seconds: 0, visit }), {
      onValue: (terms) => this.show(terms),
    });
    makeModel(this);
  }

  /**
   * An empty text counts as 0 and a text that is no number as NaN; both are out of range.
   */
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
    // This warns without refusing: the text is still stored, since typing 10 passes through 1. The
    // refusal comes in confirm.
    if (!isAllowed(Number(text))) showToast('佣金只能是2%-10%之间哦~');
    this.update({ Commission: validNumber(text) });
  }

  stepCommission(direction: 1 | -1): void {
    const next = Math.round((Number(this.form.Commission) + direction * COMMISSION.step) * 100) / 100;
    // Only the limit ahead is checked, so a value outside the range can be stepped back: 12 goes
    // down to 11.5. From 9.8, a step up would give 10.3 and is dropped.
    if (direction === 1 ? next <= COMMISSION.most : next >= COMMISSION.least) this.update({ Commission: String(next) });
  }

  async chooseUsage(): Promise<void> {
    // An answer that is no index into the usages gives undefined, and the form stays as it was.
    const HouseUsage = this.usages[await showSheetOptions('选择房源用途', this.usages)];
    if (HouseUsage) this.update({ HouseUsage });
  }

  confirm(): Promise<void> {
    return this.visit.once('confirm', async () => {
      // A field that is still an empty string stops the confirmation before anything is sent.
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
      // The id must be kept before the push below, which passes it on. A second confirm from this
      // page then sends the same contract id.
      this.keepId(agreement.ContractId);
      // The draft goes only after an agreement has come back, so a failed submission does not lose
      // the owner's changes.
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

  /** An agreement that has been drawn up has terms of its own. */
  private async request() {
    const { houseGuid, agent } = this.params;
    const { data: offer = {} } = await OwnerService.getCitySellParam(houseGuid, agent?.guid);
    const { ContractId: contractId } = offer;
    // Without a contract id there is nothing to look up, and saved stays undefined.
    const { data: saved } = contractId ? await OwnerService.getUnitedSellEditParam({ houseGuid, contractId }) : {};
    return { data: { offer, saved } };
  }

  private async restoreEdits(): Promise<void> {
    const edits = await this.draft.read();
    // Reading takes time, so the visit may have ended meanwhile. Locked terms take no draft, and
    // the owner is not told of one.
    if (!edits || !this.isEditable || this.visit.ended) return;
    this.update(edits);
    tellOfDraft();
  }

  private forgetEdits(): void {
    this.edits = {};
    this.draft.discard();
  }

  private show({ offer, saved = {} }: Terms): void {
    this.isEditable = offer.type !== LOCKED;
    this.usages = rowsOf(offer.result).flatMap(({ Value }) => Value ?? []);
    this.keepId(offer.ContractId);
    // Saved terms win over the offer, and the offer over the default. A saved price of 0 counts as
    // missing, so the offer's price is used; with neither, the field is empty and confirm asks for
    // it. The type is sent only while there is no contract.
    this.form = {
      HouseAddress: saved.Address || offer.Address || '',
      HouseUsage: saved.HouseUsage || offer.PropertyType || '住宅',
      Price: String(saved.Price || offer.Price || ''),
      MinPrice: String(saved.MinPrice || offer.ReservePrice || ''),
      Commission: String(saved.Commission || '2'),
      ...(!offer.ContractId && { type: offer.type ?? EDITABLE }),
    };
    // This has to follow the new form, or the loaded terms would replace the restored edits.
    this.restoreEdits();
  }

  private keepId(contractId: BackOfficeId | undefined): void {
    // The first id that is not empty stays: holding 12, a later 15 is ignored.
    this.contractId ||= contractId ?? '';
  }

  private update(fields: Partial<UnitedSellParams>): void {
    if (!this.isEditable) return;
    this.form = { ...this.form, ...fields };
    // Edits hold just the changed fields, so a restored draft leaves the others at the values
    // loaded from the server.
    this.edits = { ...this.edits, ...fields };
    this.draft.save(this.edits);
  }
}

/**
 * Both limits are allowed, so 2 and 10 pass while 1.5 and 10.5 fail. NaN fails both comparisons.
 */
function isAllowed(commission: number): boolean {
  return commission >= COMMISSION.least && commission <= COMMISSION.most;
}
