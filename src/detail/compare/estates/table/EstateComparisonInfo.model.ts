/*
 * Holds the state of the estate comparison: the columns, the pinned one, the switch that hides
 * equal rows, and the section menu. The constructor takes the estates from the route, requests
 * their details and shows the rows after a fixed wait, whether or not the replies are in. Each
 * reply is merged into `data` by guid, and `rows` is derived from that. Taps first go through
 * `closeFilterModal`, so an open menu swallows them. Scrolling sets the current section, except
 * for a short while after a jump.
 */
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { getWindow } from '#/platform/device';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { companion } from '#/services/herAgents';
import { LinkedStrips } from '../../LinkedStrips';
import { estatesIn, loadProject, RESIDENTIAL, without } from '../storedEstates';
import { columnWidthIn, type EstateRow, estateRows, sectionTop, TITLE_HEIGHT } from './estateRows';
import { checkSameValues, type DetailedEstate, SECTIONS } from './parameters';

export const JUMP_MS = 500;
const WAIT_MS = 2000;

/** Two to five estates, parameter by parameter. */
export class EstateComparisonInfoModel {
  readonly strips = new LinkedStrips();
  readonly columnWidth = columnWidthIn(getWindow());
  /** In the order of the columns. A pinned estate is the first. */
  data: DetailedEstate[];
  isFinish = false;
  isHideSame = false;
  isShowFilterModal = false;
  /** The index of the current section. */
  chooseTab = 0;
  /** From a removal until the next pin the labels scroll with the values. */
  labelsScroll = false;
  /** The column that the pinned estate came from. */
  private fxiedIndex?: number;
  /**
   * By parameter key, whether the estates agree on it. Computed in `finish`, and again in `merge`
   * when a reply comes later than that.
   */
  private repetitionKey: Record<string, boolean> = {};
  private endJump?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    { chooseEstateList }: RouteParams['estateComparisonInfo'],
  ) {
    // Has to come before `loadData`, which goes through `data` at once.
    this.data = estatesIn(chooseEstateList);
    makeModel(this);
    this.loadData();
    visit.onLateReturn(this.loadDetails);
  }

  /**
   * Tested against undefined because 0 is a real origin: the first column can be pinned where it
   * stands.
   */
  get pinned(): DetailedEstate | undefined {
    return this.fxiedIndex === undefined ? undefined : this.data[0];
  }

  get rows(): EstateRow[] {
    return this.isFinish ? estateRows(this.data, this.isHideSame ? this.repetitionKey : {}, this.columnWidth) : [];
  }

  enterDetail({ guid, cityCode }: DetailedEstate): void {
    if (!this.closeFilterModal()) push('newEstateDetail', { estateGuid: guid, cityCode, ...companion() });
  }

  toggleHideSame(): void {
    if (!this.closeFilterModal() && this.isFinish) this.isHideSame = !this.isHideSame;
  }

  /** While an estate is pinned, every pin button unpins it. */
  handleDingBtn(estate: DetailedEstate): void {
    // With columns a b c, pinning c gives c a b and keeps 2 as its origin. The next press, on
    // whichever column, takes c out and puts it back at 2.
    if (this.closeFilterModal()) return;
    const moved = this.pinned ?? estate;
    const columns = without(this.data, moved);
    columns.splice(this.fxiedIndex ?? 0, 0, moved);
    // Must run before `data` is replaced: both `pinned` and `indexOf` need the old order here.
    this.fxiedIndex = this.pinned ? undefined : this.data.indexOf(estate);
    this.data = columns;
    this.labelsScroll = false;
  }

  remove(estate: DetailedEstate): void {
    if (this.closeFilterModal()) return;
    if (this.data.length <= 2) return void showInfo('至少对比两个楼盘', 1);
    this.data = without(this.data, estate);
    // With a column gone the remembered origin may no longer fit, so the pin is dropped and the
    // order stays as it is.
    this.fxiedIndex = undefined;
    this.labelsScroll = true;
  }

  updateFilter(): void {
    this.isShowFilterModal = !this.isShowFilterModal;
  }

  /** Tells whether the menu was open: a tap that closes it does nothing else. */
  closeFilterModal(): boolean {
    const wasOpen = this.isShowFilterModal;
    this.isShowFilterModal = false;
    return wasOpen;
  }

  /** Gives the offset to scroll to, unless the section is the current one. The heading takes its title's place. */
  handleFilterItem(section: number): number | undefined {
    this.isShowFilterModal = false;
    if (section === this.chooseTab) return undefined;
    this.chooseTab = section;
    // Cancels the timer of an earlier jump, which would otherwise release the heading in the
    // middle of this one.
    this.endJump?.();
    // The glide lasts 500 ms; the extra 200 let its last scroll events pass before `followScroll`
    // takes over again.
    this.endJump = this.visit.after(JUMP_MS + 200, () => {
      this.endJump = undefined;
    });
    // With no house types, section 1 begins at 76 + 42 = 118, and the jump goes to 158, just past
    // its title.
    return section === 0 ? 0 : sectionTop(this.rows, section) + TITLE_HEIGHT;
  }

  /** The last section may be too short to reach the top, so the end of the table counts as reaching it. */
  followScroll(y: number, isAtEnd: boolean): void {
    if (this.endJump) return;
    const begun = SECTIONS.filter((_, section) => section > 0 && sectionTop(this.rows, section) <= y);
    // The count of begun sections is the current index, as the first is left out of it. `y > 0`
    // keeps a table too short to scroll on its first section.
    this.chooseTab = isAtEnd && y > 0 ? SECTIONS.length - 1 : begun.length;
  }

  private async loadData(): Promise<void> {
    const { visit } = this;
    this.loadDetails();
    await withLoading('加载中', new Promise<void>((done) => visit.after(WAIT_MS, done)), { visit });
    this.finish();
  }

  /**
   * Four independent requests per estate, so a failed one leaves the others' details in place.
   */
  private loadDetails(): void {
    for (const estate of this.data) {
      this.take(estate, () => loadProject(estate));
      for (const load of [loadHouseTypeOrOrder, loadModalInfo, loadEstateInfo])
        this.take(estate, () => load(estate.guid));
    }
  }

  private async take(estate: DetailedEstate, load: () => Promise<DetailedEstate | undefined>): Promise<void> {
    const [error, loaded] = await to(load());
    // A reply that comes after the visit has ended is dropped.
    if (this.visit.ended) return;
    // `loadProject` gives undefined for a project that is gone; merging `{}` then keeps the record
    // from the route.
    if (!error) return this.merge(estate.guid, loaded ?? {});
    log.info('Details of a compared estate could not be loaded', error);
    this.visit.onSecondChance(() => this.take(estate, load));
  }

  /**
   * Matches by guid, since columns may have moved while the request ran. The reply for a removed
   * estate matches nothing.
   */
  private merge(guid: string | undefined, details: DetailedEstate): void {
    this.data = this.data.map((estate) => (estate.guid === guid ? { ...estate, ...details } : estate));
    if (this.isFinish) this.repetitionKey = checkSameValues(this.data);
  }

  private finish(): void {
    this.repetitionKey = checkSameValues(this.data);
    this.isFinish = true;
  }
}

async function loadHouseTypeOrOrder(estateGuid?: string): Promise<DetailedEstate> {
  const { data } = await NewEstateService.getHouseType({ estateGuid, propertyType: RESIDENTIAL, room: '' });
  return { houseTypes: rowsOf(data?.realHouseEstateHouseType) };
}

async function loadModalInfo(estateGuid?: string): Promise<DetailedEstate> {
  const { data } = await NewEstateService.getModel({ estateGuid });
  // Leaves out buildings whose house count is zero, empty or not a number.
  return { building: rowsOf(data).filter(({ totalHouse }) => Number(totalHouse)) };
}

async function loadEstateInfo(estateGuid?: string): Promise<DetailedEstate> {
  const { data } = await NewEstateService.getEstateFormInfo({ estateGuid, propertyType: RESIDENTIAL });
  // All three keys are set even where the reply lacks a part. `detail` in the parameters looks for
  // the key, and so tells an empty answer from one still to come.
  return {
    info: data?.realHouseEstateVo,
    property: data?.realHouseEstateMgtVo,
    sellInfo: data?.realHouseEstateSellInfoVo,
  };
}
