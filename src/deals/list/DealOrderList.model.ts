/*
 * Keeps the state of a deal list with tabs and kinds, and fetches its pages from one of two
 * services according to the kind. The request reads `tab` and `kind` when it is made, so both are
 * set before the paging restarts. The end of a page reveals what stands below the list and, for
 * online deals, starts the search for a served deal. The sign status is loaded at the start, on
 * return to the app and on refresh.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { jump } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { DealOrder } from '#/core/records/deal';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showSuccess } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { DealContractService } from '#/services/api/DealContractService';
import { offerRealNameCheck } from '#/services/realName';
import { type PageRequest, Paging } from '#/ui/paging';
import type { AnyDeal } from '../blocks/dealTexts';
import { loadRiskVideo } from '../riskVideo';

/** `contractType` names a list of the back office. */
type Kind = { title: string; contractType?: number };
export type Tab = { key: number; title: string; kinds: Kind[] };

/**
 * Tabs and kinds are compared by reference, so these objects themselves must be passed around, not
 * copies.
 */
const ONLINE: Kind = { title: '线上合同' };
const IN_SHOP: Kind = { title: '线下合同', contractType: 0 };
const DEPOSITS: Kind = { title: '在线下定', contractType: 1 };

/**
 * The key also goes to the server, as `type` for online deals and as `SearchType` for the others.
 */
const SALES: Tab = { key: 0, title: '二手买卖', kinds: [ONLINE, IN_SHOP, DEPOSITS] };
export const LEASES: Tab = { key: 1, title: '租约', kinds: [ONLINE, IN_SHOP] };
export const SHOP_ORDERS: Tab = { key: 2, title: '订单', kinds: [] };

const REAL_NAME_COMPLETE = 2;

export class DealOrderListModel {
  readonly tabs = [SALES, LEASES, SHOP_ORDERS];
  tab = SALES;
  kind = ONLINE;
  areKindsOpen = false;
  /** What stands under the list waits for the tab's first response. */
  isShowBottomView = false;
  isRealNamed = false;
  readonly paging: Paging<AnyDeal>;
  /** The latest listed deal whose company has service promises and a guide. */
  readonly servedDeal: Loader<DealOrder>;

  constructor(
    private readonly visit: ScreenVisit,
    { tradeType }: RouteParams['dealOrderList'] = {},
  ) {
    // Set before the first refresh, so that a visit opened for rent asks for leases at once.
    if (tradeType === RENT) this.tab = LEASES;
    this.paging = new Paging(visit, {
      request: (page) => this.requestPage(page),
      onPage: () => this.pageEnded(true),
      onFailure: () => this.pageEnded(false),
    });
    // Lazy because there are no deals to search until a page has come; `pageEnded` sets it going.
    this.servedDeal = new Loader(visit, () => this.findServedDeal(), { lazy: true });
    makeModel(this);
    visit.onBackKey(this.handelBack);
    visit.onAppReturn(this.loadSignStatus);
    visit.listen('refreshOrderList', () => this.tab !== SHOP_ORDERS && this.kind === ONLINE && this.paging.reload());
    this.paging.refresh();
    this.loadSignStatus();
  }

  changeTab(tab: Tab): void {
    if (tab === this.tab) {
      this.areKindsOpen = !this.areKindsOpen;
      return;
    }
    this.tab = tab;
    // Back to the kind that both lists share, since leases have no deposits.
    this.kind = ONLINE;
    this.isShowBottomView = false;
    if (tab === SHOP_ORDERS) this.paging.clear();
    else this.paging.restart();
  }

  chooseKind(kind: Kind): void {
    this.areKindsOpen = false;
    // Choosing the present kind just closes the menu, without a new request.
    if (kind === this.kind) return;
    this.kind = kind;
    this.paging.restart();
  }

  refresh(): void {
    this.loadSignStatus();
    this.paging.pullEmptied();
  }

  checkRealName(): void {
    const tell = () => showSuccess('您已实名', 1);
    // The message follows the check only if the status it brings completes the real name.
    if (this.isRealNamed) tell();
    else offerRealNameCheck(this.visit, ({ status }) => this.takeSignStatus(status) && tell());
  }

  /** Also above an agreement: under that may lie a link's landing page, which is no place to come back to. */
  handelBack(): boolean {
    jump('setting');
    return true;
  }

  private requestPage({ page, itemsPerPage }: PageRequest): Promise<{ data?: AnyDeal[] }> {
    const { contractType } = this.kind;
    // Tested against undefined because 0 is a valid contract type, that of 线下合同; a test for truth
    // would send it to the online service.
    if (contractType === undefined)
      return DealContractService.getDealOrderList({ page, itemsPerPage, type: this.tab.key });
    const request = DealContractService.getOfflineContractList({
      Mobile: nimStore.currentUserInfo.phone,
      SearchType: this.tab.key,
      PageSize: itemsPerPage,
      PageIndex: page,
      ContractType: contractType,
    });
    return withLoading('加载中...', request, { seconds: 999, visit: this.visit });
  }

  private pageEnded(hasCome: boolean): void {
    // A failed page reveals the bottom as well, but does not start a search.
    this.isShowBottomView = true;
    if (hasCome && this.kind === ONLINE) this.servedDeal.reload();
  }

  /** Her deals may lie in several cities, none of them the chosen one. */
  private async findServedDeal(): Promise<{ data?: DealOrder }> {
    const deals = this.paging.rows.map(({ cityCode, companyGuid }) => ({ cityCode, companyGuid }));
    // Keeps the first deal of each city: emei, leshan, leshan leaves places 0 and 1, and so two
    // film requests.
    const oneOfEachCity = deals.filter(
      ({ cityCode }, place) => place === deals.findIndex((deal) => deal.cityCode === cityCode),
    );
    const [[, count], films] = await Promise.all([
      to(DealContractService.getCompanyCount(deals)),
      Promise.all(oneOfEachCity.map(loadRiskVideo)),
    ]);
    // Promise.all keeps the order, so a film and its deal share a place. A count that is 0 or did
    // not arrive gives no deal.
    return { data: count?.data ? oneOfEachCity.find((_, place) => films[place]?.data?.switchRiskVideo) : undefined };
  }

  private async loadSignStatus(): Promise<void> {
    const [, reply] = await to(AgentCustomerService.loadSignStatus());
    this.takeSignStatus(reply?.data?.status);
  }

  private takeSignStatus(status: unknown): boolean {
    // Once true it stays true, whatever status comes later. The comparison is strict, so a string
    // '2' would not count.
    if (status === REAL_NAME_COMPLETE) this.isRealNamed = true;
    return this.isRealNamed;
  }
}
