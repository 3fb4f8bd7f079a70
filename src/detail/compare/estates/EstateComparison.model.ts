/*
 * Keeps the list of estates to compare and the ticks on it, and opens the comparison of the ticked
 * ones. The store holds the estates, the loader fetches their current data, and the getters join
 * ticks and data by guid. Changes made by the picker or by another open list arrive as events and
 * lead to a reload.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ComparedEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo, showSuccess } from '#/platform/dialogs';
import {
  estatesIn,
  holds,
  loadProject,
  readStoredEstates,
  storeEstates,
  TICKED,
  UNTICKED,
  without,
} from './storedEstates';

/**
 * Comparing needs at least two, which canStart checks; this is the upper end.
 */
const MOST_TICKED = 5;

/** The estates that the customer keeps for comparing, of which they tick two to five. */
export class EstateComparisonModel {
  readonly estates: Loader<ComparedEstate[]>;
  /** In the order in which they were ticked. */
  private ticked: ComparedEstate[] = [];

  constructor(visit: ScreenVisit, { estateInfo }: RouteParams['estateComparison']) {
    // The estate whose page opened the list is kept from now on.
    const handedOver = to(keep(estatesIn([estateInfo])));
    // Every load waits for the handed-over estate to be stored, but storing happens just once. A
    // reload therefore cannot bring it back after a deletion.
    this.estates = new Loader(visit, () => handedOver.then(loadKept), { ages: 'slowly' });
    makeModel(this);
    visit.listen('updateLocalStorageEmitter', () => {
      this.ticked = [];
      this.estates.reload();
    });
    // The list that deleted has already taken the estate out itself, so it skips its own event.
    visit.listen('deleteComparedEstate', ({ list }) => list !== this && this.estates.reload());
  }

  get localData(): ComparedEstate[] {
    return (this.estates.value ?? []).map((estate) => ({
      ...estate,
      type: holds(this.ticked, estate) ? TICKED : UNTICKED,
    }));
  }

  /** As they are today, in the order of the ticks. */
  get chooseEstateList(): ComparedEstate[] {
    // A tick whose estate is no longer loaded drops out here, and so counts neither for the label
    // nor for the limits.
    return this.ticked.flatMap(({ guid }) => this.localData.find((estate) => estate.guid === guid) ?? []);
  }

  get canStart(): boolean {
    return this.chooseEstateList.length >= 2;
  }

  get startLabel(): string {
    const count = this.chooseEstateList.length;
    return count > 0 ? `开始对比(${count})` : '开始对比';
  }

  /**
   * A new tick goes to the end, which makes it the last in the comparison. Unticking is possible
   * even at the limit.
   */
  handleLeftIcon(estate: ComparedEstate): void {
    if (holds(this.ticked, estate)) this.ticked = without(this.ticked, estate);
    else if (this.chooseEstateList.length >= MOST_TICKED) showInfo(`最多可添加${MOST_TICKED}个楼盘进行对比`, 1);
    else this.ticked = [...this.ticked, estate];
  }

  async delete(estate: ComparedEstate): Promise<void> {
    const others = without(this.estates.value ?? [], estate);
    // The row disappears before the store has answered. If storing fails, the reload brings it
    // back, but without its tick.
    this.estates.set(others);
    this.ticked = without(this.ticked, estate);
    if (await storeEstates(others)) {
      showSuccess('删除成功', 1);
      emit('deleteComparedEstate', { list: this });
    } else {
      showFail('删除失败', 1);
      await this.estates.reload();
    }
  }

  start(): void {
    if (this.canStart) push('estateComparisonInfo', { chooseEstateList: this.chooseEstateList });
  }

  add(): void {
    push('addEstateList', { localData: this.localData });
  }
}

/**
 * Puts the estate in front of those already kept: c before abcdef ends up as cabdef, with c only
 * once. With nothing handed over, the store is left untouched.
 */
async function keep(estates: ComparedEstate[]): Promise<void> {
  if (estates.length > 0) await storeEstates([...estates, ...(await readStoredEstates())]);
}

/**
 * Fetches all estates at the same time, yet Promise.all keeps the stored order. Those that come
 * back empty are left out.
 */
async function loadKept() {
  const kept = await readStoredEstates();
  return { data: (await Promise.all(kept.map(loadProject))).flatMap((estate) => estate ?? []) };
}
