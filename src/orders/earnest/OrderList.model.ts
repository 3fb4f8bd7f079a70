/*
 * Holds the chosen tab, the pages of orders and whether the voucher shows. The tab steers the
 * paging: a change sets it first and then restarts, and the page request reads it afresh. The
 * button of an order either shows the voucher or pays, and a payment starts the list over.
 * Questions to the agent go by chat or phone, and a daily mark decides what the chat opens with.
 */
import { makeModel } from '#/core/model';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { ShopOrder } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { homeOn } from '#/im/houseMsgCard';
import { showSheetOptions } from '#/platform/dialogs';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { callPhone } from '#/services/phone';
import { Paging } from '#/ui/paging';
import { STATUS } from '../orderStatus';
import { cardOf, payOrder } from './earnestOrder';

export const ORDER_TABS = [
  { title: '全部', status: '' },
  { title: '待支付', status: '0' },
  { title: '待使用', status: '1' },
  { title: '已使用', status: '2' },
  { title: '已取消', status: '4' },
] as const;

type Tab = (typeof ORDER_TABS)[number];

export class OrderListModel {
  tab: Tab;
  showsVoucher = false;
  readonly paging: Paging<ShopOrder>;

  constructor(
    private readonly visit: ScreenVisit,
    { status }: RouteParams['orderList'],
  ) {
    // A status of 4 is compared as '4', the form the tabs hold. A missing one becomes 'undefined',
    // matches no tab and falls back to the first.
    this.tab = ORDER_TABS.find((tab) => tab.status === String(status)) ?? ORDER_TABS[0];
    this.paging = new Paging(visit, {
      request: (page) => OnlineOrderService.loadOrderList({ orderCategory: 1, ...page, status: this.tab.status }),
      itemsPerPage: 5,
    });
    makeModel(this);
    visit.listen('refreshOrderList', this.paging.reload);
    // An unpaid order lapses.
    visit.onAppReturn(this.paging.reload);
    this.paging.refresh();
  }

  selectTab(tab: Tab): Promise<void> {
    this.tab = tab;
    return this.paging.restart();
  }

  /** The button that the order's status offers. */
  async act(order: ShopOrder): Promise<void> {
    if (order.statusCode === STATUS.toUse) this.showsVoucher = true;
    else await payOrder(this.visit, order, this.paging.restart);
  }

  closeVoucher(): void {
    this.showsVoucher = false;
  }

  contactAgent(order: ShopOrder): Promise<void> {
    return this.visit.once('contact', async () => {
      const way = await showSheetOptions('请选择方式', ['在线问', '电话咨询']);
      if (way === 0) await askOnline(order);
      if (way === 1) await callPhone(order.agentSimpleInfoVo?.mobile ?? '');
    });
  }
}

/** Card and question go out once a day for each order; the chat opens every time. */
async function askOnline(order: ShopOrder): Promise<void> {
  const agent = order.agentSimpleInfoVo;
  // Leaves before the mark is set, so the day's card and question are not used up without an agent
  // to receive them.
  if (!agent?.guid) return;
  const mark = marks.tip(order.guid ?? '');
  const wish = order.statusCode === STATUS.toUse ? '我购买了' : '我想了解';
  const question = `你好，${wish}【${order.estateName ?? ''}】线上订房优惠券，请尽快联系我`;
  // Must be read before `markDone`, or the day's first question would already count as sent.
  const isNews = await isDue(mark);
  const card = cardOf(order);
  consult(agent, isNews ? { card, question } : { chat: { houseInfo: { guid: homeOn(card) } } });
  markDone(mark);
}
