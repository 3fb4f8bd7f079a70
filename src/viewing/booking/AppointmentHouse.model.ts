/*
 * Holds the state of a viewing booking and sends it as one order. A tick goes through `toggle` and
 * `tick`, which asks ViewingTime whether the house fits the chosen time, and ends in `add`.
 * `submit` passes the login, then `checkAndBook` validates and `book` sends the order and, if
 * needed, the contact. The chosen houses are shared with ViewingTime, so houses and time have to
 * be changed in step. The agent hears of the booking in the chat once the order exists.
 */
import { when } from 'mobx';
import { isRecord } from '#/core/isRecord';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { isForRent, type ListedHouse, RENT, type RealHouse, type RentRoom, SALE } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import type { ListViewingOrder } from '#/core/records/viewing';
import type { RouteParams } from '#/core/routes';
import { eachOnce, rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { underOneNumber } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { announceBooking } from '#/im/consult';
import { showFail, showInfo, showModal } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { RoomService } from '#/services/api/RoomService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { ViewLogService } from '#/services/api/ViewLogService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { agentFields } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { validNumber } from '#/services/text/inputChecks';
import { openTimesText } from '#/ui/detail/booking/times';
import { isMobile, passes } from '#/ui/form/checks';
import { succeed } from '#/ui/form/submit';
import { type Time, ViewingTime } from './ViewingTime';

/**
 * Counts the house that the booking starts from, so beside it four more can be ticked.
 */
const MOST_HOUSES = 5;
const FIRST_LIST_AFTER_MS = 100;
const FIVE = { page: 1, itemsPerPage: 5 };
const PROMOTED_TAGS = ['特惠好房', '礼包房源', '必看好房'];

type Tab = 0 | 1;
type Times = Pick<ListViewingOrder, 'appointStartDate' | 'appointEndDate' | 'openDay' | 'openDayInterva'>;

/** A house of the order, with the tab in which it was ticked. The one that the booking starts from stays. */
interface Choice {
  tab: Tab;
  house: ListedHouse;
  /**
   * Missing on the house that the booking starts from. That is how `toggle` knows not to remove it
   * and `tickedIn` not to count it.
   */
  key?: string;
}

export class AppointmentHouseModel {
  readonly house?: RealHouse;
  readonly room?: RentRoom;
  readonly time: ViewingTime;
  readonly list: Loader<PagedRecords<ListedHouse>>;
  tab: Tab;
  chosen: Choice[];
  readonly agent: Loader<Agent>;
  customerMobile = nimStore.currentUserInfo.phone ?? '';

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['appointmentHouse'],
  ) {
    // Route parameters are checked at run time: anything but a record counts as no house, and
    // without a house the room is ignored too.
    const house: RealHouse | undefined = isRecord(params.appoinitmentHouse) ? params.appoinitmentHouse : undefined;
    this.house = house;
    this.room = house && isRecord(params.roomData) ? params.roomData : undefined;
    this.agent = new Loader(visit, () => AgentCustomerService.getAgentByGuid(params.agentGuid));
    // Passed as a function because `chosen` is replaced by a new array at every change; an array
    // handed over here would go stale.
    this.time = new ViewingTime(() => this.chosen.map((choice) => choice.house));
    this.tab = house ? 0 : 1;
    this.chosen = house ? [{ tab: 0, house }] : [];
    this.list = new Loader(visit, () => this.requestList(this.tab), { lazy: true, ages: 'slowly' });
    makeModel(this);
    visit.after(FIRST_LIST_AFTER_MS, this.list.reload);
    visit.onAppReturn(this.time.renew);
  }

  /** An order names the flat and not the room, so the agent reads that in the chat. */
  private get roomWish(): string | undefined {
    const { house, room } = this;
    return house && room && `我想看的是【${house.houseNo ?? ''}·${room.name ?? ''}】这间房`;
  }

  readonly cameWith = () => agentFields({ guid: this.params.agentGuid });

  get titles(): [string, string] {
    return [this.house ? '同小区房源' : 'vu好房', '近2月浏览'];
  }

  /** The log has a row for every view. */
  get houses(): ListedHouse[] {
    // The cut to five comes before the duplicates go, so the list can be shorter than five: views
    // of a, b, a give two rows.
    return eachOnce(rowsOf(this.list.value).slice(0, FIVE.itemsPerPage), guidOf);
  }

  isTicked(house: ListedHouse): boolean {
    return this.chosen.some((choice) => guidOf(choice.house) === guidOf(house));
  }

  tickedIn(tab: Tab): number {
    return this.chosen.filter((choice) => choice.key && choice.tab === tab).length;
  }

  chooseTab(tab: Tab): void {
    if (tab === this.tab) return;
    // The loader's request reads `this.tab` when it runs, so the tab has to be set before the
    // restart.
    this.tab = tab;
    this.list.restart();
  }

  /**
   * `position` goes into the key and nowhere else. Unticking matches by guid, so it works from the
   * other tab or after the list has changed its order. For the house without a key the filter
   * changes nothing.
   */
  toggle(house: ListedHouse, position: number): void {
    const { tab, chosen } = this;

    // Unticking comes first: a house that was sold after its tick must be able to leave the order.
    if (this.isTicked(house))
      this.chosen = chosen.filter((other) => !other.key || guidOf(other.house) !== guidOf(house));
    else if (house.status) showInfo('房源已成交，请选择其他房源');
    else if (chosen.length >= MOST_HOUSES) showInfo('最多只能预约5套哦~');
    else this.tick({ tab, house, key: `${guidOf(house)}${position}` });
  }

  typeMobile(typed: string): void {
    this.customerMobile = validNumber(typed.trim());
  }

  submit(): void {
    // Read before `afterLogin`, since by the time the callback runs she is logged in. A number
    // that she typed as a guest is kept; an empty one is filled from the account.
    const wasGuest = !isLoggedIn();
    afterLogin(() => {
      if (wasGuest && !this.customerMobile) this.typeMobile(nimStore.currentUserInfo.phone ?? '');
      // `checkAndBook` answers true once an order exists, which closes the action for good. False
      // leaves it open for another try.
      return this.visit.onceForGood('book', this.checkAndBook);
    });
  }

  /** A house that can be seen only at another time is left out, unless she agrees to move the viewing. */
  private tick(choice: Choice): void {
    const { house } = choice;
    // No result means that no time suits all the houses, and the house is refused. A time that
    // leaves the present choice alone adds it at once; any other has to be agreed to first.
    const time = this.time.timeWith(house);
    const openTimes = `“${house.title ?? ''}”可看房时间：${openTimesText(house)}`;
    if (!time) void showModal(`${openTimes}，与已选房源没有相同的看房时间，请分开预约。`, 1, '温馨提示');
    else if (!this.time.isMovedBy(time)) this.add(choice);
    else void this.visit.once('move', () => this.offerToMove(choice, time, openTimes));
  }

  private async offerToMove(choice: Choice, { day, slot }: Time, openTimes: string): Promise<void> {
    const when = `${day.day}${slot.label}`;
    const buttons = { cancelButton: '不约这套', confirmButton: `改到${when}` };
    const [isLeftOut] = await showModal(`${openTimes}。是否把看房时间改到${when}？`, 2, '温馨提示', buttons);
    // The screen may have been left while the question was open.
    if (isLeftOut || this.visit.ended) return;
    // The time moves first, so that the house joins the order when the time already suits it.
    this.time.choose(day, slot);
    this.add(choice);
  }

  private add(choice: Choice): void {
    // The sort is stable: tab 0 comes first, and within a tab the order of ticking stays. Ticking
    // d in tab 1 and then b in tab 0 gives own, b, d. A house that the booking starts from thus
    // stays first, which `book` relies on for its key.
    this.chosen = [...this.chosen, choice].sort((one, other) => one.tab - other.tab);
  }

  private async checkAndBook(): Promise<boolean> {
    if (!passes([isMobile(this.customerMobile)], 2)) return false;
    const times = this.time.takeFields();
    const hasHouses = this.chosen.length > 0;
    if (!hasHouses || !times) {
      // A missing house is reported before a missing time. For the time, the text depends on
      // whether any day can still be chosen.
      const missing = this.time.days.some(this.time.isOpen) ? '请选择看房时间哦!' : '近一周已无可看时间，请咨询经纪人';
      showInfo(hasHouses ? missing : '请选择预约房源哦!', 1.5);
      return false;
    }

    const [error, booked] = await to(withLoading('预约提交中···', this.book(times)));
    if (error) {
      showFail(error);
      return false;
    }
    announceBooking(booked.agent, booked.orderGuid, this.roomWish);
    if (booked.isPhoneKnown) succeed(this.visit, '发起预约成功!', 1.5);
    else showInfo('预约已提交，联系电话未能告知经纪人', 2, () => this.visit.close());
    // True even if the contact was not passed on: the order exists, and another try would create a
    // second one.
    return true;
  }

  /** Rejects with what the customer is to be told. */
  private async book(times: Times) {
    // The phone and the houses are read before the first await, so later changes on the screen do
    // not slip into an order on its way.
    const { customerMobile } = this;
    const chooseHouseVos = this.chosen.map(({ key, house }) => ({
      key,
      guid: guidOf(house),
      tradeType: tradeOf(house),
      houseNo: house.houseNo,
    }));
    // If the agent has not been loaded, he is asked for once more before the booking is given up.
    const agent = this.agent.value ?? (await this.agent.reload());
    if (!agent?.guid) throw { msg: '当前经纪人不存在' };

    const order = {
      orderType: 1,
      chooseHouseVos,
      agentGuid: agent.guid,
      agentName: agent.name,
      type: 0,
      ...times,
    };
    // The agent and the first house identify the booking. A retry after a lost answer reuses its
    // number, so the server gets DK1 twice and not DK1 and DK2; another first house gets a new
    // number.
    const { data: orderGuid } = await underOneNumber(['viewing', agent.guid, chooseHouseVos[0]?.guid], order, {
      newNumber,
      // The times that she has chosen last take the place of the first.
      send: (orderItemNo) => ViewLogService.addListOrder({ ...order, orderItemNo }),
    });
    // The account's own number needs no request. Another one is sent after the order, because the
    // contact refers to its guid.
    const isPhoneKnown =
      customerMobile === nimStore.currentUserInfo.phone || (await addContact(orderGuid, customerMobile));
    return { agent, orderGuid, isPhoneKnown };
  }

  private async requestList(tab: Tab) {
    const { house, params } = this;
    // The agent shows homes where he works.
    if (!house?.cityCode) await when(() => !this.agent.isPending);
    // The house's city wins, then the agent's, then the one she has chosen. The wait above is
    // needed for the second of these.
    const cityCode = house?.cityCode || this.agent.value?.cityCode || (await getChooseCityInfo()).city_code;
    // Beside a house to let she looks for others to let.
    const tradeType = house && tradeOf(house);
    if (tab === 1) return ViewLogService.getRealHouseViewlog({ ...FIVE, cityCode, tradeType });
    if (!house)
      return RealHouseService.listRealHouseV2({ ...FIVE, tradeType: SALE, sort: 0, cityCode, tags: PROMOTED_TAGS });
    const { page, itemsPerPage } = FIVE;
    return RealHouseService.getSameHouseByEstate(
      params.estateGuid,
      tradeType,
      0,
      999_999,
      page,
      itemsPerPage,
      house.guid,
    );
  }
}

/**
 * Rows of the view log carry the house in `houseGuid` and their own id in `guid`. Ticks,
 * duplicates and the order all go by this one, so the same house matches across both tabs.
 */
const guidOf = (house: RealHouse) => house.houseGuid || house.guid;

const tradeOf = (house: RealHouse) => (isForRent(house) ? RENT : SALE);

async function newNumber(): Promise<string> {
  const [error, number] = await to(TakeLookOrderService.getOrderItemNo());
  // An answer without a number is treated like a failure, so no order goes out without one.
  return number?.data || Promise.reject({ msg: error?.msg || '创建订单失败！' });
}

/**
 * Gives false instead of rejecting, so a contact that fails does not make an order that exists
 * look refused.
 */
async function addContact(realHouseOrderGuid: string | undefined, customerMobile: string): Promise<boolean> {
  const contact = { customerMobile, customerName: '客户自主添加', relation: '其他', realHouseOrderGuid };
  const [error] = await to(RoomService.addOrderCustomer(contact));
  if (error) log.warn('The contact of a booking was not added', error);
  return !error;
}
