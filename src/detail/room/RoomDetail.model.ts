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
import { to } from '#/core/to';
import { wholeHouseMsgCard } from '#/im/houseMsgCard';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { HouseWatchService } from '#/services/api/HouseWatchService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ownAgentFor } from '#/services/place';
import type { SheetState } from '#/ui/detail/blockProps';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';

/** One room of a shared rental. Room, house and estate are handed over by the house's page. */
export class RoomDetailModel {
  readonly nearby: Loader<RealHouse[]>;
  /** The page has waited for the houses nearby, whatever came of it. */
  show = false;
  agent: Agent | null = null;
  sheets: Partial<SheetState> = {};

  readonly room: RentRoom;
  readonly house: RealHouse;
  /** A copy of the house with the room's area and rents. */
  readonly houseAsRoom: RealHouse;
  readonly media = new MediaTabs();

  constructor(visit: ScreenVisit, { roomData, houseData, appointAgent }: RouteParams['roomDetail']) {
    this.room = roomData ?? {};
    this.house = houseData ?? {};
    const { square, paymentModeList, photoList, media } = this.room;
    this.houseAsRoom = {
      ...this.house,
      buildingArea: square,
      trueMinRentPrice: paymentModeList?.[0]?.minRentPrice ?? 0,
      trueRentPrice: paymentModeList?.[0]?.rentPrice ?? 0,
    };
    this.media.show({
      Images: photoList?.map((objUrl) => ({ objUrl })),
      VideoImage: media ? [{ objUrl: photoList?.[0] || Constants.DEFAULT_HOUSE }] : [],
    });
    this.media.offerTabs();
    this.nearby = new Loader(visit, () => this.requestNearby(), { lazy: true });
    makeModel(this);
    void this.loadNearby();
    if (appointAgent?.guid) this.agent = appointAgent;
    else void this.loadAgent();
  }

  readonly cardFor = (agent: Agent) => wholeHouseMsgCard(this.house, agent, { tradeType: RENT });

  updateState(fields: Partial<SheetState>): void {
    this.sheets = { ...this.sheets, ...fields };
  }

  enterVideoList(): void {
    push('videoPlayScreen', { videoUrl: this.room.media, screenType: 0 });
  }

  private async loadNearby() {
    await this.nearby.reload();
    runInAction(() => (this.show = true));
  }

  private async requestNearby() {
    const { estateGuid = '', guid: houseGuid = '' } = this.house;
    const query = { page: 1, itemsPerPage: 5, tradeType: RENT, estateGuid, houseGuid };
    return { data: rowsOf((await RealHouseService.loadSecondHouse(query)).data) };
  }

  private async loadAgent() {
    const found = (await this.roomsAgent()) ?? (await this.housesAgent());
    runInAction(() => (this.agent = ownAgentFor(this.house) ?? found ?? null));
  }

  private async roomsAgent() {
    const { agentGuid, agentId } = this.room;
    const [error, reply] = await to(
      HouseWatchService.getAgentDetailByGuidOrId({ agentGuid: agentGuid ?? '', agentId: agentId ?? '' }),
    );
    if (error) log.warn("The room page could not load the room's agent", error);
    return reply?.data;
  }

  private async housesAgent() {
    const [error, reply] = await to(AgentCustomerService.getAgentByGuid(this.house.rentEmployee ?? ''));
    if (error) log.warn("The room page could not load the house's agent", error);
    return reply?.data;
  }
}
