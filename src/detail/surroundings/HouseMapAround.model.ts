/*
 * Finds what lies around a house, one tab at a time, and turns it into markers for the map. A tab
 * searches either for places or for estates; both kinds end up in one loader, and the markers are
 * computed from its value. Choosing another tab restarts that loader, so an answer for the earlier
 * tab no longer counts.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Estate } from '#/core/records/estate';
import type { MapPoint, Place } from '#/core/records/map';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { placesNear } from '#/ui/detail/around/placesAround';
import type { MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { CColor } from '#/ui/style';
import { housePOI, type SurroundingsTab } from './tabs';

const RESULTS = 6;

/** A tab finds either of the two. */
interface Found {
  places?: Place[];
  estates?: Estate[];
}

export class HouseMapAroundModel {
  tab: SurroundingsTab;
  readonly found: Loader<Found>;
  isOpenPanel = false;
  readonly centre?: MapPoint;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['houseMapAround'],
  ) {
    const at = placeOnMap(params.latitude, params.longitude);
    // Six decimals, as the search near the house sends them.
    this.centre = at && { lat: Number(at.lat.toFixed(6)), lng: Number(at.lng.toFixed(6)) };
    // A missing position becomes NaN, which matches no entry, so the first tab is taken.
    this.tab = housePOI[Number(params.position)] ?? housePOI[0];
    // Reads the tab when it runs and not when it is created, so one loader serves all tabs.
    const find = async () => ({
      data: await (this.tab.isEstates ? this.loadNearRecommended() : this.loadNearbySearch()),
    });
    this.found = new Loader(visit, find, { ages: 'slowly' });
    makeModel(this);
  }

  get markers(): MapMarker[] {
    const { centre, tab, found } = this;
    const { places = [], estates = [] } = found.value ?? {};
    const results = [
      ...places.map(({ title, location }) => ({ text: title, at: location })),
      ...estates.map(({ name, lat, lng }) => ({ text: name, at: placeOnMap(lat, lng) })),
    ];
    // The index is counted before results without a position are dropped. If the second of three
    // has none, the ids end in 0 and 2.
    const labels = results.flatMap(({ text, at }, index): MapMarker[] =>
      at ? [{ id: `${tab.name}${index}`, at, look: 'pill', text, icon: tab.icon, fontSize: 12 }] : [],
    );
    return centre ? [{ id: 'house', at: centre, look: 'pin', color: CColor.CommonOrgin, order: 1 }, ...labels] : [];
  }

  choose(tab: SurroundingsTab): void {
    if (tab === this.tab) return;
    // Set before the restart, because the search reads it.
    this.tab = tab;
    this.found.restart();
  }

  togglePanel(): void {
    this.isOpenPanel = !this.isOpenPanel;
  }

  private async loadNearbySearch(): Promise<Found> {
    const reply = this.centre && (await placesNear(this.centre, this.tab.name, { count: RESULTS }));
    return { places: rowsOf(reply?.data) };
  }

  private async loadNearRecommended(): Promise<Found> {
    // The server gets the coordinates as the route gave them, not the converted centre.
    const { longitude: lng, latitude: lat } = this.params;
    const reply = await RealHouseService.loadNearRecommended(this.params, { page: 1, itemsPerPage: RESULTS, lng, lat });
    return { estates: rowsOf(reply.data) };
  }
}
