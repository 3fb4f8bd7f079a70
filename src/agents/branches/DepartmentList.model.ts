/*
 * Feeds the list of all shops in the chosen city, searched by name and measured from the
 * customer's position. The constructor sets up the paging and then asks for the position; the
 * first refresh waits for that answer, whatever it is. Position and keyword are shared state that
 * request() reads afresh for each page, so both must be set before the paging is told to load
 * again.
 */
import { makeModel } from '#/core/model';
import { withPermissionBanner } from '#/core/permission';
import type { Department } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { CommonService } from '#/services/api/CommonService';
import type { Point } from '#/services/coordinates';
import { CHOSEN_CITY } from '#/services/place';
import { findMe } from '#/services/position';
import type { PageRequest, Paging } from '#/ui/paging';
import { pagingWithToast } from '../pagingWithToast';

/** A radius, in metres, that takes in every shop of the city. */
const EVERYWHERE = 999_999_999;
const SHOPS_PER_PAGE = 20;

export class DepartmentListModel {
  readonly paging: Paging<Department>;
  private keyword = '';
  /** BD-09. */
  private position?: Point;

  constructor(private readonly visit: ScreenVisit) {
    this.paging = pagingWithToast(visit, (page) => this.request(page), SHOPS_PER_PAGE);
    makeModel(this);
    this.locate();
  }

  search(keyword: string): Promise<void> {
    this.keyword = keyword;
    return this.paging.restart();
  }

  private async locate(): Promise<void> {
    const position = await withPermissionBanner('ACCESS_FINE_LOCATION', findMe);
    // The customer may leave the screen while the permission question is open; a late answer must
    // not start a load then.
    if (!this.visit.ended) this.startFrom(position);
  }

  private startFrom(position: Point | undefined): void {
    // Set before the refresh, because request() reads it. Undefined is a valid outcome and still
    // loads the list.
    this.position = position;
    this.paging.refresh();
  }

  private async request({ page, itemsPerPage }: PageRequest) {
    const { position, keyword } = this;
    // The service is given coordinates in any case, so 0, 0 stands in when there is no position.
    const { lat, lng } = position ?? { lat: 0, lng: 0 };
    const reply = await CommonService.getNeighborhoodDepartment(
      CHOSEN_CITY,
      lat,
      lng,
      page,
      itemsPerPage,
      EVERYWHERE,
      keyword,
    );
    // Distances from 0, 0 would say nothing to the customer.
    return position ? reply : { data: rowsOf(reply.data).map((shop) => ({ ...shop, distant: undefined })) };
  }
}

/**
 * Up to and including 1000 the metres are shown as they are; above that the kilometres are cut,
 * not rounded: 1000 gives "1000m", 1001 "1km" and 2500 "2km". A missing distance gives an empty
 * text, but 0 gives "0m".
 */
export function distanceText(metres: number | undefined): string {
  if (metres == null) return '';
  return metres > 1000 ? `${Math.trunc(metres / 1000)}km` : `${metres}m`;
}
