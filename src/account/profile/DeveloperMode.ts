import { runInAction } from 'mobx';
import { Vibration } from 'react-native';
import { makeModel } from '#/core/model';
import { reset } from '#/core/navigation';
import type { CustomerAccount } from '#/core/records/customer';
import { SessionStorage } from '#/core/session/SessionStorage';
import { isDev } from '#/core/settings/editions';
import { setting } from '#/core/settings/environment';
import { storage } from '#/core/storage';
import { to } from '#/core/to';
import { showPrompt, showSheetOptions } from '#/platform/dialogs';
import { formatString } from '#/services/text/texts';

const SILENT_TAPS = 15;

/** Lets a developer name an address to which every request is mirrored. Its settings lie in the stored account. */
export class DeveloperMode {
  userAccount: CustomerAccount = {};
  private devCount = 0;

  constructor() {
    makeModel(this);
  }

  async initDev(): Promise<void> {
    const [, account] = await to(SessionStorage.getAccount());
    if (!account) return;
    runInAction(() => (this.userAccount = account));
    if (isDev()) this.setDev({ showDev: true }, false);
  }

  /** A tap on the page's title. A build without an access code has no developer mode. */
  setDevelopment(): void {
    if (this.devCount++ < SILENT_TAPS || !setting('developerCode')) return;
    this.devCount = 0;
    this.debuggerFun();
  }

  async toggleConfigIP(): Promise<void> {
    const preset = setting('presetLogAddress');
    const choice = await showSheetOptions('操作', ['输入IP', '关闭IP', preset].filter(Boolean));
    if (choice === 0) this.askForAddress();
    else if (choice > 0) this.setDev({ showDev: false, devLogIP: choice === 1 ? '' : preset });
  }

  private async debuggerFun(): Promise<void> {
    const code = await showPrompt('请输入调试密码', { hidesText: true });
    if (formatString(code).toLowerCase() !== setting('developerCode')) return;
    this.setDev({ showDev: true });
    Vibration.vibrate();
  }

  private async askForAddress(): Promise<void> {
    const typed = await showPrompt('请输入地址(默认http开头)');
    if (typed === undefined) return;
    const address = formatString(typed);
    this.setDev({ showDev: true, devLogIP: address.startsWith('http') ? address : `http://${address}` });
  }

  private setDev(patch: CustomerAccount, leave = true): void {
    this.userAccount = { ...this.userAccount, ...patch };
    storage.save({ key: 'account', data: this.userAccount, expires: null });
    if (leave) reset('main');
  }
}
