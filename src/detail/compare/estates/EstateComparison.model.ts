import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { ComparedEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { estatesIn, holds, readStoredEstates, storeEstates, TICKED, UNTICKED, without } from './storedEstates';

const MOST_TICKED = 5;

/** The estates that the customer keeps for comparing, of which they tick two to five. */
export class EstateComparisonModel {
  isLoaded = false;
  /** In the order in which they were ticked. */
  chooseEstateList: ComparedEstate[] = [];
  private entries: ComparedEstate[] = [];
  /** The estate whose page opened the list, until it is deleted. It reaches the store only with the next write. */
  private handedOver: ComparedEstate[];

  constructor(
    private readonly visit: ScreenVisit,
    { estateInfo }: RouteParams['estateComparison'],
  ) {
    this.handedOver = estatesIn([estateInfo]);
    makeModel(this);
    visit.listen('updateLocalStorageEmitter', this.loadLocalStorage);
    visit.listen('deleteComparedEstate', ({ estate, list }) => {
      this.handedOver = without(this.handedOver, estate);
      if (list !== this) this.loadLocalStorage();
    });
    this.loadLocalStorage();
  }

  get localData(): ComparedEstate[] {
    return this.entries.map((estate) => ({
      ...estate,
      type: holds(this.chooseEstateList, estate) ? TICKED : UNTICKED,
    }));
  }

  get canStart(): boolean {
    return this.chooseEstateList.length >= 2;
  }

  get startLabel(): string {
    const count = this.chooseEstateList.length;
    return count > 0 ? `开始对比(${count})` : '开始对比';
  }

  handleLeftIcon(estate: ComparedEstate): void {
    const ticked = this.chooseEstateList;
    if (holds(ticked, estate)) this.chooseEstateList = without(ticked, estate);
    else if (ticked.length >= MOST_TICKED) showInfo(`最多可添加${MOST_TICKED}个楼盘进行对比`, 1);
    else this.chooseEstateList = [...ticked, { ...estate, type: TICKED }];
  }

  async delete(estate: ComparedEstate): Promise<void> {
    this.entries = without(this.entries, estate);
    this.chooseEstateList = without(this.chooseEstateList, estate);
    if (await storeEstates(this.localData)) {
      showSuccess('删除成功', 1);
      emit('deleteComparedEstate', { estate, list: this });
    } else {
      showFail('删除失败', 1);
      await this.loadLocalStorage();
    }
  }

  start(): void {
    if (this.canStart) push('estateComparisonInfo', { chooseEstateList: this.chooseEstateList });
  }

  add(): void {
    push('addEstateList', { localData: this.localData });
  }

  private async loadLocalStorage(): Promise<void> {
    const answer = await this.visit.latest('list', to(readStoredEstates()));
    if (!answer) return;
    const [error, stored] = answer;
    runInAction(() => {
      this.isLoaded = true;
      if (!stored) return log.info('The comparison list could not be read', error);
      this.entries = [...this.handedOver, ...stored.filter((estate) => !holds(this.handedOver, estate))];
      this.chooseEstateList = [];
    });
  }
}
