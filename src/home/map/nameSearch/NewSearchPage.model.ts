/*
 * Finds estates or projects by name for the map and remembers the ones picked. The route's type
 * selects a Kind, which settles the storage key, the page size, the service to ask and the figure
 * of a row. Typing restarts the paging, which asks with the text of that moment; a pick is stored,
 * sent to the map as an event, and closes the page.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { RouteParams } from '#/core/routes';
import type { PageData } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { getPersonalItem, setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { EstateService } from '#/services/api/EstateService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { type PageRequest, Paging } from '#/ui/paging';
import { labelled } from '#/ui/row/wording';
import { newestFirst, readEntries } from '../../search/history';
import { findProjects, projectPrice } from '../../search/projects';
import type { FoundEstate } from '../tabs';

interface Kind {
  /** The map's tab, counted from 1. */
  type: number;
  historyKey: (typeof Constants.MAP_HISTORIES)[number];
  isNewHomes?: boolean;
  /** What stands at the right end of a row. */
  figure(estate: FoundEstate): string;
}

/**
 * Taken by position, so the order of the constant decides which tab uses which key.
 */
const [SALE_HISTORY, RENT_HISTORY, PROJECT_HISTORY] = Constants.MAP_HISTORIES;

const KINDS: [Kind, ...Kind[]] = [
  { type: 1, historyKey: SALE_HISTORY, figure: ({ saleCount }) => labelled('在售', saleCount, '套') },
  { type: 2, historyKey: RENT_HISTORY, figure: ({ rentCount }) => labelled('在租', rentCount, '套') },
  {
    type: 3,
    historyKey: PROJECT_HISTORY,
    isNewHomes: true,
    figure: projectPrice,
  },
];

export class NewSearchPageModel {
  estateName = '';
  /** Missing until it has been read. */
  history?: FoundEstate[];
  readonly kind: Kind;
  readonly results: Paging<FoundEstate>;
  /**
   * Asked for once as the page opens; each request awaits this same answer, so the city stays the
   * same for the whole visit.
   */
  private readonly location = getChooseCityInfo();

  constructor(
    private readonly visit: ScreenVisit,
    { type }: RouteParams['newSearchPage'],
  ) {
    // A type may come as text: '3' becomes 3. A missing one becomes NaN, matches nothing and gives
    // the first kind.
    this.kind = KINDS.find((kind) => kind.type === Number(type)) ?? KINDS[0];
    this.results = new Paging(visit, {
      // A space at the end stays in the field, so that a further word can be typed, but is not
      // sent: ' 花园 ' is kept as '花园 ' and asked for as '花园'.
      request: (page) => withLoading('加载中...', this.ask(this.estateName.trimEnd(), page), { seconds: 999, visit }),
      itemsPerPage: this.kind.isNewHomes ? 10 : 15,
    });
    makeModel(this);
    this.readHistory();
  }

  type(text: string): void {
    // Set before the restart, since the request reads it. Text of spaces alone becomes empty and
    // clears the results instead of asking.
    this.estateName = text.trimStart();
    if (this.estateName) this.results.restart();
    else this.results.clear();
  }

  pick(estate: FoundEstate): void {
    // After the first pick the page is no longer in front, so a quick second tap changes nothing.
    if (!this.visit.isFront) return;
    setPersonalItem(this.kind.historyKey, newestFirst(estate, this.history ?? [], 'guid'));
    emit('refreshMapEmit', estate);
    this.visit.close();
  }

  clearHistory(): void {
    this.history = [];
    setPersonalItem(this.kind.historyKey, []);
  }

  private async readHistory(): Promise<void> {
    const [error, stored] = await to(getPersonalItem(this.kind.historyKey));
    if (error) log.info('The history of the map could not be read', error);
    // The history is set after a failed read too; `stored` is then undefined.
    runInAction(() => {
      this.history = readEntries<FoundEstate>(stored);
    });
  }

  private async ask(name: string, page: PageRequest): Promise<{ data?: PageData<FoundEstate> }> {
    const { city_code: cityCode } = await this.location;
    const { isNewHomes, type } = this.kind;
    if (!isNewHomes) return EstateService.listEstateByName({ estateName: name, ...page, cityCode, tradeType: type });
    return findProjects(name, page, cityCode);
  }
}
