/*
 * Replaces the customer's picture in a fixed order: pick, upload, save to the profile, then show.
 * Each step needs the result of the one before, and a failure ends the chain with false, leaving
 * the old picture on the screen.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showSheetOptions } from '#/platform/dialogs';
import { type PickedMedia, pickImage, takePhoto } from '#/services/files/media';
import { guid } from '#/services/guid';
import { doUploadQiQiu } from '#/services/upload';
import { succeed } from '#/ui/form/submit';
import { saveProfile } from './saveProfile';

export class CustomerAvatarEditModel {
  avatar = nimStore.currentUserInfo.avatar;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  upload(): Promise<void> {
    return this.visit.onceForGood('upload', async () => {
      const choice = await showSheetOptions('请选择方式', ['拍照', '从手机相册选择']);
      // The functions stand in the order of the labels above. An index outside the list calls
      // nothing, and the empty array then leaves both names undefined.
      const [notPicked, picture] = (await [takePhoto, pickImage][choice]?.()) ?? [];
      if (notPicked) log.info('No picture was picked', notPicked);
      return !!picture && withLoading('上传中...', () => this.save(picture));
    });
  }

  private async save({ fileName, data }: PickedMedia): Promise<boolean> {
    // A picture without a file name gets a unique one.
    const [, uploaded] = await to(doUploadQiQiu(fileName || `${guid()}.png`, data));
    if (!uploaded) return false;

    const [failure] = await to(saveProfile({ showAvatar: uploaded.serverPath }));
    if (failure) {
      showFail(failure);
      return false;
    }
    // Set only after the profile has been saved, and in an action of its own because the code runs
    // after an await.
    runInAction(() => (this.avatar = uploaded.serverPath));
    succeed(this.visit, '上传成功');
    return true;
  }
}
