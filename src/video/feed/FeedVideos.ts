import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { number } from '#/core/readers';
import { RENT, SALE } from '#/core/records/house';
import type { HouseVideo } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';
import type { Point } from '#/services/coordinates';
import { type PageRequest, Paging } from '#/ui/paging';
import { isOn } from '../isOn';
import { findPosition, NOWHERE, RECOMMENDED_FIRST } from '../videoQuery';

export const [SAME_ESTATE, NEARBY, RECOMMENDED] = [0, 1, 2];

export const FEED_TABS = [
  { key: SAME_ESTATE, title: '同小区' },
  { key: NEARBY, title: '周边' },
  { key: RECOMMENDED, title: '推荐' },
];

const TAB_LOCK_MS = 500;
const TOAST_SECONDS = 2;

/** The videos of the feed's three tabs, and the way from a tab that has none to the next. */
export class FeedVideos {
  currentType = RECOMMENDED;
  readonly tradeType: number;
  readonly paging: Paging<HouseVideo>;
  /** The house that the feed was opened for. It belongs to the list shown at opening, and to no other. */
  private opening?: { guid: string; record: Loader<HouseVideo> };
  private order: { sort: number; estateGuid?: string } = { sort: RECOMMENDED_FIRST };
  private position?: Point;
  private isTabLocked = false;
  /** Calls off what follows the toast that is up. */
  private cancelFollowUp?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['videoList'],
  ) {
    const { houseGuid, isRentHouse, estateGuid, currentType } = params;
    this.tradeType = isRentHouse && isOn(isRentHouse) ? RENT : SALE;
    if (estateGuid) {
      this.order = { sort: 0, estateGuid };
      this.currentType = FEED_TABS.find(({ key }) => key === number(currentType))?.key ?? SAME_ESTATE;
    }
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      // The film that she is watching stays.
      ages: false,
      onPage: (records, page) => page === 1 && records.length === 0 && this.onEmpty(),
    });
    if (houseGuid) {
      this.opening = { guid: houseGuid, record: new Loader(visit, () => this.requestHouse(houseGuid)) };
    }
    makeModel(this);
    void this.paging.restart();
  }

  /** No house twice, though a page may repeat one of the page before. */
  get videos(): HouseVideo[] {
    const { guid, record } = this.opening ?? {};
    const house = record?.value;
    const listed = new Map(this.paging.rows.map((video) => [video.guid, video]));
    // It keeps its place at the head while it is on its way.
    if (house || record?.isPending) listed.delete(guid);
    return [...(house ? [house] : []), ...listed.values()];
  }

  /** "同小区" needs the estate whose videos it is to show. */
  handleTab(tab: number, estateGuid?: string): void {
    const isOffered = FEED_TABS[tab] && (tab !== SAME_ESTATE || estateGuid);
    if (!isOffered || tab === this.currentType || this.isTabLocked) return;
    this.isTabLocked = true;
    this.visit.after(TAB_LOCK_MS, this.unlockTabs);
    this.cancelFollowUp?.();
    this.cancelFollowUp = undefined;

    if (tab === SAME_ESTATE) this.order = { sort: 0, estateGuid };
    if (tab === RECOMMENDED) this.order = { sort: RECOMMENDED_FIRST, estateGuid: '' };
    this.currentType = tab;
    this.opening = undefined;
    void this.paging.restart();
  }

  /** Announces the next tab and goes there. */
  leadOn(): void {
    this.tell('即将前往视频', () => this.handleTab(this.currentType + 1));
  }

  /** Films that go with one house or estate are those of its city. */
  async cityCode(): Promise<string> {
    return this.params.cityCode || (await getChooseCityInfo()).city_code;
  }

  private async request(page: PageRequest) {
    const { currentType, tradeType, order } = this;
    const query = { ...page, ...order, cityCode: await this.cityCode(), tradeType };
    if (currentType !== NEARBY) return LiveVideoService.getRecommendVideoList(query);

    const position = this.position ?? (page.page === 1 ? await findPosition() : undefined);
    runInAction(() => (this.position = position));
    if (this.currentType !== NEARBY || this.visit.ended) return undefined;
    return LiveVideoService.getNearByVideo({ ...query, ...(position ?? NOWHERE), estateGuid: '' });
  }

  private async requestHouse(guid: string): Promise<{ data?: HouseVideo }> {
    const { data: house } = await RealHouseService.getRealHouseById(guid);
    if (!house) return {};
    const inCharge = this.tradeType === RENT ? house.rentEmployee : house.sellEmployee;
    const { data: agent } = await AgentCustomerService.postAgentByGuid([house.videoEmployee ?? '', inCharge ?? '']);
    return { data: { ...house, agentSimpleInfo: agent } };
  }

  private onEmpty(): void {
    if (this.currentType === RECOMMENDED) this.tell('暂无房源视频!', () => this.visit.close());
    else this.leadOn();
  }

  private tell(text: string, followUp: () => void): void {
    if (this.cancelFollowUp) return;
    showInfo(text, TOAST_SECONDS);
    this.cancelFollowUp = this.visit.after(TOAST_SECONDS * 1000, () => {
      runInAction(() => (this.cancelFollowUp = undefined));
      followUp();
    });
  }

  private unlockTabs(): void {
    this.isTabLocked = false;
  }
}
