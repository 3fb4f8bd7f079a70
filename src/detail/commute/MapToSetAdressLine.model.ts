/*
 * Finds the routes from a house to the customer's usual address and keeps the one to be drawn. The
 * address is read at the start and again on each 'loadAddress'; a new address or mode then asks
 * for routes. Answers pass through visit.latest, so a late one from an earlier question is
 * dropped, and show() replaces the plans and the drawn one together.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { CommonAddress, MapPoint, Route } from '#/core/records/map';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import type { MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { CColor } from '#/ui/style';
import { pointOfAddress, readCommonAddress, routeEnds } from './commonAddress';
import { linePOI, routeSummary, type TravelMode } from './travelModes';

const MOST_CARDS = 5;

/** A route, read once by the rules of the mode it was asked for. */
interface Plan {
  summary: string;
  points: MapPoint[];
}

export class MapToSetAdressLineModel {
  mode = linePOI[0];
  address?: CommonAddress;
  /** Missing until the service has first been heard. */
  plans?: Plan[];
  /**
   * Each load resets it to the first plan, and draw() puts another in its place.
   */
  drawn?: Plan;
  readonly start?: MapPoint;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['mapToSetAdressLine'],
  ) {
    this.start = placeOnMap(params.lat, params.lng);
    makeModel(this);
    // Listening starts before the first read, so an address saved during that read is not missed.
    // The method is passed bare and relies on makeModel having bound it.
    visit.listen('loadAddress', this.loadAddress);
    this.loadAddress();
  }

  get markers(): MapMarker[] {
    // An end without a point gives no marker, so only 起 shows until an address is saved.
    const ring = (text: string, color: string, at?: MapPoint): MapMarker[] =>
      at ? [{ id: text, at, look: 'ring', text, color }] : [];
    return [
      ...ring('起', CColor.CommonGreen, this.start),
      ...ring('终', CColor.CommonRed, pointOfAddress(this.address)),
    ];
  }

  choose(mode: TravelMode): void {
    if (mode === this.mode) return;
    this.mode = mode;
    // The old plans stay until the answer is in.
    this.loadRoutes();
  }

  draw(plan: Plan): void {
    this.drawn = plan;
  }

  changeAddress(): void {
    const { lng, lat, estateName } = this.params;
    push('mapSearchPlace', { lng, lat, estateName });
  }

  private async loadAddress(): Promise<void> {
    const address = await this.visit.latest('address', readCommonAddress());
    if (!address) return;
    runInAction(() => {
      this.address = address;
    });
    this.loadRoutes();
  }

  private async loadRoutes(): Promise<void> {
    const { mode, start } = this;
    const goal = pointOfAddress(this.address);
    if (!start || !goal) {
      // Keeps an answer still on its way from filling the plans that are cleared here.
      this.visit.forget('routes');
      return this.show(undefined);
    }
    // With to() inside, a failure arrives as a pair, which leaves undefined to mean that a newer
    // request took over.
    const answer = await this.visit.latest('routes', to(mode.ask(routeEnds(start, goal))));
    if (!answer) return;
    const [error, reply] = answer;
    if (error) log.info('The routes did not load', error);
    // Uses the mode read before the wait, and adds both ends so the line touches the markers.
    const planOf = (route: Route) => ({
      summary: routeSummary(mode, route),
      points: [start, ...mode.points(route), goal],
    });
    // An answer without routes ends as an empty list, not as undefined, which stands for not yet
    // heard.
    this.show(rowsOf(reply?.result?.routes).slice(0, MOST_CARDS).map(planOf));
  }

  private show(plans: Plan[] | undefined): void {
    this.plans = plans;
    this.drawn = plans?.[0];
  }
}
