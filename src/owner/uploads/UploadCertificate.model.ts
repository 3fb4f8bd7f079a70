/*
 * Lets an owner add, delete and hand in photos of certificates for one house. Loading brings what
 * is on file, the kinds the house may have and the photos left unsent; these are merged into
 * slots, one for each kind, and the page shows those its mode allows. Each change replaces the
 * slots and hands all their photos to `filed`, which keeps the unsent ones for a later visit.
 * Handing in checks the photos, sends them by slot in the order of their places, and then closes
 * the page through `finishTask`.
 */
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { AttachmentKind, FiledPhoto, VerifiedHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showFail } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { askBeforeDeleting, askBeforeLeaving, bindBackKey, finishTask, showDailyTip } from '../dialogs';
import { FiledHouse, type UnsentPhoto } from './FiledHouse';

export const IDENTITY_CARD = '身份证';

/** By `mode`. */
const ONLY_SLOT = [undefined, IDENTITY_CARD, '房产证'];

/** Servers know the sides of an identity card by their order: the portrait first. */
export const PORTRAIT = 0;
export const EMBLEM = 1;

export interface Slot {
  name: string;
  /** How many photos it needs; any number when missing or 0. */
  quantity?: number;
  photos: PlacedPhoto[];
}

type PlacedPhoto = UnsentPhoto & { place: number };

export class UploadCertificateModel {
  /** Also those that are not shown: all of them are sent. */
  slots: Slot[] = [];
  /**
   * Set on loading alone; adding or deleting a photo leaves it as it was.
   */
  showButton = false;
  readonly filed: FiledHouse<AttachmentKind>;
  private isEdit = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['uploadCertificate'],
  ) {
    const { houseGuid: HouseId, companyGuid: CompanyGuid = '', mode } = params;
    // House 7 without a mode keeps its unsent photos under `certificates/7`, with mode 2 under
    // `certificates/7/2`.
    this.filed = new FiledHouse(
      visit,
      // Each page has its own: what she has left behind on one must not go out unseen from another.
      `certificates/${HouseId}${Number(mode) ? `/${mode}` : ''}`,
      {
        house: () => OwnerService.getInterviewHouseDetail({ HouseId, CompanyGuid, Type: 3 }),
        kinds: () => OwnerService.getAttachsParam(CompanyGuid),
      },
      ({ house, kinds, unsent }) => this.show(house, kinds, unsent),
    );
    makeModel(this);
    bindBackKey(visit, this.goBack);
  }

  get shownSlots(): Slot[] {
    // Without a mode, `Number(undefined)` is NaN, the lookup gives undefined and no slot is left
    // out.
    const only = ONLY_SLOT[Number(this.params.mode)];
    return this.slots.filter(({ name }) => !only || name === only);
  }

  private get isForCard(): boolean {
    return this.shownSlots.every(({ name }) => name === IDENTITY_CARD);
  }

  /** She has come for the coins of her identity card, which are paid for both sides. */
  private get earnsByCard(): boolean {
    const isCoinTask = Boolean(nimStore.appExtention.isEnterWelfareAllowanceForUploadCertificate);
    return isCoinTask && this.shownSlots.some(({ name }) => name === IDENTITY_CARD);
  }

  /**
   * A photo without a place gets the largest number and so goes behind the rest; several of them
   * stay in the order they were added, as the sort is stable.
   */
  add(name: string, place = Number.MAX_VALUE): Promise<void> {
    this.isEdit = true;
    return this.filed.pick((PhotoUrl) =>
      this.change(name, (photos) => [...photos, { CanDelete: true, Desc: name, PhotoUrl, place }].sort(inOrder)),
    );
  }

  async remove(name: string, photo: FiledPhoto): Promise<void> {
    // Photos are compared by identity, so `photo` must come from the slot itself; another with the
    // same address stays.
    if (await askBeforeDeleting(this.visit)) this.change(name, (photos) => photos.filter((other) => other !== photo));
  }

  async goBack(): Promise<void> {
    if (!this.isEdit || (await askBeforeLeaving(this.visit))) this.visit.close();
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      // What is on file of a kind that she does not see here is not what she means.
      if (!this.shownSlots.some(({ photos }) => photos.some(({ CanDelete }) => CanDelete)))
        return void showFail(this.isForCard ? '请添加身份证人像面' : '请上传产权证~', 1.5);
      // Looked up among all slots, not just the shown ones: a card that waits unseen is sent too,
      // so it must have its portrait. Without any card photo, neither side is asked for here.
      const card = this.slots.find(({ name }) => name === IDENTITY_CARD)?.photos ?? [];
      const lacks = (side: number) => card.length > 0 && !card.some(({ place }) => place === side);
      if (lacks(PORTRAIT)) return void showFail('请添加身份证人像面', 1.5);
      if (this.earnsByCard && lacks(EMBLEM)) return void showFail('请添加身份证国徽面', 1.5);
      const { houseGuid } = this.params;
      const Attachs = this.slots.map(({ name, photos }) => ({
        Name: name,
        Value: photos.flatMap(({ PhotoUrl }) => PhotoUrl ?? []),
      }));
      const isFiled = await this.filed.handIn({
        pictures: Attachs.flatMap(({ Value }) => Value),
        waitingText: '提交中...',
        failSeconds: 1,
        send: (CityCode) =>
          OwnerService.uploadHouseVerifyFiles({ HouseId: houseGuid, Attachs, Guid: houseGuid, CityCode }),
      });
      if (!isFiled) return;
      this.markSent();
      await finishTask(this.visit, 'isEnterWelfareAllowanceForUploadCertificate');
    });
  }

  private show(house: VerifiedHouse, kinds: AttachmentKind[], unsent: UnsentPhoto[]): void {
    // Filed photos come first and take their index as place, while an unsent one that has a place
    // keeps it, since `...photo` is spread last: one filed portrait gets 0, a waiting emblem keeps
    // 1.
    this.slots = kinds.map(({ FieldName: name = '', UploadQuantity: quantity }) => ({
      name,
      quantity,
      photos: [
        ...rowsOf(rowsOf(house.Attachs).find(({ Cat }) => Cat === name)?.Attachs),
        ...unsent.filter(({ Desc }) => Desc === name),
      ]
        .map((photo: UnsentPhoto, place) => ({ place, ...photo }))
        .sort(inOrder),
    }));
    this.isEdit = unsent.length > 0;
    const [, second] = this.slots;
    // A slot holding exactly its quantity needs no button. The second clause matters for a
    // quantity of 0 with no photos, where 0 equals 0 and the first test finds nothing to add.
    this.showButton =
      this.slots.some(({ photos, quantity }) => photos.length !== quantity) || (!!second && !second.quantity);
    showDailyTip(this.visit, 'CERTIFIUCATE', '上传证件时隐藏个人关键信息，如：证件号码、地址等');
  }

  private markSent(): void {
    this.isEdit = false;
  }

  private change(name: string, change: (photos: PlacedPhoto[]) => PlacedPhoto[]): void {
    this.slots = this.slots.map((slot) => (slot.name === name ? { ...slot, photos: change(slot.photos) } : slot));
    this.filed.keep(this.slots.flatMap(({ photos }) => photos));
  }
}

function inOrder(one: PlacedPhoto, other: PlacedPhoto): number {
  return one.place - other.place;
}
