/*
 * Drives the list of a project's house types, which is used both for browsing and for choosing.
 * When browsing, a press opens the details; when choosing, it sends the house type out as an event
 * and closes the screen. The route decides which, once, at construction. The tabs and the offer of
 * an agent are requested at once, and neither waits for the other.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { placeOf } from '#/services/place';
import { PageAgent } from '#/ui/detail/agents/PageAgent';
import { readTags } from '#/ui/row/tags';
import { consultAbout, GREETING } from '../EstateConsult';
import { HouseTypeTabs } from './HouseTypeTabs';

/**
 * Goes into the route as chooseType when a form needs a house type.
 */
export const FOR_A_CHOICE = 1;

export class NewHouseTypeModel {
  readonly tabs: HouseTypeTabs;
  private readonly agents: PageAgent;
  private readonly information: Loader<EstateFormInfo>;
  private readonly isChoice: boolean;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['newHouseType'],
  ) {
    const { estateGuid = '', chooseType } = params;
    // A route may carry the mark as text, so '1' and 1 both count. A missing mark becomes NaN,
    // which equals nothing, and the list is for browsing.
    this.isChoice = Number(chooseType) === FOR_A_CHOICE;
    this.tabs = new HouseTypeTabs(visit, estateGuid, () => params, 'all');
    this.agents = new PageAgent(visit, {
      appointAgent: params.appointAgent,
      subject: () => params,
      offer: () => RealHouseService.getRealHouseRecommendAgentV3(params, { limitCount: 1, estateGuid }),
    });
    this.information = new Loader(visit, () => NewEstateService.getEstateFormInfo({ estateGuid }));
    void this.agents.offered.reload();
    void this.tabs.rows.load();
    visit.onLateReturn(this.tabs.rows.load);
  }

  get agent(): Agent | undefined {
    return this.agents.agent;
  }

  /**
   * An arrow property keeps its instance when the screen passes it on as a prop. Without an agent
   * it does nothing.
   */
  readonly greet = () => {
    if (this.agent) consultAbout(this.information.value?.realHouseEstateVo, this.agent, GREETING);
  };

  async press(item: EstateHouseType): Promise<void> {
    if (!this.isChoice) {
      // The details are opened with a city code, which has to be looked up before the push.
      const { cityCode } = await placeOf(this.params);
      const { showActivityHouse } = this.params;
      return push('newHouseTypeDetail', { guid: item.guid, cityCode, showActivityHouse, ...companion() });
    }
    // The event goes out before the screen closes. EstateDiscountModel takes the item from it and
    // leaves the tag unused.
    await this.visit.onceForGood('choose', async () => {
      emit('chooseHouseType', { item, tag: readTags(item.tag) });
      this.visit.close();
      return true;
    });
  }
}
