/*
 * Loads the facilities around one place and turns them, together with the place itself, into map
 * markers. The loader is made in the constructor, and a timer sets the centre a second later and
 * asks for the facilities again. Until the centre is set there are no markers, even if the
 * facilities have arrived.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { PublicFacility } from '#/core/records/estate';
import type { MapPoint } from '#/core/records/map';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { ViewLogService } from '#/services/api/ViewLogService';
import type { MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { CColor } from '#/ui/style';

const SHOW_AFTER_MS = 1000;

const LABEL = { look: 'pill', springs: true } as const;
const FACILITY = { ...LABEL, size: 30, fontSize: 16, foot: { picture: 'app_icon_position_gray.png', size: 20 } };
const PLACE = { ...LABEL, color: CColor.CommonOrgin, order: 1, foot: { picture: 'arrow_up_seleced.png', size: 15 } };

export class MapPublicSupportModel {
  /** Missing for the first second, and for good when the place has no position. */
  centre?: MapPoint;
  private readonly facilities: Loader<PublicFacility[]>;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['mapPublicSupport'],
  ) {
    const place = placeOnMap(params.latitude, params.longitude);
    // Without a place the `&&` stops before the call, so the data is undefined and no request goes
    // out.
    this.facilities = new Loader(visit, async () => ({ data: place && (await facilitiesAround(place)) }));
    makeModel(this);
    if (!place) return;
    visit.after(SHOW_AFTER_MS, () => this.showMap(place));
  }

  get hasPosition(): boolean {
    return placeOnMap(this.params.latitude, this.params.longitude) !== undefined;
  }

  get markers(): MapMarker[] {
    if (!this.centre) return [];
    const facilities = rowsOf(this.facilities.value).flatMap(({ name, lat, lng }) => {
      const at = placeOnMap(lat, lng);
      // The empty array drops a facility whose coordinates give no map point. Name and raw
      // coordinates together form the id, so two branches of one name at different spots stay
      // apart.
      return at ? { ...FACILITY, id: `${name} ${lat},${lng}`, at, text: name } : [];
    });
    // The centre has been through placeOnMap in the constructor, so it must not be converted again
    // here.
    return [...facilities, { ...PLACE, id: 'place', at: this.centre, text: this.params.estateName }];
  }

  private showMap(place: MapPoint): void {
    this.centre = place;
    this.facilities.reload();
  }
}

async function facilitiesAround({ lat, lng }: MapPoint): Promise<PublicFacility[]> {
  return rowsOf((await ViewLogService.getPublicSupport({ lat, lng, page: 1, itemsPerPage: 100 })).data);
}
