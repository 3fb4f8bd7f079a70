/*
 * Holds the state of the house map, which shows the city, its districts or single estates,
 * depending on the camera's zoom and on what has been tapped. Once the kept city has been read,
 * regions and counts are loaded; estates follow when the customer enters a district or the camera
 * rests among them. Camera stops and marker taps change the layer, and the markers are derived
 * from that layer. Leaving the estates drops their pending load, so that a late answer cannot
 * bring them back. Tapping or picking an estate, or pressing the floating button, opens a sheet
 * with a query of its own.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { RegionCount } from '#/core/records/estate';
import type { RegionNode } from '#/core/records/filters';
import type { MapPoint } from '#/core/records/map';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type Failure, to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { KeptCity } from '#/ui/city/KeptCity';
import type { MapHandle } from '#/ui/map/MapView';
import type { MapCamera, MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { HouseSheetModel } from './HouseSheet.model';
import { cityBubble, districtBubble, estateLabel } from './markers';
import { askEstates, askRegionTree } from './requests';
import { type FoundEstate, MAP_TABS, type MapEstate, type MapTab } from './tabs';
import { type Layer, layerAt } from './zoomRules';

/**
 * A flight has to end at a zoom that layerAt takes for the layer meant, since the stop that
 * follows would otherwise leave that layer again.
 */
export const ZOOMS = { city: 10, districts: 12, picked: 16, estates: 17, tapped: 20 };
const LOAD_AFTER_STOP_MS = 1000;

/** One answer holds the counts of both sale and rent. */
const countsKey = (tab: MapTab) => (tab.isNewHomes ? 'newEstate' : 'saleHouse');
type CountsKey = ReturnType<typeof countsKey>;

/** A failed load is due again, and is repeated when the camera next stops. */
type Load = 'due' | 'underWay' | 'done';

export class MapHouseModel {
  tab = MAP_TABS[0];
  /** Where the map opens; missing until that is known. */
  centre?: MapPoint;
  sheet?: HouseSheetModel;

  private layer: Layer = 'city';
  private region: RegionNode[] = [];
  private estates: MapEstate[] = [];
  private counts: Partial<Record<CountsKey, RegionCount[]>> = {};

  /**
   * The first part of the sheet's heading for an area; it follows the kept city, then the text of
   * the tapped city bubble.
   */
  private cityName: string = Constants.DEFAULT_CITY_NAME;
  /** What the customer has gone into. "房源" lists the houses of the estate, else of the district, else of the city. */
  private district?: RegionNode;
  /**
   * Outlives the closing of the sheet, so that the floating button opens the same estate again.
   */
  private chosen?: MapEstate;
  /** A district has been tapped, and the camera waits for its estates to fly to the first. */
  private isEntering = false;
  /** Where the camera has stopped last among the estates. */
  private around?: MapPoint;
  private hasAllProjects = false;
  /**
   * Calls off the one pending wait for estates, be it the pause after a camera stop or the second
   * chance after a failure.
   */
  private stopWaiting?: Stop;

  private map: MapHandle | null = null;
  /**
   * The regions begin as under way because start asks for them itself; were they due, a camera
   * stop before that would send an extra request. The counts must begin as due, or loadCounts
   * would return at once.
   */
  private readonly loads: Record<'regions' | CountsKey, Load> = {
    regions: 'underWay',
    saleHouse: 'due',
    newEstate: 'due',
  };
  private readonly keptCity: KeptCity;

  /**
   * The methods are handed over here as bare functions and use `this`, so they have to be bound by
   * then; makeModel therefore comes first.
   */
  constructor(private readonly visit: ScreenVisit) {
    this.keptCity = new KeptCity();

    makeModel(this);
    visit.listen('refreshMapEmit', this.pick);
    visit.onLateReturn(this.renew);
    this.start();
  }

  /**
   * The helpers return lists, so flatMap leaves out a place for which there is nothing to draw.
   * Until the counts have come, the districts are drawn without them.
   */
  get markers(): MapMarker[] {
    const { tab, layer } = this;
    if (layer === 'city') return this.region.flatMap(cityBubble);
    if (layer === 'districts')
      return this.districts.flatMap((it) => districtBubble(it, tab, this.counts[countsKey(tab)]));
    return this.estates.flatMap((estate) => estateLabel(estate, tab, this.chosen?.guid));
  }

  attachMap(map: MapHandle | null): void {
    this.map = map;
  }

  /**
   * The tab is set first because both loads read it. The flight goes to the region still held from
   * the former tab, as the new tree arrives later.
   */
  onChangeTab(tab: MapTab): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.closeSheet();
    this.leaveEstates('city');
    this.loadParams();
    this.loadCounts();
    this.moveTo(this.firstRegionAt(), ZOOMS.city);
  }

  openNameSearch(): void {
    push('newSearchPage', { type: this.tab.key + 1 });
  }

  /**
   * While a district is being entered, the camera may still report stops from the flight to the
   * districts; leaving then would forget the tapped district. Each stop also retries regions or
   * counts that have failed.
   */
  onCameraStop({ target, zoom }: MapCamera): void {
    this.repeatFailedLoads();
    const layer = layerAt(zoom, this.layer);
    if (layer === 'estates') {
      this.lookAround(target);
    } else if (layer !== this.layer && !this.isEntering) {
      this.leaveEstates(layer);
      if (layer === 'districts') this.moveTo(target, ZOOMS.districts);
    }
  }

  /**
   * The id is looked up among the markers shown now, so a tap on one that has just gone does
   * nothing.
   */
  onMarkerPress(id: string): void {
    const marker = this.markers.find((shown) => shown.id === id);
    const estate = this.estates.find(({ guid }) => guid === id);
    if (!marker) return;
    if (this.layer === 'city') this.enterCity(marker);
    else if (this.layer === 'districts') this.enterDistrict(marker);
    else if (estate) this.choose(estate, ZOOMS.tapped);
  }

  /** The floating button. */
  listHouses(): void {
    this.openSheet(this.chosen);
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  private get districts(): RegionNode[] {
    return this.region.flatMap(({ children }) => children ?? []);
  }

  /**
   * The kept city may have no position. The centre then stays missing until loadParams fills it
   * in.
   */
  private async start(): Promise<void> {
    const { city, lat, lng } = await this.keptCity.isRead;
    runInAction(() => {
      this.cityName = city;
      this.centre = placeOnMap(lat, lng);
    });
    this.loadParams();
    this.loadCounts();
  }

  /** Counts and prices are those of the day. */
  private renew(): void {
    // The old counts stay on the map until the new ones replace them. Estates are asked for again
    // just when they are showing, around the last stop.
    Object.assign(this.loads, { saleHouse: 'due', newEstate: 'due' });
    this.loadCounts();
    if (this.layer === 'estates' && this.around) this.loadEstates(this.around);
  }

  private repeatFailedLoads(): void {
    if (this.loads.regions === 'due') this.loadParams();
    this.loadCounts();
  }

  private failed(what: string, failure: Failure): void {
    log.info(`The ${what} of the map did not load`, failure);
    this.visit.onSecondChance(this.repeatFailedLoads);
  }

  /**
   * An answer that a later call has overtaken comes back as nothing, and the later call settles
   * the state instead. After a failure the former regions stay.
   */
  private async loadParams(): Promise<void> {
    const { tab } = this;
    this.loads.regions = 'underWay';
    const asked = this.keptCity.isRead.then(() => askRegionTree(tab, this.keptCity.place()));
    const answer = await this.visit.latest('regions', to(asked));
    if (!answer) return;
    const [error, region] = answer;
    if (error) this.failed('regions', error);
    runInAction(() => {
      this.loads.regions = region ? 'done' : 'due';
      if (region) this.region = region;
      // A city that was chosen by the phone's position has none of its own.
      this.centre ??= this.firstRegionAt() ?? placeOnMap(Constants.DEFAULT_CITY_LAT, Constants.DEFAULT_CITY_LNG);
    });
  }

  /**
   * The key is taken before the waiting, so a reply that arrives after a change of tab is still
   * stored under its own kind. Marking the load as under way before the first await keeps a second
   * call from sending it twice.
   */
  private async loadCounts(): Promise<void> {
    const { tab } = this;
    const key = countsKey(tab);
    if (this.loads[key] !== 'due') return;
    this.loads[key] = 'underWay';
    await this.keptCity.isRead;
    const [error, reply] = await to(EstateService.findEstateArea({ ...this.keptCity.place(), ...tab.params }));
    this.loads[key] = error ? 'due' : 'done';
    if (error) return this.failed('counts', error);
    runInAction(() => {
      this.counts = { ...this.counts, [key]: rowsOf(reply.data) };
    });
  }

  /**
   * Each stop restarts the pause: with stops at 0 and 400 ms, one load goes out at 1400 ms. A stop
   * among the estates also ends the entering, so an answer that comes later no longer moves the
   * camera.
   */
  private lookAround(target: MapPoint): void {
    this.layer = 'estates';
    this.isEntering = false;
    this.around = target;
    this.stopWaiting?.();
    // Projects come all at once, so panning has nothing to add to them.
    if (!this.hasAllProjects) this.stopWaiting = this.visit.after(LOAD_AFTER_STOP_MS, () => this.loadEstates(target));
  }

  /** Takes the place of a load under way. */
  private async loadEstates(at: MapPoint, region = ''): Promise<void> {
    const { tab } = this;
    const answer = await this.visit.latest('estates', to(askEstates(tab, at, region, this.keptCity.place())));
    if (!answer) return;
    const [error, found] = answer;
    if (error) return this.failEstates(error);
    // A load for one district brings just its projects, so it does not count as having them all.
    this.hasAllProjects = Boolean(tab.isNewHomes) && !region;
    // Estates without a position can be neither drawn nor flown to.
    this.showEstates(found.map(placed).filter(({ at }) => at));
  }

  /**
   * On entering there are no estates to show yet, so the customer is sent back to the districts
   * with a message. Otherwise those on the map stay, and the second chance loads around the stop
   * that is the latest by then.
   */
  private failEstates(failure: Failure): void {
    log.info('The estates of the map did not load', failure);
    if (this.isEntering) {
      this.leaveEstates('districts');
      showFail(failure.msg);
    } else {
      this.stopWaiting?.();
      this.stopWaiting = this.visit.onSecondChance(() => this.around && this.loadEstates(this.around));
    }
  }

  /**
   * On entering, the camera flies to the first estate found. While panning, the camera is left
   * where it is.
   */
  private showEstates(found: MapEstate[]): void {
    this.addEstates(found);
    if (!this.isEntering) return;
    const [first] = found;
    if (first) {
      this.isEntering = false;
      this.moveTo(first.at, ZOOMS.estates);
    } else {
      this.leaveEstates('districts');
      showInfo('没有搜索到任何信息');
    }
  }

  /** They add up while the customer pans. What is found again is newer. */
  private addEstates(found: MapEstate[]): void {
    // A Map keeps a key's first place but its last value: garden with 9 for sale, followed by
    // garden with 3 and tower, gives garden with 3, then tower.
    const all = [...this.estates, ...found].map((estate) => [estate.guid, estate] as const);
    this.estates = [...new Map(all).values()];
  }

  /**
   * The pending load and wait are called off before the fields are emptied, as either could fill
   * them again. The sheet is left open; a caller that wants it gone closes it.
   */
  private leaveEstates(layer: Layer): void {
    this.visit.forget('estates');
    this.stopWaiting?.();
    this.layer = layer;
    this.estates = [];
    this.hasAllProjects = false;
    this.isEntering = false;
    this.district = undefined;
    this.chosen = undefined;
  }

  private enterCity({ text, at }: MapMarker): void {
    this.cityName = text || this.cityName;
    this.layer = 'districts';
    this.moveTo(at, ZOOMS.districts);
  }

  /**
   * Marker ids are strings, so the region's value is compared as one. The marker's position serves
   * as `around` until the camera stops among the estates.
   */
  private enterDistrict({ id, at }: MapMarker): void {
    this.district = this.districts.find(({ value }) => String(value) === id);
    this.layer = 'estates';
    this.isEntering = true;
    this.around = at;
    this.loadEstates(at, id);
  }

  /** The estate that the search by name has handed over. What lies around it comes when the camera is there. */
  private pick(found: FoundEstate): void {
    // Leaving comes before adding, since it empties the estates, and before choosing, since it
    // clears the chosen one. It also forgets the district, so the later load is not bound to one.
    const estate = placed(found);
    this.leaveEstates('estates');
    this.addEstates([estate]);
    this.choose(estate, ZOOMS.picked);
  }

  private choose(estate: MapEstate, zoom: number): void {
    this.chosen = estate;
    this.moveTo(estate.at, zoom);
    this.openSheet(estate);
  }

  private openSheet(estate?: MapEstate): void {
    const { tab, cityName, district } = this;
    // An estate without a position is asked for at 0, 0; an area takes the last known stop, or no
    // position at all.
    const { lat, lng }: Partial<MapPoint> = estate ? (estate.at ?? { lat: 0, lng: 0 }) : (this.around ?? {});
    // The tab's parameters and the kept city are spread last and win over fields of the same name.
    // An estate's own region goes before its value, and a missing one becomes an empty string.
    const query = {
      latitude: lat,
      longitude: lng,
      sort: 0,
      region: String((estate ? estate.region || estate.value : district?.value) ?? ''),
      ...(estate && { estateGuid: estate.guid }),
      estateName: estate?.name ?? '',
      ...tab.params,
      ...this.keptCity.place(),
    };
    const areaName = district ? `${cityName}-${district.name}` : cityName;
    // Looked up at each read, so an open sheet shows fresh prices. Once the estates have been
    // left, it falls back to the record it was opened with.
    const newest = () => estate && (this.estates.find(({ guid }) => guid === estate.guid) ?? estate);
    this.sheet = new HouseSheetModel(this.visit, {
      tab,
      query,
      areaName,
      // Its counts and prices may be those of an earlier day, also in the search history.
      get estate() {
        return newest();
      },
    });
  }

  private firstRegionAt(): MapPoint | undefined {
    return placeOnMap(this.region[0]?.latitude, this.region[0]?.longitude);
  }

  /**
   * Does nothing while no map is attached or the place has no position.
   */
  private moveTo(target: MapPoint | undefined, zoom: number): void {
    if (target) this.map?.moveCamera({ target, zoom });
  }
}

/**
 * An estate without a position is kept, with `at` undefined; a picked one can still open its
 * sheet.
 */
function placed(estate: FoundEstate): MapEstate {
  return { ...estate, at: placeOnMap(estate.lat, estate.lng) };
}
