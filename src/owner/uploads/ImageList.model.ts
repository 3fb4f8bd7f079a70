/*
 * Runs the page on which an owner adds photos of a house, group by group, beside a second tab for
 * its video. `FiledHouse` loads what is on file together with unsent photos of an earlier visit
 * and passes both to `show`, which fills the groups. Changes to the photos then go through
 * `setPhotos`, which also updates the draft. `submit` hands in what can still be changed and locks
 * it afterwards. Leaving asks first while photos or the video are unsent.
 */
import { makeModel } from '#/core/model';
import type { FiledPhoto, VerifiedHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showFail } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { askBeforeDeleting, askBeforeLeaving, bindBackKey, finishTask, showDailyTip } from '../dialogs';
import { HouseVideoModel } from '../video/HouseVideo.model';
import { FiledHouse, requestWithMedia } from './FiledHouse';

export const PHOTOS = 0;
export const VIDEO = 1;

export class ImageListModel {
  tab: number;
  readonly video: HouseVideoModel;
  readonly filed: FiledHouse<string>;
  /** `Desc` names the group of each. */
  private photos: FiledPhoto[] = [];
  /**
   * Kept apart from the photos so that a group without any still appears and can be added to.
   */
  private groupNames: string[] = [];
  private isEdit = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['imageList'],
  ) {
    // The route may carry the tab as text; whatever does not read as 1 opens the photos.
    this.tab = Number(params.type) === VIDEO ? VIDEO : PHOTOS;
    this.video = new HouseVideoModel(visit, params.houseGuid, () => this.mayLeave());
    // The draft's name contains the house, so unsent photos of one house do not turn up at
    // another.
    this.filed = new FiledHouse(
      visit,
      `photos/${params.houseGuid}`,
      { house: () => requestWithMedia(params.houseGuid), kinds: OwnerService.getVerifyImageType },
      ({ house, kinds, unsent }) => this.show(house, kinds, unsent),
    );
    makeModel(this);
    // Needs `goBack` bound to the model, hence after `makeModel`.
    bindBackKey(visit, this.goBack);
  }

  get groups(): { name: string; photos: FiledPhoto[] }[] {
    // A photo shows up only if its `Desc` equals a name in the list exactly; `show` sees to that
    // by collecting the names from the photos themselves.
    return this.groupNames.map((name) => ({ name, photos: this.photos.filter(({ Desc = '' }) => Desc === name) }));
  }

  chooseTab(tab: number): void {
    if (tab === this.tab) return;
    this.tab = tab;
    if (tab === VIDEO) this.showTip();
  }

  add(Desc: string): Promise<void> {
    this.isEdit = true;
    // `this.photos` is read when the upload has finished, so changes made in the meantime are
    // kept.
    return this.filed.pick((PhotoUrl) => this.setPhotos([...this.photos, { Desc, PhotoUrl, CanDelete: true }]));
  }

  /**
   * Finds the photo by identity and puts a copy with the new address in the same position, so the
   * order within the group stays.
   */
  replace(photo: FiledPhoto): Promise<void> {
    return this.filed.pick((PhotoUrl) =>
      this.setPhotos(this.photos.map((other) => (other === photo ? { ...photo, PhotoUrl } : other))),
    );
  }

  async remove(photo: FiledPhoto): Promise<void> {
    if (await askBeforeDeleting(this.visit)) this.setPhotos(this.photos.filter((other) => other !== photo));
  }

  async goBack(): Promise<void> {
    if (await this.mayLeave()) this.visit.close();
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      // Photos that cannot be deleted are left out. With two locked photos and one new one, a
      // single entry goes out, with its group's name as `ImgType`.
      const ImgList = this.groups.flatMap(({ name, photos }) =>
        photos.filter(({ CanDelete }) => CanDelete).map(({ PhotoUrl = '' }) => ({ ImgType: name, ImgUrl: PhotoUrl })),
      );
      if (ImgList.length === 0) return void showFail('请上传图片~', 1.5);
      const isFiled = await this.filed.handIn({
        pictures: ImgList.map(({ ImgUrl }) => ImgUrl),
        waitingText: '提交中···',
        send: (CityCode) => OwnerService.uploadVerifyImage({ PrpId: this.params.houseGuid ?? '', ImgList, CityCode }),
      });
      // False when she declines the question as well as when sending fails; the photos then stay
      // changeable for another try.
      if (!isFiled) return;
      // Has to come before `finishTask`, which receives `mayLeave`: that must no longer count
      // these photos as unsent. An unsent video still makes it ask.
      this.markSent();
      await finishTask(this.visit, 'isEnterWelfareAllowanceForUploadImage', this.mayLeave);
    });
  }

  private show(house: VerifiedHouse, imageTypes: string[], unsent: FiledPhoto[]): void {
    // A missing `Desc` becomes an empty text, so such photos form a group of their own. Photos on
    // file come before the unsent ones.
    this.photos = [...rowsOf(house.Photos), ...unsent].map((photo) => ({ ...photo, Desc: photo.Desc ?? '' }));
    this.isEdit = unsent.length > 0;
    // Names in use come first, then the remaining types, each once: photos of A, B, A with the
    // types B and C give A, B, C.
    this.groupNames = [...new Set([...this.photos.map(({ Desc = '' }) => Desc), ...imageTypes])];
    this.video.showExisting(house.Video);
    this.showTip();
  }

  private showTip(): void {
    if (this.tab === PHOTOS)
      showDailyTip(this.visit, 'IMAGE_TIP', '图片拍摄建议保持房屋整洁，严禁出现个人信息及电话。');
    else
      showDailyTip(this.visit, 'VIDEO_TIP', '视频拍摄建议保持房屋整洁，采用普通话介绍全屋，严禁出现个人信息及电话。');
  }

  private setPhotos(photos: FiledPhoto[]): void {
    this.photos = photos;
    this.filed.keep(photos);
  }

  /** For an owner who stays for the other tab: what has been handed in cannot be changed or sent again. */
  private markSent(): void {
    // Without `CanDelete` a photo is neither sent by `submit` nor offered for change on the page.
    this.photos = this.photos.map((photo) => ({ ...photo, CanDelete: false }));
    this.isEdit = false;
  }

  private async mayLeave(): Promise<boolean> {
    return (!this.isEdit && !this.video.isUnsent) || askBeforeLeaving(this.visit);
  }
}
