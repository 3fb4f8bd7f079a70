import { RENT, SALE } from '#/core/records/house';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import type { PageQuery } from '#/core/records/paging';
import { type PageData, rowsOf } from '#/core/rows';
import { RealHouseService } from './api/RealHouseService';

/** By trade, the codes of every status that an order can have. */
export const EVERY_STATUS = { [SALE]: [0, 1, 2, 3, 4, 5, 6, 7, 8], [RENT]: [0, 1, 2, 3, 4, 5, 6] };

/** Whose orders: those that she has placed, or those on her own homes; offers to buy, or leases. */
export interface OrderSide {
  isOwner: boolean;
  tradeType: number;
}

export function loadHouseOrders(
  { isOwner, tradeType }: OrderSide,
  query: PageQuery & { status?: readonly number[] },
): Promise<{ data?: PageData<OnlineHouseOrder> }> {
  if (tradeType === RENT) return RealHouseService.loadRentOnlineOrderPage({ ...query, isOwner: isOwner || undefined });
  return isOwner ? RealHouseService.onlineOrderHouseSeller(query) : RealHouseService.loadOnlineOrderPage(query);
}

/** An order as it stands now, which the open list may not know yet; nothing for one that is long past. */
export async function renewOrder(side: OrderSide, { guid }: OnlineHouseOrder): Promise<{ data?: OnlineHouseOrder }> {
  const { data } = await loadLatestOrders(side);
  return { data: rowsOf(data).find((order) => order.guid === guid) };
}

/**
 * Whether words are about an offer or a lease, of which they say no more than the title of its home. Of two homes with the
 * same title, only the let one is spoken of in words of renting.
 */
export async function tradeOfOrderNamed(words: string, isOwner: boolean): Promise<number> {
  const titleNamed = async (tradeType: typeof SALE | typeof RENT) => {
    const { data } = await loadLatestOrders({ isOwner, tradeType });
    return rowsOf(data).find(({ houseTitle }) => houseTitle && words.includes(houseTitle))?.houseTitle;
  };
  const [offered, leased] = await Promise.all([titleNamed(SALE), titleNamed(RENT)]);
  return leased && (!offered || /租|房东/.test(words.replace(leased, ''))) ? RENT : SALE;
}

function loadLatestOrders(side: OrderSide) {
  const status = EVERY_STATUS[side.tradeType === RENT ? RENT : SALE];
  return loadHouseOrders(side, { status, page: 1, itemsPerPage: 50 });
}
