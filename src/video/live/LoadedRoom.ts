import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { number } from '#/core/readers';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { LiveRoom, LiveRoomContent } from '#/core/records/video';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';

const [HOUSES, ESTATES] = [[1], [2, 3]];

/** What a room presents: one of the two lists is empty. */
export interface Offers {
  houses: RealHouse[];
  estates: NewEstate[];
}

interface Options {
  /** As the route names it; it may be a text. Without this option the room's own counts. */
  category?: { code: unknown };
  onRoom?(room: LiveRoom): void;
}

/** A live room and what it presents, for its booking page, its broadcast and its replay. */
export class LoadedRoom {
  readonly content: Loader<LiveRoomContent>;
  private readonly chosen: FollowedCity;

  constructor(
    visit: ScreenVisit,
    query: Pick<LiveRoom, 'channelId' | 'sessionId'>,
    private readonly options: Options = {},
  ) {
    this.chosen = followChosenCity(visit);
    this.content = new Loader(visit, () => LiveVideoService.loadDataList(query), {
      onValue: ({ liveRoomDto }) => liveRoomDto && options.onRoom?.(liveRoomDto),
    });
    makeModel(this);
  }

  get room(): LiveRoom | undefined {
    return this.content.value?.liveRoomDto ?? undefined;
  }

  /** Every row gets the chosen city's code, whatever its own city. */
  get offers(): Offers {
    const { realHouseDtos, realHouseEstateDtos } = this.content.value ?? {};
    const { category = { code: this.room?.categoryCode } } = this.options;
    const cityCode = this.chosen.city?.city_code ?? '';
    const rowsFor = <Row>(codes: number[], rows?: Row[]) =>
      codes.includes(number(category.code) ?? 0) ? rowsOf(rows).map((row) => ({ ...row, cityCode })) : [];
    return { houses: rowsFor(HOUSES, realHouseDtos), estates: rowsFor(ESTATES, realHouseEstateDtos) };
  }

  get hasOffers(): boolean {
    return this.offers.houses.length + this.offers.estates.length > 0;
  }
}
