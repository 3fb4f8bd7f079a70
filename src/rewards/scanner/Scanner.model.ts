/*
 * Turns a scanned code into an action: a page opened in place of the scanner, or coins spent on a
 * contract. Camera codes and album pictures come in by separate methods and meet in doActions,
 * where readCode decides the kind. A deduction loads the contract, finds the user's party, asks
 * for consent and pays, all under one 'deduction' lock on the visit. While that lock is held, both
 * entrances ignore further codes.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { canOpenFromOutside, openFromOutside, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { askPermission } from '#/core/permission';
import type { CoinDeduction } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { brand } from '#/platform/brand';
import { codeScanner } from '#/platform/codeScanner';
import { ISIOS } from '#/platform/device';
import { confirmsDeed, showAlert, showFail, showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { pickImage } from '#/services/files/media';
import { replaceMobile } from '#/services/text/texts';
import { submit } from '#/ui/form/submit';
import { spendCoins } from '../coins/spendCoins';
import { deductionOf, readCode, readContract } from './codes';

const ALERT_TITLE = '温馨提示';
const VIBRATION_MS = 500;

/** Reads one code with the camera, or any number from the album, and acts on it. */
export class ScannerModel {
  /** The camera takes a code. After one it takes no other on this visit. */
  isArmed = true;
  readonly offersAlbum: boolean;
  /**
   * Stays false until askForCamera has its answer, so the camera is not shown before the
   * permission is known.
   */
  private mayUseCamera = false;
  private isCovered = false;

  constructor(
    private readonly visit: ScreenVisit,
    { localScan }: RouteParams['scannerScreen'],
  ) {
    // Compared as text, so both true and 'true' switch the album on; on iOS it is not offered
    // whatever the param says.
    this.offersAlbum = !ISIOS && String(localScan) === 'true';
    makeModel(this);
    // A covered scanner takes its camera off the screen; coming back to the front brings it back
    // if the permission was given.
    visit.onCovered(() => this.setCovered(true));
    visit.onFront(() => this.setCovered(false));
    this.askForCamera();
  }

  get showsCamera(): boolean {
    return this.mayUseCamera && !this.isCovered;
  }

  async barcodeReceived(code: string | undefined): Promise<void> {
    if (!this.isArmed || this.isDeducting) return;
    // Disarmed before the first await, so a camera that reports the same code several times in a
    // row gets one through.
    this.isArmed = false;
    if (!code) {
      // Nothing was read, so the visit's one code is not used up: the button arms the camera
      // again.
      showAlert(ALERT_TITLE, '扫描失败，请将手机对准二维码重新尝试', [{ text: '确定', onPress: this.arm }]);
      return;
    }
    codeScanner.vibrate(VIBRATION_MS);
    await this.doActions(code, 'camera');
  }

  async doLoadLocalImage(): Promise<void> {
    // Spares the user the album while a deduction runs. doActions checks again, because one may
    // start while the album is open.
    if (this.isDeducting) return;
    const [, photo] = await pickImage();
    if (!photo) return;
    if (!photo.data) return void showFail('未获取到文件！');

    const [failure, codes] = await to(codeScanner.readPicture(photo.uri));
    // A picture may hold several codes, and the first is the one acted on; an empty list gets a
    // message of its own.
    if (failure) showInfo('二维码识别失败！');
    else if (!codes[0]) showInfo('请选择二维码图片！');
    else await this.doActions(codes[0], 'album');
  }

  private get isDeducting(): boolean {
    // The lock is taken by visit.once in doActions, so it covers the loading, the consent and the
    // payment alike.
    return this.visit.isBusy('deduction');
  }

  private async askForCamera(): Promise<void> {
    const mayUseCamera = (await askPermission('CAMERA')) && (await codeScanner.mayUseCamera());
    // After an await the code no longer runs inside a MobX action, so the change is wrapped in
    // one.
    runInAction(() => (this.mayUseCamera = mayUseCamera));
  }

  private setCovered(isCovered: boolean): void {
    this.isCovered = isCovered;
  }

  private arm(): void {
    this.isArmed = true;
  }

  private async doActions(code: string, source: 'camera' | 'album'): Promise<void> {
    // Picking and reading a picture takes time, in which the screen may have been left or a
    // deduction begun.
    if (!this.visit.isFront || this.isDeducting) return;
    const action = readCode(code);
    if (action.kind === 'deduction') {
      await this.visit.once('deduction', () => this.loadQRCodeInfo(action.guid));
    } else if (action.kind === 'page' && action.isViewing && source === 'album') {
      // A viewing is confirmed on the spot, not from a picture that somebody has sent.
      showFail('非常抱歉，相册扫码仅限佣金抵扣使用');
    } else if (action.kind === 'page' && canOpenFromOutside(action.pageName, action.params)) {
      // Closing comes first, so the page takes the scanner's place and going back from it does not
      // lead to the camera.
      this.visit.close();
      openFromOutside(action.pageName, action.params);
    } else {
      showInfo(`扫码内容并非${nimStore.appName}提供，请核实`);
    }
  }

  private async loadQRCodeInfo(guid: string): Promise<void> {
    const reply = await submit('加载中...', OwnerService.getQRCodeInfo({ guid }), { visit: this.visit });
    // Whoever has left meanwhile spends nothing.
    if (!reply || !this.visit.isFront) return;
    const contract = readContract(reply.data);
    if (!contract) return void showInfo('未获取到信息，请重新扫描二维码');

    const { phone } = nimStore.currentUserInfo;
    // Without a phone no party matches, so that case also ends in the mismatch message.
    const deduction = deductionOf(contract, phone);
    if (!deduction) {
      const mismatch = `非常抱歉，你的${brand()}绑定号码（${replaceMobile(phone)}）和合同【${contract.ContractNo ?? ''}】录入号码不匹配，无法兑换`;
      showInfo(mismatch, 2.5);
    } else if (!deduction.IdCard) {
      // IdCard comes from the matched party of the contract, so it can be checked no sooner than
      // here.
      showAlert(ALERT_TITLE, '您当前还未实名,是否前往实名?', [
        { text: '取消', style: 'cancel', onPress: () => this.visit.close() },
        { text: '确定', onPress: () => push('selectDocumentType') },
      ]);
    } else {
      await this.deductionCorvelCoin(deduction);
    }
  }

  private async deductionCorvelCoin(deduction: CoinDeduction): Promise<void> {
    const stakes = `将扣除您的${deduction.Amount ?? 0}元福利津贴，用于合同【${deduction.ContractNo ?? ''}】`;
    // Declining closes the scanner. Nothing has been sent by then, as the request is made through
    // send below.
    if (!(await confirmsDeed('抵扣佣金', stakes))) return this.visit.close();
    // A function and not a request already under way, so that spendCoins can decide when to call
    // it.
    const send = () => OwnerService.deductionCorvelCoin(deduction);
    const [failure] = await to(spendCoins(this.visit, { goods: deduction.ContractNo, content: deduction, send }));
    // The scanner is closed before the records open, which leaves them directly on the screen that
    // led to the scanner.
    const openRecords = () => {
      this.visit.close();
      push('myCoin');
    };
    if (failure) showAlert(ALERT_TITLE, `扫描失败，${failure.msg ?? ''}`);
    else showAlert(ALERT_TITLE, '兑换成功,即将前往我的福利津贴明细', [{ text: '确定', onPress: openRecords }]);
  }
}
