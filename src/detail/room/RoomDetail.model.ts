/*
 * Holds the state of the page for one room of a shared rental. The page starts with the room and
 * house it was handed, while the room is looked up again in the list of its flat, and from then on
 * the listed room takes precedence. Houses nearby, the listed room and the agent load
 * independently, and only the first of them holds back the content. Opening the order sheet
 * reloads the room first, so the sheet is built from fresh figures or not at all.
 */
import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse, RentRoom } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type Failure, isGone, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { wholeHouseMsgCard } from '#/im/houseMsgCard';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { HouseWatchService } from '#/services/api/HouseWatchService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { RoomService } from '#/services/api/RoomService';
import { placeFields } from '#/services/place';
import { PageAgent } from '#/ui/detail/agents/PageAgent';
import type { SheetState } from '#/ui/detail/blockProps';
import { rentOrderConfigOf } from '#/ui/detail/booking/rentOrderConfig';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';

/**
 * Stands for a list that was answered but no longer contains the room. It takes the same path as a
 * failure of the server that isGone recognises.
 */
const GONE: Failure = { code: 404, msg: '该房间已下架' };

/** One room of a shared rental. Room, house and estate are handed over by the house's page. */
export class RoomDetailModel {
  readonly nearby: Loader<RealHouse[]>;
  /** The page has waited for the houses nearby, whatever came of it. */
  show = false;
  /**
   * Replaced as a whole on a change and not written into.
   */
  sheets: Partial<SheetState> = {};

  readonly house: RealHouse;
  readonly media = new MediaTabs();
  private readonly agents: PageAgent;
  private readonly handedOver: RentRoom;
  /** The room as its flat lists it today. */
  private readonly listed: Loader<RentRoom>;

  constructor(
    private readonly visit: ScreenVisit,
    { roomData, houseData, appointAgent }: RouteParams['roomDetail'],
  ) {
    // Without route parameters both become empty objects, so the getters below need no check for
    // null.
    this.handedOver = roomData ?? {};
    this.house = houseData ?? {};
    const { photoList, media } = this.handedOver;
    // A room with a film but no photos still gets a video entry, with the default picture as its
    // cover. Without a film the list is empty.
    this.media.show({
      Images: photoList?.map((objUrl) => ({ objUrl })),
      VideoImage: media ? [{ objUrl: photoList?.[0] || Constants.DEFAULT_HOUSE }] : [],
    });
    this.media.offerTabs();
    // Lazy, because loadNearby makes the first request itself and has to know when it is over.
    this.nearby = new Loader(visit, () => this.requestNearby(), { lazy: true, ages: 'slowly' });
    this.listed = new Loader(visit, () => this.requestRoom(), {
      ages: 'slowly',
      // Only a room that is gone is reported and closes the page. After another failure the room
      // that was handed over stays in use.
      onFailure: (failure) => isGone(failure) && showFail(failure, 2, () => visit.close()),
    });
    this.agents = new PageAgent(visit, {
      appointAgent,
      // The house's top agent is not the room's.
      subject: () => placeFields(this.house),
      // The house's agent is asked for only when the room has none. The flattened list is empty
      // when neither has one, and holds one agent otherwise.
      offer: async () => ({ data: [(await this.roomsAgent()) ?? (await this.housesAgent()) ?? []].flat() }),
    });
    makeModel(this);
    void this.loadNearby();
    void this.agents.offered.reload();
  }

  get agent(): Agent | undefined {
    return this.agents.agent;
  }

  readonly cardFor = (agent: Agent) => wholeHouseMsgCard(this.house, agent, { tradeType: RENT });

  get room(): RentRoom {
    // The listed room is undefined until the first answer, and also when the ids for the lookup
    // are missing.
    return this.listed.value ?? this.handedOver;
  }

  /** A copy of the house with the room's area and rents. */
  get houseAsRoom(): RealHouse {
    // With a square of 14 and a first payment mode of 850, the copy has an area of 14 and a rent
    // of 850, whatever the house says. Without payment modes both rents are 0.
    const { square, paymentModeList } = this.room;
    return {
      ...this.house,
      buildingArea: square,
      trueMinRentPrice: paymentModeList?.[0]?.minRentPrice ?? 0,
      trueRentPrice: paymentModeList?.[0]?.rentPrice ?? 0,
    };
  }

  updateState(fields: Partial<SheetState>): void {
    // A request to show the bidding sheet does not reach the sheets directly: openOrder sets the
    // flag once the room is reloaded. Closing passes false and takes the other branch.
    if (fields.showBidding) void this.visit.once('order', () => this.openOrder());
    else this.sheets = { ...this.sheets, ...fields };
  }

  enterVideoList(): void {
    push('videoPlayScreen', { videoUrl: this.room.media, screenType: 0 });
  }

  /** A room is ordered for the rent that counts now. */
  private async openOrder() {
    await withLoading('加载中~', this.listed.reload(), { visit: this.visit });
    const { failure } = this.listed;
    // A room that is gone has been reported by the loader's own failure handler, so a second
    // message is avoided here. After the end of the visit nothing may open any more.
    if (this.visit.ended || (failure && isGone(failure))) return;
    if (failure) showFail(failure);
    else
      runInAction(
        () => (this.sheets = { showBidding: true, rentOrderConfig: rentOrderConfigOf(this.room, { sorted: false }) }),
      );
  }

  private async requestRoom() {
    const { houseId } = this.house;
    const { roomId } = this.handedOver;
    // Without both ids there is nothing to look up. This is no failure, and the room that was
    // handed over stays.
    if (!houseId || !roomId) return undefined;
    const { data } = await RoomService.getRoomList({ houseId });
    // Compared as text, so that an id of 7 finds a room listed under "7".
    const room = rowsOf(data).find((each) => String(each.roomId) === String(roomId));
    return room ? { data: room } : Promise.reject(GONE);
  }

  private async loadNearby() {
    // The flag below is set after a failed request too, so a lost answer cannot keep the page on
    // its placeholder.
    await this.nearby.reload();
    runInAction(() => (this.show = true));
  }

  private async requestNearby() {
    const { estateGuid = '', guid: houseGuid = '' } = this.house;
    const query = { page: 1, itemsPerPage: 5, tradeType: RENT, estateGuid, houseGuid };
    return { data: rowsOf((await RealHouseService.loadSecondHouse(query)).data) };
  }

  private async roomsAgent() {
    const { agentGuid, agentId } = this.room;
    // The error is caught and logged, because a rejection here would keep the house's agent from
    // being asked.
    const [error, reply] = await to(
      HouseWatchService.getAgentDetailByGuidOrId({ agentGuid: agentGuid ?? '', agentId: agentId ?? '' }),
    );
    if (error) log.warn("The room page could not load the room's agent", error);
    return reply?.data;
  }

  /** A lost answer is passed on, so that it is asked for again. */
  private async housesAgent() {
    return (await AgentCustomerService.getAgentByGuid(this.house.rentEmployee ?? '')).data;
  }
}
