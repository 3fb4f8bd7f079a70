/*
 * Drives the pages behind the poster route: the type selects a kind, loaders fetch configuration,
 * tasks and owner flag, and getters turn these into what the views show. The kind is set first
 * because the owner request and the early login depend on it. Actions belong to the visit: delayed
 * moves check that the screen is still in front, and a friend's code can succeed only once.
 */
import { alertOn } from '#/core/alertOn';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { jump, pop, returnTo } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { number } from '#/core/readers';
import { isTaskOpen, type PosterConfig, type WelfareTask } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { removeLoading, showToast } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { enterFriendsCode } from '#/services/friendsCode';
import { afterLogin } from '#/services/loginGuard';
import { getRecommedAgent } from '#/services/scope';
import { shareToWeChat } from '#/services/share';
import { copyContent } from '#/services/text/copy';
import { userInfo } from '#/services/userInfo';
import { passes } from '#/ui/form/checks';
import { submit, succeed } from '#/ui/form/submit';
import { TASK } from '../centre/tasks';
import { inChosenCity } from '../inChosenCity';

/** By the route's `type`. */
const KINDS = ['activity', 'invitation', 'friendsCode', 'guide'] as const;
const BACK_TO_TASKS_AFTER_MS = 500;

export class PosterHouseModel {
  readonly kind: (typeof KINDS)[number];
  /** The friend's code as typed. */
  typedCode = '';
  readonly isOwner: Loader<boolean>;
  readonly config: Loader<{ welfarePosterConfig?: PosterConfig }>;
  readonly tasks: Loader<WelfareTask[]>;

  constructor(
    private readonly visit: ScreenVisit,
    { type }: RouteParams['posterHouse'],
  ) {
    // The type may come as text: '2' gives friendsCode. An unreadable type counts as 0, and a
    // number outside 0 to 3 finds no entry; both end as activity.
    this.kind = KINDS[number(type) ?? 0] ?? 'activity';
    const loadConfig = async () => {
      const { data } = await inChosenCity(OwnerService.getWelfareAllowancePosterConfig);
      // Turns a reply without posters into a failure, so that it reaches onFailure. The empty msg
      // selects the default text there.
      if (!data?.welfarePosterConfig) throw { msg: '' };
      return { data };
    };
    this.config = new Loader(visit, loadConfig, {
      // A request that got no answer leaves the page open; only an answered failure leads to the
      // alert that closes it.
      onFailure: ({ msg, isUnanswered }) => isUnanswered || this.leaveUnconfigured(msg),
    });
    this.tasks = new Loader(visit, () => inChosenCity(OwnerService.getWelfareAllowanceTask));
    // Only the guide tells owners apart, so the other kinds make no request.
    this.isOwner = new Loader(visit, () => (this.kind === 'guide' ? OwnerService.getIsOwner({}) : undefined));
    makeModel(this);
    // Not while this screen is still being rendered.
    if (this.kind === 'friendsCode') visit.after(0, () => afterLogin(() => {}));
    visit.onEnd(() => removeLoading());
  }

  get ownCode(): string {
    return nimStore.currentUserInfo.invitedCode ?? '';
  }

  /** What the next friend brings her; 0 once she has invited as many as pay. */
  get invitationAward(): number {
    const invitations = rowsOf(this.tasks.value).filter((task) => task.welfareAllowanceType === TASK.inviteFriend);
    // Takes the last open task: of a closed one with 5 and open ones with 8 and 10, the award is
    // 10. Before the tasks arrive it is 0.
    return invitations.findLast(isTaskOpen)?.award ?? 0;
  }

  /**
   * Until the owner flag is true the client's pictures are used, and before the configuration
   * arrives head is undefined.
   */
  get guidePictures() {
    const config = this.config.value?.welfarePosterConfig;
    return this.isOwner.value
      ? { head: config?.ownerDetailHeadBg, body: rowsOf(config?.ownerDetailBodyBg) }
      : { head: config?.clientDetailHeadBg, body: rowsOf(config?.clientDetailBodyBg) };
  }

  async copyCode(): Promise<void> {
    const [failure] = await copyContent(this.ownCode);
    showToast(failure ?? '复制成功');
  }

  async invite(): Promise<void> {
    const { appName } = getCompanyConfig();
    const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/toApp/posterHouse?num=${this.ownCode}`;
    const isShared = await shareToWeChat({
      img_small: `${IMAGE_OTHER_URL}/welfare_weachet_cover_img.png`,
      title: `好友邀请你来${appName}一起挑选心仪房源`,
      description: `${appName}助您安心选好房,点击开启您的真房源之旅`,
      webpageUrl: link,
      path: link,
    });
    // The flag is asked for only after a successful share, so a cancelled one leaves it untouched.
    if (!isShared || !userInfo.takeAppExtention('isEnterWelfareAllowanceForInviteFriend')) return;
    // The front is checked when the delay ends, since the customer may have moved on meanwhile.
    this.visit.after(BACK_TO_TASKS_AFTER_MS, () => this.visit.isFront && returnTo('welfareAllowance'));
  }

  typeCode(text: string): void {
    this.typedCode = text;
  }

  submitCode() {
    return afterLogin(() => this.sendCode());
  }

  private sendCode(): Promise<void> {
    // Returning false allows another try, returning true locks the action for this visit. A second
    // press while the first is sending does nothing.
    return this.visit.onceForGood('submit', async () => {
      const invitedCode = this.typedCode.trim();
      if (!passes([[invitedCode !== '', '请输入推广码']], 1.5)) return false;
      if (!(await submit('提交中...', enterFriendsCode(this.visit, invitedCode), { failSeconds: 1.5 }))) return false;

      // The code is accepted by now, so `to` keeps a failure here from stopping the refresh and
      // the success message. The refresh still waits for this request to end.
      await to(inChosenCity(getRecommedAgent));
      emit('refrenshHomeList');
      succeed(this.visit, '推广成功!', 1.5, () => this.visit.isFront && jump('homePage'));
      return true;
    });
  }

  /**
   * The page removes itself before returnTo, so a centre below is reused with new parameters:
   * main, centre, poster becomes main, centre. The check keeps a second tap from popping the
   * screen underneath.
   */
  openTasks(): void {
    if (!this.visit.isFront) return;
    pop();
    returnTo('welfareAllowance', { isShowTask: true });
  }

  /**
   * `||` and not `??`, because an empty message must give the default text too. The alert's one
   * button closes the page.
   */
  private leaveUnconfigured(message: string | undefined): void {
    const leave = { text: '知道了', onPress: () => this.visit.close() };
    alertOn(this.visit, message || '请联系经纪人前往后台配置', [leave]);
  }
}
