import { when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Located } from '#/core/records/city';
import type { EstateActivity } from '#/core/records/newHome';
import type { ScreenVisit } from '#/core/screen';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { NewEstateService } from '#/services/api/NewEstateService';
import { newGuid } from '#/services/guid';
import { companyQuery, shareLink } from '#/services/share';
import { askToBindWechat } from '#/ui/detail/share/askToBindWechat';
import { recordShare } from '../recordShare';

/** The shares of a project, and the red envelope that a share to Moments may earn. */
export class ProjectShares {
  sheet?: 'share' | 'redEnvelope';
  private readonly activity: Loader<EstateActivity>;

  constructor(
    visit: ScreenVisit,
    private readonly estateGuid: string,
    private readonly shared: () => { about: Located; title: string; picture: string | undefined },
  ) {
    // Her share may have been paid when she comes back from WeChat, and then offers nothing more.
    this.activity = new Loader(visit, () => NewEstateService.loadEstateActivity({ estateGuid }), { ages: 'fast' });
    makeModel(this);
    visit.onLogin(this.activity.reload);
    visit.onEnd(
      when(
        () => this.isRewarded,
        () => this.show('redEnvelope'),
      ),
    );
  }

  get isRewarded(): boolean {
    return Boolean(this.activity.value?.activityRuleDto);
  }

  /** Not to a guest who turns out, after her login, to have had hers. */
  get offersEnvelope(): boolean {
    return this.isRewarded && this.sheet === 'redEnvelope';
  }

  get about(): Located {
    return this.shared().about;
  }

  get reward(): string {
    const { minPrice = 0, maxPrice = 0 } = this.activity.value?.activityRuleDto ?? {};
    return `${minPrice}-${maxPrice}元`;
  }

  show(sheet: ProjectShares['sheet']): void {
    this.sheet = sheet;
  }

  /** The share sheet asks to be closed half a second after a share, when the red envelope may be open again. */
  close(sheet: ProjectShares['sheet']): void {
    if (this.sheet === sheet) this.sheet = undefined;
  }

  offer(): void {
    if (this.canBePaid()) this.show('share');
  }

  shareWechat(): void {
    this.show(undefined);
    const { about, ...card } = this.shared();
    const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/realHouseEstate/${this.estateGuid}${companyQuery(about)}`;
    shareLink('chat', { ...card, link });
  }

  shareTimeLine(): void {
    this.show(undefined);
    if (!this.canBePaid()) return;
    const { estateGuid, isRewarded } = this;
    const { about, title, picture } = this.shared();
    const { activityRuleDto, activityDto } = this.activity.value ?? {};
    const companyGuid = activityRuleDto?.distributorCompanyGuid;
    const shareGuid = isRewarded ? newGuid() : '';
    // The H5 site reads the second "?" as it stands.
    const query = `?agentGuid=&companyGuid=${companyGuid ?? ''}&shareGuid=${shareGuid}&deep=1&mode=${getCompanyConfig().mode}`;
    const link = `${HttpConfig.CORVEL_TO_WEIXIN}/?&#/realHouseEstate/${estateGuid}${query}${companyQuery(about)}`;
    const activityGuid = (isRewarded && activityDto?.guid) || '';
    recordShare({ companyGuid, estateGuid, shareAssistGuid: shareGuid, sharePath: link, activityGuid, houseNo: title });
    shareLink('moments', { title, picture, link, description: isRewarded ? `${title}(点击领取现金红包)` : title });
  }

  /** A reward goes to the customer's WeChat. Without one bound, she is asked to bind it first. */
  private canBePaid(): boolean {
    if (!this.isRewarded || nimStore.account.appOpenId) return true;
    this.show(undefined);
    askToBindWechat(() => this.show('redEnvelope'));
    return false;
  }
}
