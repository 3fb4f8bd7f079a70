/*
 * Holds the state of a screen that shows one promise article at a time under a bar of titles. The
 * guid of the article is the centre: the chosen promise and the page address are derived from it,
 * and changing it starts a new wait and moves the bar. The groups load separately from the
 * article, so an address can exist before any title is known. The view must call pageLoaded when
 * the page is there, which ends the loading message.
 */
import { fillPath } from '#/core/http/address';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ServicePromise, ServicePromiseGroup } from '#/core/records/deal';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { withLoading } from '#/core/withLoading';
import { removeLoading, showLoading } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { allPromises } from './allPromises';

/**
 * The view gives each tab this width, and the scroll offsets below rely on it.
 */
export const TITLE_WIDTH = 110;

export class MyDealModel {
  articleGuid: string;
  readonly groups: Loader<ServicePromiseGroup[]>;
  /**
   * Ends the current loading message. It is kept after use, so it has to bear a second call.
   */
  private endWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    { articleGuid = '', cityCode = Constants.DEFAULT_CITY_CODE }: RouteParams['myDeal'],
    private readonly scrollBar: (offset: number) => void,
  ) {
    this.articleGuid = articleGuid;
    this.groups = new Loader(visit, () =>
      withLoading('加载中...', DealContractService.getAllPromise({ cityCode }), { visit }),
    );
    makeModel(this);
    this.waitForPage();
    // The bar can scroll only once it has been drawn and filled, hence the delay.
    visit.after(1000, this.scrollToChosen);
  }

  get promises(): ServicePromise[] {
    return allPromises(this.groups.value);
  }

  get chosen(): ServicePromise | undefined {
    return this.promises.find(({ guid }) => guid === this.articleGuid);
  }

  /** A page or a scanned code may name the article; one that would lead out of its folder has no address. */
  get pageAddress(): string | undefined {
    try {
      // fillPath throws for a guid that would lead out of the folder. The view then shows no web
      // page.
      return HttpConfig.BASEURL + fillPath('/article/web/article/detail/promise/{guid}', { guid: this.articleGuid });
    } catch {
      return undefined;
    }
  }

  changeNav({ guid = '' }: ServicePromise): void {
    // A second tap on the current tab would start a wait although the address, and so the page,
    // stays the same.
    if (guid === this.articleGuid) return;
    this.articleGuid = guid;
    this.waitForPage();
    this.scrollToChosen();
  }

  pageLoaded(): void {
    this.endWaiting?.();
  }

  private waitForPage(): void {
    // Ends the wait for the former article first, or its message would be left behind when
    // endWaiting is overwritten. Without an address nothing will load, so no message may begin.
    this.pageLoaded();
    if (!this.pageAddress) return;
    const toast = showLoading('加载中');
    this.endWaiting = this.visit.onEnd(() => removeLoading(toast));
  }

  private scrollToChosen(): void {
    // Until the groups arrive, or if none of them holds this guid, the bar stays where it is.
    if (!this.chosen) return;
    const index = this.promises.indexOf(this.chosen);
    const isLast = index === this.promises.length - 1;
    // The first three titles need no scrolling. Index 5 of 10 scrolls to 110 × 4 = 440, which
    // leaves one title in view before it; the last, index 9, asks for 110 × 10 = 1100.
    this.scrollBar(index < 3 ? 0 : TITLE_WIDTH * (isLast ? index + 1 : index - 1));
  }
}
