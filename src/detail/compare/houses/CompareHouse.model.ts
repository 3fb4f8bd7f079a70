/*
 * Keeps the houses of one comparison, decides which rows to show and which values to mark, and
 * loads the details of the chosen guids. `guids` is what is wanted and `houses` what has been
 * loaded; a choice sent as `addCompareHouse` replaces the first and reloads, and `show` turns the
 * answers into the second. Deleting a house has to touch both, since an answer still under way is
 * checked against `guids` when it arrives.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ComparableHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { LinkedStrips } from '../LinkedStrips';
import { allAgree, type HouseRow, houseRows, isBest } from './houseRows';

export const maxDataLength = 4;

/** Up to four houses of one trade, side by side. */
export class CompareHouseModel {
  readonly strips = new LinkedStrips();
  readonly tradeType: number;
  houses: ComparableHouse[] = [];
  hidesSame = false;
  marksBest = true;
  private guids: string[];
  /** Outlives its house's stay: a later choice that brings the house back finds it pinned. */
  private pinnedGuid?: string;
  readonly answers: Loader<Awaited<ReturnType<typeof check>>[]>;

  constructor(
    private readonly visit: ScreenVisit,
    { tradeType, houseGuid }: RouteParams['compareHouse'],
  ) {
    // A missing, non-numeric or zero trade falls back to SALE.
    this.tradeType = Number(tradeType) || SALE;
    this.guids = houseGuid ? [houseGuid] : [];
    this.answers = new Loader(visit, () => this.requestHouses(), {
      ages: 'slowly',
      onValue: (answers) => this.show(answers),
      // Without houses the page itself says so.
      onFailure: (failure, isRepeated) => isRepeated || (this.houses.length > 0 && showFail(failure)),
    });
    makeModel(this);
    // `compare` is passed without its object though it uses `this`, so it has to be bound by now;
    // `makeModel` runs first.
    visit.listenOnTop('addCompareHouse', this.compare);
  }

  get pinned(): ComparableHouse | undefined {
    return this.pinnedGuid ? this.houses.find(({ guid }) => guid === this.pinnedGuid) : undefined;
  }

  get rows(): HouseRow[] {
    // Titles and other rows without a key can't be compared and stay, even if the houses show the
    // same text in them.
    return houseRows(this.tradeType).filter(({ key }) => !(this.hidesSame && key && allAgree(key, this.houses)));
  }

  get canAdd(): boolean {
    // False until a first load has brought a value, so nothing is added to a list that isn't known
    // yet.
    return this.answers.value !== undefined && this.houses.length < maxDataLength;
  }

  isMarked({ key }: HouseRow, house: ComparableHouse): boolean {
    return this.marksBest && !!key && isBest(key, house, this.houses);
  }

  canDelete(house: ComparableHouse): boolean {
    return this.houses.length > 1 && house !== this.pinned;
  }

  toggleOption(option: 'hidesSame' | 'marksBest'): void {
    this[option] = !this[option];
  }

  togglePin({ guid }: ComparableHouse): void {
    this.pinnedGuid = guid === this.pinnedGuid ? undefined : guid;
  }

  delete(house: ComparableHouse): void {
    if (!this.canDelete(house)) return;
    this.houses = this.houses.filter((other) => other !== house);
    this.drop(house.guid);
  }

  open({ guid }: ComparableHouse): void {
    push('houseDetail', { tradeType: this.tradeType, guid, ...companion() });
  }

  add(): void {
    push('compareHouseSelect', { houseGuids: this.guids, tradeType: this.tradeType, maxDataLength, ...companion() });
  }

  private compare(guids: string[]): void {
    this.strips.rewind();
    this.guids = guids;
    this.answers.reload();
  }

  private requestHouses() {
    // One failed request fails them all, and the houses shown before stay. A house off the market
    // is no failure but an answer without data.
    const answers = Promise.all(this.guids.map(check));
    return withLoading('加载中', answers, { visit: this.visit }).then((data) => ({ data }));
  }

  private show(answers: Awaited<ReturnType<typeof check>>[]): void {
    // A house that was deleted meanwhile stays deleted.
    const wanted = answers.filter(({ guid }) => this.guids.includes(guid));
    for (const { guid } of wanted.filter(({ house }) => !house)) {
      showInfo('已下架的房源不显示', 1);
      // `drop` replaces `guids`, but `wanted` was filtered before the loop and isn't affected.
      this.drop(guid);
    }
    this.houses = wanted.flatMap(({ house }) => house || []);
  }

  private drop(guid: string | undefined): void {
    this.guids = this.guids.filter((other) => other !== guid);
  }
}

async function check(guid: string) {
  return { guid, house: (await RealHouseService.checkHouseDetail(guid)).data };
}
