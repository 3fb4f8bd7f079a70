/*
 * Lets the customer tick followed estates and stores them at the head of the comparison list. Rows
 * come page by page from the server, while the ticks are kept apart from them, so each row's mark
 * is worked out when data is read. Once the new list is stored, the page closes and an event tells
 * the list page to reload.
 */
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { ComparedEstate, NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { ResourceService } from '#/services/api/ResourceService';
import { Paging } from '#/ui/paging';
import {
  ALREADY_LISTED,
  estatesIn,
  holds,
  readStoredEstates,
  storeEstates,
  TICKED,
  UNTICKED,
  without,
} from './storedEstates';

/** Adds estates that the customer follows to the comparison list. */
export class AddEstateListModel {
  readonly paging: Paging<NewEstate>;
  /** The one ticked last stands first. */
  chooseEstate: ComparedEstate[] = [];
  /**
   * The comparison list as it was handed over on opening. It decides which rows can no longer be
   * ticked and is written back together with the new ticks.
   */
  private readonly localData: ComparedEstate[];

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['addEstateList'],
  ) {
    // Without a recommended agent nothing is spread into the request, which then carries only the
    // paging.
    const agent = nimStore.recommendAgentInfo;
    const ofAgent = agent && { companyGuid: agent.companyGuid, agentGuid: agent.guid };
    this.localData = estatesIn(params.localData);
    this.paging = new Paging(visit, {
      request: (page) => ResourceService.getEstateAttentionList({ ...page, ...ofAgent }),
    });
    makeModel(this);
    this.paging.refresh();
  }

  /**
   * Makes new row objects and leaves the paging's own alone, so ticks outlast a refresh that
   * replaces the rows.
   */
  get data(): ComparedEstate[] {
    return this.paging.rows.map((estate) => ({ ...estate, type: this.markOf(estate) }));
  }

  /**
   * A second press takes the tick away. An estate already in the list only brings up a message.
   */
  handleLeftIcon(estate: NewEstate): void {
    const mark = this.markOf(estate);
    if (mark === ALREADY_LISTED) showInfo('该楼盘已在列表中', 1);
    else if (mark === TICKED) this.chooseEstate = without(this.chooseEstate, estate);
    else this.chooseEstate = [{ ...estate, type: TICKED }, ...this.chooseEstate];
  }

  async addEstateList(): Promise<void> {
    if (this.chooseEstate.length === 0) return;
    await this.visit.once('add', async () => {
      // A guest who has just logged in finds here what she has kept before.
      const [, kept = []] = await to(readStoredEstates());
      // The order is the order of the list: ticks, then what was handed over, then what was kept.
      // If storing fails, the page stays open with its ticks.
      if (!(await storeEstates([...this.chooseEstate, ...this.localData, ...kept]))) return showFail('添加失败', 1);
      this.visit.close();
      return emit('updateLocalStorageEmitter');
    });
  }

  /**
   * Being listed goes before being ticked, so a listed estate never shows as open to choice.
   */
  private markOf(estate: NewEstate): number {
    if (holds(this.localData, estate)) return ALREADY_LISTED;
    return holds(this.chooseEstate, estate) ? TICKED : UNTICKED;
  }
}
