import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { PagedRecords } from '#/core/records/paging';
import type { CashHelpRecord, CashPayoutRecord, CashRewardActivity } from '#/core/records/rewards';
import type { ScreenVisit } from '#/core/screen';
import { Setting } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { showToast } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { getCityCompany } from '#/services/chosenCity';
import { millisecondsOf } from '#/services/dates';
import { shareCard } from '#/services/share';
import { askToBindWechat } from '#/ui/detail/share/askToBindWechat';
import { activityLoader, closedMessageOf, payoutsLoader } from './cashLoaders';
import { countdownText, GOAL } from './cashTexts';

const MOST_ROWS = 200;

export const CASH_TABS = ['现金记录', '打款晒单'] as const;

/** The invite-for-cash activity: what friends have added so far, and the invitation that asks for more. */
export class PinDuoDuoHomeModel {
  tab: (typeof CASH_TABS)[number] = CASH_TABS[0];
  showsShare = false;
  countdown = countdownText(undefined);
  /** Its cash is gone, and a friend could no longer help. */
  hasEnded = false;
  readonly activity: Loader<CashRewardActivity>;
  readonly helps: Loader<PagedRecords<CashHelpRecord>>;
  readonly payouts: Loader<PagedRecords<CashPayoutRecord>>;
  private readonly invitation: Loader<{ code?: string; content?: string }>;

  constructor(private readonly visit: ScreenVisit) {
    this.activity = activityLoader(visit, { lazy: true });
    this.helps = new Loader(visit, () => AccountService.loadHelpList({ page: 1, itemsPerPage: MOST_ROWS }), {
      lazy: true,
    });
    this.payouts = payoutsLoader(visit, MOST_ROWS);
    this.invitation = new Loader(visit, AccountService.loadActivityCode);
    makeModel(this);
    this.loadData();
    visit.every(1000, this.tick);
    // Friends may have helped meanwhile. A new round is hers to begin.
    visit.onAppReturn(() => this.hasEnded || this.loadData());
  }

  get amount(): number {
    return Number(this.activity.value?.currentAmount ?? 0);
  }

  /** All is collected, and she has bound no WeChat that it could be paid into. */
  get waitsForWechat(): boolean {
    return this.amount >= GOAL && !nimStore.account.appOpenId;
  }

  /** The countdown, or why there is none. */
  get status(): string | undefined {
    const { value, failure } = this.activity;
    if (this.waitsForWechat) return '已攒满100元，绑定微信后即可到账';
    if (this.hasEnded) return '本轮已结束，现金已失效';
    return value ? this.countdown : closedMessageOf(failure);
  }

  /** The lists follow the activity, because asking for it opens a new one. */
  async loadData(): Promise<void> {
    await this.activity.reload();
    this.tick();
    await Promise.all([this.helps.reload(), this.payouts.reload()]);
  }

  selectTab(tab: typeof this.tab): void {
    this.tab = tab;
  }

  setShowsShare(showsShare: boolean): void {
    this.showsShare = showsShare;
  }

  /** Nothing is collected that could not be paid: she binds her WeChat before she shares. */
  offerShare(): void {
    if (nimStore.account.appOpenId) {
      this.showsShare = true;
      return;
    }
    const { waitsForWechat } = this;
    askToBindWechat(async () => {
      await this.loadData();
      if (waitsForWechat) this.selectTab('打款晒单');
      else this.setShowsShare(true);
    }, '现金红包');
  }

  async shareWechat(): Promise<void> {
    this.showsShare = false;
    await this.visit.once('share', async () => {
      if (!this.invitation.value?.code) await this.invitation.reload();
      if (!this.visit.isFront) return;
      const { code, content } = this.invitation.value ?? {};
      if (!code) return void showToast('暂时无法分享，请稍后再试');

      const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/realHouseActivity/1/${code}?companyGuid=${getCityCompany().companyGuid ?? ''}`;
      const description = (content ?? '') + link;
      shareCard('chat', {
        type: 'text',
        description,
        webpageUrl: '',
        path: '',
        thumbImage: '',
        userName: Setting.APPID,
      });
    });
  }

  private tick(): void {
    const { expireTime } = this.activity.value ?? {};
    this.countdown = countdownText(expireTime);
    this.hasEnded = millisecondsOf(expireTime) <= Date.now();
    if (this.hasEnded) this.showsShare = false;
  }
}
