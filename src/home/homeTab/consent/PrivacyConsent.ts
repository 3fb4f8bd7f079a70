import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { to } from '#/core/to';
import { device, isAndroid } from '#/platform/device';
import { showAlert, showInfo } from '#/platform/dialogs';
import { preferences } from '#/platform/preferences';

/** The privacy terms that an Android customer accepts before the app starts its kits and its login. */
export class PrivacyConsent {
  isAsking = false;
  checkBox = false;
  /** The agreement that the customer is reading; the question waits behind it. */
  agreement?: { url: string; title: string };

  constructor(private readonly onConsent: () => void) {
    makeModel(this);
  }

  /** Puts up the question where it is still open, and tells whether it is settled. */
  async check(): Promise<boolean> {
    if (!isAndroid()) return true;
    const [error, hasConsented] = await to(preferences.getItem(Constants.SHOW_HOME_TIP));
    if (error) log.info('The privacy consent could not be read', error);
    if (!hasConsented) this.ask();
    return Boolean(hasConsented);
  }

  ask(): void {
    this.isAsking = true;
  }

  toggleBox(): void {
    this.checkBox = !this.checkBox;
  }

  agree(): void {
    if (!this.checkBox) return void showInfo('请确认已阅读并同意相关协议!', 1);
    if (!this.isAsking) return;
    this.isAsking = false;
    emit('initAppStatus');
    to(preferences.setItem(Constants.SHOW_HOME_TIP, true));
    this.onConsent();
  }

  refuse(): void {
    showAlert('温馨提示', '您需要同意隐私政策,才能使用，否则非常遗憾无法为您提供服务', [
      { text: '取消', style: 'cancel' },
      { text: '确定', onPress: device.exit },
    ]);
  }

  readUserAgreement(): void {
    this.read(Constants.AGREEMENT_USE, '用户协议');
  }

  readPrivacyPolicy(): void {
    this.read(Constants.AGREEMENT_PRIVACY, '隐私政策');
  }

  closeAgreement(): void {
    this.agreement = undefined;
  }

  private read(address: string, title: string): void {
    this.agreement ??= { url: address + getCompanyConfig().suffixUrl, title };
  }
}
