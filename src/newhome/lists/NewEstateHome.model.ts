/*
 * Holds the state of the new home screen: the followed city, its layout blocks, the filter and the
 * paged projects with the agent on top. A change of city runs setUp, which drops the agent and
 * starts the three loads. A first page looks up the agent before it asks for projects, and arrange
 * turns the reply into rows.
 */
import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { isLoggedIn } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { ChosenCity } from '#/core/records/city';
import type { LayoutBlock } from '#/core/records/layout';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { AccountService } from '#/services/api/AccountService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { getRecommedAgent } from '#/services/scope';
import { getNewEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createNewEstateSearch } from '#/ui/filter/writers';
import { chooseLayoutTab, keepLayoutTabs } from '#/ui/layout/chooseLayoutTab';
import type { MixedRow } from '#/ui/list/doGroupList';
import { type PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { enterPortal } from '../developer/enterPortal';
import { NOT_SOLD_OUT } from './projectQuery';

const NEW_HOME_LAYOUT = 2;

export class NewEstateHomeModel {
  recommendAgent?: Agent;
  readonly chosen: FollowedCity;
  readonly layout: Loader<LayoutBlock[]>;
  readonly filter: ListFilter;
  readonly paging: Paging<NewEstate, MixedRow>;

  constructor(
    private readonly visit: ScreenVisit,
    { defaultSort = 0 }: RouteParams['newEstateHome'],
  ) {
    // The callback uses the layout, paging and filter assigned further down, so it may run only
    // after they exist.
    this.chosen = followChosenCity(visit, (city, previous) => this.setUp(city, previous));
    this.layout = new Loader(
      visit,
      async () => {
        const { data } = await AccountService.loadLayout({ type: NEW_HOME_LAYOUT, cityCode: this.cityCode });
        return { data: keepLayoutTabs(rowsOf(data), rowsOf(this.layout.value)) };
      },
      { lazy: true, ages: 'slowly' },
    );
    // Must come before the filter, which takes paging.restart as a value when it is built. The
    // reverse need, request reading the filter, is harmless because the arrow function looks it up
    // later.
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      arrange: (projects, page) => this.arrange(projects, page),
    });
    // The subject is a function, so the city is read when it is called and not frozen at
    // construction.
    this.filter = new ListFilter(visit, {
      subject: () => ({ cityCode: this.cityCode, sellState: NOT_SOLD_OUT }),
      opening: { 排序: { sort: defaultSort } },
      write: createNewEstateSearch,
      nameField: 'name',
      restart: this.paging.restart,
    });
    makeModel(this);
  }

  get cityCode(): string | undefined {
    return this.chosen.city?.city_code;
  }

  chooseTab({ data: name }: { data: string | undefined }): void {
    this.layout.set(chooseLayoutTab(rowsOf(this.layout.value), name));
  }

  enterPortal() {
    return enterPortal(this.visit, this.cityCode);
  }

  /**
   * The agent is cleared at once: a failed lookup keeps the agent it finds, and that must not be
   * the one from the former city. For the first city there is no previous one, so the filter is
   * not told to leave and keeps its opening sort.
   */
  private setUp({ city_code }: ChosenCity, previous?: ChosenCity): void {
    this.recommendAgent = undefined;
    if (previous) this.filter.leaveCity();
    void this.filter.load(() => getNewEstateParams(city_code));
    void this.layout.reload();
    void this.paging.restart();
  }

  /**
   * Later pages reuse the agent found for page 1. A first page that has been overtaken returns
   * undefined instead of asking for projects.
   */
  private async request(page: PageRequest) {
    // The agent comes first, since the projects are requested from her company.
    if (page.page === 1 && !(await this.lookUpAgent())) return undefined;
    return NewEstateService.getNewEstatePageV2({ ...this.filter.query, ...page });
  }

  /** False when a newer first page has taken over. After a failure the former agent stays. */
  private async lookUpAgent(): Promise<boolean> {
    const lookup = isLoggedIn() ? getRecommedAgent({ cityCode: this.cityCode }) : Promise.resolve(undefined);
    // A failure arrives as a pair with its error, so a missing answer can only mean that the
    // lookup was overtaken.
    const answer = await this.visit.latest('agent', to(lookup));
    if (!answer) return false;
    const [error, agent] = answer;
    // After an await the code is outside any MobX action, hence the wrapper. A guest's lookup
    // yields undefined without an error and so leaves no agent.
    if (!error) runInAction(() => (this.recommendAgent = agent));
    return true;
  }

  /**
   * Ten projects on page 1 give eleven rows if there is an agent with a guid, and ten on page 2.
   * The agent row carries just its type; the screen supplies her data when drawing.
   */
  private arrange(projects: NewEstate[], page: number): MixedRow[] {
    const rows: MixedRow[] = projects.map((project) => ({ ...project, isEstate: true }));
    return page === 1 && this.recommendAgent?.guid ? [{ type: 'agent' }, ...rows] : rows;
  }
}
