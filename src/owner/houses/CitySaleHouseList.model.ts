/*
 * Feeds a list page that shows an owner's homes, or the contracts of good houses, for one of five
 * services, with the buttons that suit each entry. The route's number fixes the service for the
 * life of the model, and the service decides which loader is the record behind loading and the
 * empty state. Buttons are pairs of text and handler, made from the state of the home and the
 * services of its city. Actions that change something lead back to a reload, which after leaving a
 * joint sale uses a different request.
 */
import { isKnown, Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push, returnTo } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT, SALE } from '#/core/records/house';
import type { GoodHouseContract, OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { companion } from '#/services/herAgents';
import { servicesOf } from '#/services/place';
import { userInfo } from '#/services/userInfo';
import { MANAGED_RENTAL } from '#/ui/house/houseTexts';
import {
  callGoodRoomAgent,
  canBeOnTop,
  cancelJointSale,
  isGoodRoom,
  offerUpgradeAgents,
  previewAgreement,
  startJointSale,
} from '#/ui/house/ownerActions';
import { LOADING } from '../dialogs';
import { loadServiceableHouses, ofTask } from '../ownHouses';
import { HouseServices, TOAST_MS } from './HouseServices';
import { reloadBehindToast } from './reloadBehindToast';

/**
 * The order is part of the route: type 1 is the first entry, type 4 is `top`. New services belong
 * at the end.
 */
const SERVICES = ['jointSale', 'report', 'goodHouse', 'top', 'agreements'] as const;
const TITLES = {
  jointSale: '联卖委托',
  report: '业主周报',
  goodHouse: 'vu好房',
  top: '房源置顶',
  agreements: '好房协议',
};
/**
 * A contract in another status gets no buttons.
 */
const LIVE_STATUSES: GoodHouseContract['Status'][] = ['签约中', '已签', '完结'];

export type CardAction = [text: string, run: () => unknown];

export class CitySaleHouseListModel {
  readonly service: (typeof SERVICES)[number];
  readonly services: HouseServices;
  readonly houses: Loader<OwnerHouse[]>;
  readonly contracts: Loader<GoodHouseContract[]>;
  /** For the bar of the empty state. */
  readonly recommendation: Loader<{ agentSimpleInfoVo?: Agent }>;
  /**
   * Picks the request behind `houses`. It stays set through later reloads until `load` clears it.
   */
  private asksJointSale = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['citySaleHouseList'],
  ) {
    // A missing type gives NaN and 0 gives index -1; both find nothing and fall back to the joint
    // sale, as does a number above 5.
    this.service = SERVICES[Number(params.type) - 1] ?? 'jointSale';
    // The callbacks read `this.houses` when they are called, so it does not matter that the loader
    // is assigned further down.
    this.services = new HouseServices(visit, {
      onUpgraded: () => this.afterUpgrade(),
      reload: () => this.houses.reload(),
    });
    // The flag is read at each request, not once here, so one loader can switch between the two
    // sources.
    this.houses = new Loader(visit, () => (this.asksJointSale ? this.requestJointSale() : this.requestHouses()), {
      lazy: true,
      ages: 'slowly',
    });
    this.contracts = new Loader(visit, requestContracts, { lazy: true });
    this.recommendation = new Loader(visit, () =>
      RealHouseService.getHomeRecommedHouse({
        page: 1,
        itemsPerPage: 10,
        tradeType: SALE,
        cityCode: Constants.DEFAULT_CITY_CODE,
      }),
    );
    makeModel(this);
    // On the pages above, she signs agreements and buys places at the top.
    visit.onFront(this.record.reload);
    this.load();
  }

  get title(): string {
    return this.service === 'jointSale' && this.params.isOwner ? '全城联卖' : TITLES[this.service];
  }

  get isEmpty(): boolean {
    // An empty list counts only once the record is known, so the empty state does not show during
    // the first load.
    return isKnown(this.record) && !this.record.value?.length;
  }

  load(): Promise<unknown> {
    this.asksJointSale = false;
    return reloadBehindToast(this.visit, this.record);
  }

  /**
   * Depends on `service`, which must be set before the constructor uses this.
   */
  private get record(): Loader<unknown[]> {
    return this.service === 'agreements' ? this.contracts : this.houses;
  }

  /**
   * An empty list means no buttons. The card is built when a button is pressed, not while the list
   * is drawn.
   */
  houseActions(house: OwnerHouse): CardAction[] {
    const houseGuid = house.guid;
    const card = () => this.services.cardOf(house);
    const offered = servicesOf(house);
    switch (this.service) {
      case 'report':
        return [['查看周报', () => push('dynamicHouse', { houseGuid })]];
      case 'top':
        // A home already at the top gets the management button, without being asked whether it
        // could go there.
        if (house.houseTop) return [['置顶管理', () => push('dynamicHouse', { houseGuid, type: 1 })]];
        return canBeOnTop(house) ? [['立即置顶', () => push('houseSetToTop', { house })]] : [];
      case 'goodHouse':
        if (isGoodRoom(house)) return [this.guarded('联系经纪人', () => callGoodRoomAgent(card(), 5))];
        return offered.goodRoomSwitch ? [this.guarded('升级vu好房', () => offerUpgradeAgents(card()))] : [];
      default: {
        // Leaving and viewing the agreement are independent, so a home may show both. The offer to
        // start needs a home that is not in a joint sale and a city that has the service; with
        // none of these the list stays empty.
        const actions: CardAction[] = [];
        if (house.cancelUnitedSell) actions.push(['取消联卖', () => this.leaveJointSale(house)]);
        if (house.unitedSell) actions.push(this.guarded('查看协议', () => previewAgreement(card())));
        else if (offered.unitedSell) {
          const start = () => startJointSale(card(), { alertTitle: '温馨提醒', tellsOfAgents: true });
          actions.push(this.guarded('委托联卖', start));
        }
        return actions;
      }
    }
  }

  contractActions(contract: GoodHouseContract): CardAction[] {
    // A contract with an address for signing opens it at once; without one, the address of the
    // agreement has to be requested first.
    const { Status, SignUrl: url, ContractType: title } = contract;
    if (!LIVE_STATUSES.includes(Status)) return [];
    return [
      url
        ? ['立即签约', () => push('onlineSign', { title, url })]
        : this.guarded('查看委托', () => this.openContract(contract)),
      this.guarded('查看房源', () => this.openHouseOf(contract)),
    ];
  }

  /** One action that waits for the server at a time. */
  private guarded(text: string, run: () => Promise<void>): CardAction {
    // The key is shared by all guarded buttons, so a running action on one home also holds back
    // those on the others.
    return [text, () => this.visit.once('service', run)];
  }

  /** Whatever is promoted here is for sale; a rented house has its weekly report alone. */
  private async requestHouses(): Promise<{ data: OwnerHouse[] }> {
    const { data } = await loadServiceableHouses(this.params);
    return { data: this.service === 'report' ? data : data.filter(({ tradeType }) => tradeType !== RENT) };
  }

  private leaveJointSale(house: OwnerHouse): Promise<void> {
    // The card's own reload is replaced, so that the list after leaving comes from the joint sale
    // request.
    const card = { ...this.services.cardOf(house), reload: this.reloadJointSale };
    // The key carries the home's guid: leaving with one home does not hold back another, nor the
    // guarded buttons.
    return this.visit.once(`cancel ${house.guid}`, () => cancelJointSale(card));
  }

  private async reloadJointSale(): Promise<void> {
    // Must be set before the reload, whose request reads it.
    this.asksJointSale = true;
    await this.houses.reload();
  }

  private async requestJointSale() {
    // The city is asked for at each request, so the list follows a changed choice.
    const query = { page: 1, itemPage: -1, cityCode: (await getChooseCityInfo()).city_code };
    const { data } = await (this.params.isOwner
      ? OwnerService.getCitySellHouseList({ ...query, tradeType: SALE, status: 0 })
      : OwnerService.getCitySignHouseList(query));
    return { data: ofTask(this.params, rowsOf(data)) };
  }

  private async afterUpgrade(): Promise<void> {
    // Gives the toast its time before a page changes or the list reloads. The list is loaded even
    // when the allowance page has been returned to.
    await this.visit.pause(TOAST_MS);
    if (userInfo.takeAppExtention('isEnterWelfareAllowanceForGoodHouse') && this.visit.isFront)
      returnTo('welfareAllowance');
    await this.load();
  }

  private async openContract({ ContractId: contractId, ContractType: title }: GoodHouseContract): Promise<void> {
    const request = OwnerService.getContractUrl({ contractId });
    const [failure, reply] = await to(withLoading(LOADING, request, { seconds: 9, visit: this.visit }));
    // The owner may have left during the wait; then neither a page nor a message should appear
    // over the screen in front.
    if (!this.visit.isFront) return;
    if (reply?.data) push('myWebView', { title, url: reply.data });
    else showFail(failure?.msg || '协议已过期');
  }

  private async openHouseOf({ RelationId, ContractType }: GoodHouseContract): Promise<void> {
    const request = RealHouseService.getHouseGuidById(RelationId);
    const [failure, reply] = await to(withLoading('加载中...', request, { seconds: 9, visit: this.visit }));
    if (!this.visit.isFront) return;
    if (reply?.data)
      push('houseDetail', {
        guid: reply.data,
        tradeType: ContractType === MANAGED_RENTAL ? RENT : SALE,
        ...companion(),
      });
    else showFail(failure ?? '未查询到该房源！');
  }
}

/**
 * Wraps the rows in the `data` shape that the requests for homes return as well.
 */
async function requestContracts() {
  return { data: rowsOf((await OwnerService.getGoodHouseContracts({})).data) };
}
