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
import { showFail } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { KeptCity } from '#/ui/city/KeptCity';
import type { MapHandle } from '#/ui/map/MapView';
import type { MapCamera, MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { HouseSheetModel } from './HouseSheet.model';
import { cityBubble, districtBubble, estateLabel } from './markers';
import { askEstates, askRegionTree, type MapSearch } from './requests';
import { type FoundEstate, MAP_TABS, type MapEstate, type MapTab } from './tabs';
import { afterCameraStop, type Layer } from './zoomRules';

export const ZOOMS = { city: 10, districts: 12, picked: 16, estates: 17, tapped: 20 };
const LOAD_AFTER_STOP_MS = 1000;
const NEXT_STEP_MS = 200;

/** One answer holds the counts of both sale and rent. */
const countsKey = (tab: MapTab) => (tab.isNewHomes ? 'newEstate' : 'saleHouse');
type CountsKey = ReturnType<typeof countsKey>;

/** A failed load is due again, and is repeated when the camera next stops. */
type Load = 'due' | 'underWay' | 'done';
/** Whether the camera stays where it is, or flies to the first of the next estates that come. */
type Camera = 'stays' | 'followsEstates';
/** A district may be tapped while the camera still flies to the districts. */
type Step = 'cameraStop' | 'districtTap';
/** The chosen estate, or all that lies around. */
type Focus = 'estate' | 'area';

export class MapHouseModel {
  tab = MAP_TABS[0];
  /** Where the map opens; missing until that is known. */
  centre?: MapPoint = undefined;
  sheet?: HouseSheetModel = undefined;

  private layer: Layer = 'city';
  private region: RegionNode[] = [];
  private districts: RegionNode[] = [];
  private estates: MapEstate[] = [];
  private counts: Partial<Record<CountsKey, RegionCount[]>> = {};
  private searchParams: MapSearch = { ...this.tab.params, region: '', sort: 0 };

  private map: MapHandle | null = null;
  private zoom = ZOOMS.city;
  private cityName: string = Constants.DEFAULT_CITY_NAME;
  private districtName?: string = undefined;
  private readonly loads: Record<'regions' | 'estates' | CountsKey, Load> = {
    regions: 'underWay',
    estates: 'done',
    saleHouse: 'due',
    newEstate: 'due',
  };
  private camera: Camera = 'stays';
  private lastStep: Step = 'cameraStop';
  /** Whose houses "房源" lists, and what the last sheet was headed by. */
  private readonly focus: Record<'list' | 'heading', Focus> = { list: 'area', heading: 'area' };
  private cancelNextStep?: Stop = undefined;
  private readonly keptCity: KeptCity;

  constructor(private readonly visit: ScreenVisit) {
    this.keptCity = new KeptCity(visit);

    makeModel(this);
    visit.listen('refreshMapEmit', this.pick);
    // An estate that was picked for its tour has its houses listed once the tour is over.
    visit.onFront(() => this.sheet?.isHeldBack && this.sheet.list());
    this.start();
  }

  get markers(): MapMarker[] {
    const { tab, layer } = this;
    if (layer === 'city') return this.region.flatMap(cityBubble);
    if (layer === 'districts')
      return this.districts.flatMap((it) => districtBubble(it, tab, this.counts[countsKey(tab)]));
    return this.estates.flatMap((estate) => estateLabel(estate, tab, this.searchParams.estateGuid));
  }

  attachMap(map: MapHandle | null): void {
    this.map = map;
  }

  onChangeTab(tab: MapTab): void {
    if (tab === this.tab) return;
    this.tab = tab;
    this.search({ ...tab.params, estateName: '' });
    this.endLoad();
    this.leaveEstates('districts');
    this.zoom = ZOOMS.city;
    this.loadParams();
    this.loadCounts();
    this.nextStep(() => this.moveTo(this.firstRegionAt(), ZOOMS.city));
  }

  openNameSearch(): void {
    push('newSearchPage', { type: this.tab.key + 1 });
  }

  onCameraStop({ target, zoom }: MapCamera): void {
    const { tab, lastStep } = this;
    this.lastStep = 'cameraStop';
    this.repeatFailedLoads();
    // The end of the flight to the districts must not take a tap on one of them back.
    if (lastStep === 'districtTap' && zoom === ZOOMS.districts) return;

    const { layer, remembered } = afterCameraStop({
      remembered: this.zoom,
      zoom,
      isLoading: this.loads.estates === 'underWay',
      isNewHomes: tab.isNewHomes,
    });
    if (layer === 'estates') {
      this.layer = layer;
      this.search({ latitude: target.lat, longitude: target.lng });
      this.visit.after(LOAD_AFTER_STOP_MS, () => this.loads.estates === 'underWay' || this.loadEstates());
    } else if (layer) {
      this.leaveEstates(layer);
      if (layer === 'districts') this.showDistricts(target);
    }

    this.zoom = remembered;
    if (remembered <= ZOOMS.districts) {
      this.search({ region: '' });
      this.districtName = undefined;
    }
    if (remembered < ZOOMS.picked) {
      this.search({ estateName: '' });
      this.focus.list = 'area';
    }
  }

  onMarkerPress(id: string): void {
    const marker = this.markers.find((shown) => shown.id === id);
    const estate = this.estates.find(({ guid }) => guid === id);
    if (!marker) return;
    if (this.layer === 'city') this.enterCity(marker);
    else if (this.layer === 'districts') this.enterDistrict(marker);
    else if (estate?.vrUrl) this.openTour(estate);
    else if (estate) this.handleEstate(estate, ZOOMS.tapped).list();
  }

  /** The floating button. */
  listHouses(): void {
    this.focus.heading = 'area';
    this.openSheet(this.focus.list).list();
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  private async start(): Promise<void> {
    const { city, lat, lng } = await this.keptCity.isRead;
    runInAction(() => {
      this.cityName = city;
      this.centre = placeOnMap(lat, lng);
    });
    this.loadParams();
    this.loadCounts();
  }

  private repeatFailedLoads(): void {
    if (this.loads.regions === 'due') this.loadParams();
    this.loadCounts();
  }

  private failed(what: string, failure: Failure): void {
    log.info(`The ${what} of the map did not load`, failure);
    this.visit.onSecondChance(this.repeatFailedLoads);
  }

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
      if (region) {
        this.region = region;
        this.layer = 'city';
        this.closeSheet();
      }
      // A city that was chosen by the phone's position has none of its own.
      this.centre ??= this.firstRegionAt() ?? placeOnMap(Constants.DEFAULT_CITY_LAT, Constants.DEFAULT_CITY_LNG);
    });
  }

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

  /** Takes the place of a load under way. */
  private async loadEstates(): Promise<void> {
    const { tab } = this;
    // A load of projects holds no other back.
    this.loads.estates = tab.isNewHomes ? 'done' : 'underWay';
    const answer = await this.visit.latest('estates', to(askEstates(tab, this.searchParams, this.keptCity.place())));
    if (!answer) return;
    const [error, found] = answer;
    this.endLoad();
    if (error) this.failEstates(error);
    else this.showEstates(found.map(placed).filter(({ at }) => at));
  }

  /** From afar only a tap on a district asks for estates, so the districts must come back for another try. */
  private failEstates(failure: Failure): void {
    log.info('The estates of the map did not load', failure);
    if (this.estates.length > 0 || this.zoom > ZOOMS.districts) return;
    this.layer = 'districts';
    showFail(failure.msg);
  }

  private endLoad(): void {
    this.visit.forget('estates');
    this.loads.estates = 'done';
  }

  /** Estates add up while the customer pans; projects replace each other. */
  private showEstates(found: MapEstate[]): void {
    const kept = this.tab.isNewHomes ? [] : this.estates;
    const estateListSet = new Set(kept.map(({ guid }) => guid));
    const added = found.filter(({ guid }) => !estateListSet.has(guid) && estateListSet.add(guid));
    this.estates = [...kept, ...added];

    const first = added[0] ?? found[0];
    if (!first || this.camera === 'stays' || this.layer !== 'estates') return;
    this.camera = 'stays';
    this.moveTo(first.at, ZOOMS.estates);
  }

  private leaveEstates(layer: Layer): void {
    this.layer = layer;
    this.estates = [];
    this.camera = 'followsEstates';
  }

  private showDistricts(around: MapPoint): void {
    this.layer = 'districts';
    this.districts = this.region.flatMap(({ children }) => children ?? []);
    this.moveTo(around, ZOOMS.districts);
  }

  private enterCity({ text, at }: MapMarker): void {
    this.cityName = text || this.cityName;
    this.districtName = undefined;
    this.showDistricts(at);
  }

  private enterDistrict({ id, text, at }: MapMarker): void {
    this.lastStep = 'districtTap';
    this.zoom = Math.max(this.zoom, ZOOMS.districts);
    this.districtName = text;
    this.layer = 'estates';
    this.camera = 'followsEstates';
    this.searchParams = { ...this.tab.params, sort: 0, region: id, latitude: at.lat, longitude: at.lng };
    this.loadEstates();
  }

  /** The estate that the search by name has handed over. */
  private pick(found: FoundEstate): void {
    const estate = placed(found);
    this.endLoad();
    this.camera = 'followsEstates';
    this.zoom = ZOOMS.picked;
    const sheet = this.handleEstate(estate, ZOOMS.picked);
    this.nextStep(() => {
      this.loadEstates();
      if (!estate.vrUrl) return sheet.list();
      this.openTour(estate);
      sheet.isHeldBack = true;
    });
  }

  /** Chooses an estate and opens its sheet, which has yet to be told to list. */
  private handleEstate(estate: MapEstate, zoom: number): HouseSheetModel {
    const { at, guid, name = '', region, value } = estate;
    this.layer = 'estates';
    this.searchParams = {
      latitude: at?.lat ?? 0,
      longitude: at?.lng ?? 0,
      sort: 0,
      estateGuid: guid,
      region: region || value,
      ...this.tab.params,
      estateName: name,
    };
    if (at) {
      this.focus.list = 'estate';
      this.focus.heading = 'estate';
      this.moveTo(at, zoom);
    }
    const sheet = this.openSheet('estate', this.focus.heading === 'estate' ? estate : undefined);
    if (at && this.tab.isNewHomes) sheet.paging.setRows([estate]);
    return sheet;
  }

  private openSheet(lists: Focus, estate?: MapEstate): HouseSheetModel {
    const query = { ...this.searchParams, ...this.keptCity.place() };
    const areaName = this.districtName ? `${this.cityName}-${this.districtName}` : this.cityName;
    this.sheet = new HouseSheetModel(this.visit, { tab: this.tab, lists, query, estate, areaName });
    return this.sheet;
  }

  private openTour({ guid, vrUrl }: MapEstate): void {
    this.search({ estateGuid: guid });
    push('vrTour', { url: vrUrl, estateGuid: guid });
  }

  private search(changes: Partial<MapSearch>): void {
    this.searchParams = { ...this.searchParams, ...changes };
  }

  /** What follows a pick or a change of tab, unless another of them comes first. */
  private nextStep(run: () => unknown): void {
    this.cancelNextStep?.();
    this.cancelNextStep = this.visit.after(NEXT_STEP_MS, run);
  }

  private firstRegionAt(): MapPoint | undefined {
    return placeOnMap(this.region[0]?.latitude, this.region[0]?.longitude);
  }

  private moveTo(target: MapPoint | undefined, zoom: number): void {
    if (target) this.map?.moveCamera({ target, zoom });
  }
}

function placed(estate: FoundEstate): MapEstate {
  return { ...estate, at: placeOnMap(estate.lat, estate.lng) };
}
