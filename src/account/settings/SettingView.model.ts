/*
 * Carries out the actions of the settings menu. The recommendation switch lives in
 * closeRecommendSetting and is copied to device storage, from which the constructor reads it back.
 * Closing recommendations and checking for updates send the same request through askVersion: the
 * first needs only its success, the second compares the version in the answer.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { checkVersion, getCompanyConfig } from '#/core/settings/editions';
import { getItem, removeItem, setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { NativeCallBridge } from '#/platform/callEngine';
import { device, ISANDROID, ISIOS } from '#/platform/device';
import { showAlert, showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { images } from '#/platform/images';
import { CustomerService } from '#/services/api/CustomerService';
import { openAppSettings } from '#/services/phone';
import { platformName } from '#/services/text/companyTexts';

const RECOMMEND_KEY = 'closeRecommendSetting';

export class SettingViewModel {
  /**
   * True means that recommendations are off. It stays false until the stored value has been read.
   */
  closeRecommendSetting = false;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    this.readSwitch();
  }

  openNotificationSettings(): void {
    if (ISANDROID) NativeCallBridge.openNetworkSettings();
    else openAppSettings();
  }

  toggleRecommendation(): void {
    // Turning recommendations back on needs neither a question nor a request; only turning them
    // off goes through the alert.
    if (this.closeRecommendSetting) {
      this.storeSwitch(false);
      return;
    }
    showAlert('是否确认关闭推荐？', `关闭后您将无法接收${platformName()}为您专属推荐的精选房源等个性化信息？`, [
      { text: '仍要关闭', onPress: this.closeRecommendation },
      { text: '再想想', style: 'cancel' },
    ]);
  }

  async clearImageCache(): Promise<void> {
    if (await images.clearCache()) showSuccess('清除成功', 1);
    else showFail('清除失败');
  }

  async _checkSystemVersion(): Promise<void> {
    // When `once` yields undefined, the empty array stands in, so reply is undefined and the next
    // line ends the call. A failed request ends there too, without a message from here.
    const [, reply] = (await this.visit.once('version', () => to(askVersion()))) ?? [];
    if (!reply?.data) return;
    if (!checkVersion(reply.data.version, device.version())) return void showInfo('当前版本是最新的', 1);
    // Without the moment at which it was last closed, the update prompt shows at once.
    await removeItem(Constants.IS_UPDATE);
    emit('toUpdateEmit', reply.data);
  }

  private async readSwitch(): Promise<void> {
    const [, stored] = await to(getItem(RECOMMEND_KEY));
    // Only a stored true counts, so a missing value or a failed read leaves recommendations on.
    // The change comes after an await, outside any running action, and so needs runInAction.
    runInAction(() => (this.closeRecommendSetting = stored === true));
  }

  private async closeRecommendation(): Promise<void> {
    // The answer itself is not used: reaching the server is the condition. After a failure the
    // switch keeps its old position.
    const [failure] = await to(withLoading('请求中···', askVersion));
    if (!failure) this.storeSwitch(true);
  }

  private storeSwitch(isClosed: boolean): void {
    this.closeRecommendSetting = isClosed;
    setItem(RECOMMEND_KEY, isClosed);
  }
}

function askVersion() {
  return CustomerService.getVersion(ISIOS ? 1 : 2, getCompanyConfig().versionKey);
}
