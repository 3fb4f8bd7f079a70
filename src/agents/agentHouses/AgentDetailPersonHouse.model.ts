/*
 * Holds the state and actions of an agent's page: her houses under two tabs, her profile, whether
 * she is followed, and whether the share sheet is open. The constructor starts the first page of
 * houses without waiting for the profile, so actions have to cope with an agent who is not known
 * yet.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { RENT, type RealHouse, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { shareAgentLink } from '#/services/shareAgent';
import { platformName } from '#/services/text/companyTexts';
import { submit } from '#/ui/form/submit';
import { AgentFollow } from '../AgentFollow';
import { TabbedHouses } from '../TabbedHouses';
import { openVerifiedHouse } from './openVerifiedHouse';

/**
 * TabbedHouses compares tabs by identity, so callers must pass these objects themselves and not
 * copies.
 */
export const HOUSE_TABS = [
  { title: '在售', tradeType: SALE },
  { title: '在租', tradeType: RENT },
] as const;

type Tab = (typeof HOUSE_TABS)[number];

export class AgentDetailPersonHouseModel {
  readonly houses: TabbedHouses<Tab>;
  readonly profile: Loader<Agent>;
  readonly follow: AgentFollow;
  isSharing = false;

  constructor(
    private readonly visit: ScreenVisit,
    agentGuid: string,
  ) {
    this.houses = new TabbedHouses<Tab>(visit, HOUSE_TABS[0], ({ tradeType }, page) =>
      AgentCustomerService.getAgentPersonalHouse({ ...page, tradeType, agentGuid }),
    );
    this.houses.paging.refresh();
    this.profile = new Loader(visit, () => AgentCustomerService.getAgentByGuid(agentGuid), {
      required: true,
      ages: 'slowly',
    });
    this.follow = new AgentFollow(visit, agentGuid);
    makeModel(this);
  }

  /**
   * An empty object stands for a profile without a value, so views can read fields unguarded. Code
   * that must tell the two apart uses profile.value or checks guid.
   */
  get agent(): Agent {
    return this.profile.value ?? {};
  }

  /**
   * The direction is fixed at the tap, before any login. AgentFollow.set then waits for the status
   * and sends nothing if it already matches: a guest who taps to follow and turns out to follow
   * already stays following.
   */
  toggleFollow(): void {
    const follows = !this.follow.isFollowed;
    const onRefused = () => showInfo(follows ? '添加收藏失败！' : '取消收藏失败！');
    afterLogin(() =>
      this.visit.once('follow', () => submit('提交中...', this.follow.set(follows), { visit: this.visit, onRefused })),
    );
  }

  open(house: RealHouse): Promise<void> {
    return openVerifiedHouse(this.visit, {
      house,
      agent: this.profile.value,
      // The answer is itself the guid to open, and it may differ from the one in the list; an
      // empty answer counts as not verified.
      verify: async (query) => (await RealHouseService.getHouseGuidByHouseNo(query)).data,
      unverified: '该房源还在认证中！',
    });
  }

  /**
   * Opening needs the agent's guid, so a tap before the profile has come does nothing; closing
   * works at any time.
   */
  showShare(isShown: boolean): void {
    this.isSharing = isShown && Boolean(this.agent.guid);
  }

  share(target: 'chat' | 'moments'): void {
    const brand = nimStore.companyConfig.firstName === 'Corvel' ? 'Corvel看房' : platformName();
    const picture = this.agent.avatar || Constants.DEFAULT_AVATAR;
    shareAgentLink(this.agent, target, { title: `${brand}真房源`, picture });
  }
}
