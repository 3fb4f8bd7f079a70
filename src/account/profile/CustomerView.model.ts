import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { logout } from '#/core/session/logout';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showAlert, showFail, showInfo, showSheetOptions, showSuccess } from '#/platform/dialogs';
import { CustomerService } from '#/services/api/CustomerService';
import { offerRealNameCheck, RealName } from '#/services/realName';
import { userInfo } from '#/services/userInfo';
import { DeveloperMode } from './DeveloperMode';
import { saveProfile } from './saveProfile';
import { wechatAvatar } from './wechatAvatar';

const SEXES = ['男', '女'];

export class CustomerViewModel {
  readonly developer = new DeveloperMode();
  private readonly realName: RealName;
  isPanelOpen = false;
  isGridOpen = false;
  /** Chosen in the panel. It is hers once she has confirmed it, and the server too. */
  private chosenAvatar?: string;

  constructor(private readonly visit: ScreenVisit) {
    this.realName = new RealName(visit);
    makeModel(this);
    this.loadDetail();
    this.realName.load();
    this.developer.initDev();
  }

  get realNamePhone(): string {
    return this.realName.phone ?? '';
  }

  get avatar(): string {
    const { showAvatar, avatar } = nimStore.currentUserInfo;
    return showAvatar || avatar || Constants.DEFAULT_AVATAR;
  }

  /** What the panel shows. */
  get editAvatar(): string {
    return this.chosenAvatar ?? this.avatar;
  }

  showPanel(isOpen: boolean): void {
    this.isPanelOpen = isOpen;
  }

  toggleGrid(): void {
    this.isGridOpen = !this.isGridOpen;
  }

  chooseAvatar(address: string): void {
    this.chosenAvatar = address;
  }

  async getAvatarByWechat(): Promise<void> {
    const address = await this.visit.once('wechat', () => wechatAvatar(this.visit));
    if (address) this.chooseAvatar(address);
  }

  async onSubmit(): Promise<void> {
    this.isPanelOpen = false;
    await this.save({ showAvatar: this.editAvatar });
  }

  async chooseSex(): Promise<void> {
    const choice = await this.visit.once('sex', () => showSheetOptions('选择性别', SEXES));
    const sex = SEXES[choice ?? -1];
    if (sex) await this.save({ sex });
  }

  askAboutRealName(): void {
    if (!this.realNamePhone) offerRealNameCheck(this.visit);
    else showAlert('温馨提示', '您已完成实名', [{ text: '取消', style: 'cancel' }, { text: '确定' }]);
  }

  async logOut(): Promise<void> {
    await this.visit.once('logout', () => to(withLoading('正在注销...', () => logout())));
  }

  private async loadDetail(): Promise<void> {
    const answer = await this.visit.latest('detail', to(CustomerService.getCustomerDetail()));
    if (!answer) return;
    const [failure, reply] = answer;
    if (failure) return void showFail('登录信息异常');
    const { showAvatar } = reply.data ?? {};
    if (showAvatar) userInfo.updateCurrentUserInfo({ ...nimStore.currentUserInfo, showAvatar });
  }

  private async save(change: Parameters<typeof saveProfile>[0]): Promise<void> {
    // Else a record that was asked for before would bring the former picture back.
    this.visit.forget('detail');
    const [failure] = await to(withLoading('提交中...', saveProfile(change)));
    if (failure) showInfo(failure);
    else showSuccess('修改成功', 1);
  }
}
