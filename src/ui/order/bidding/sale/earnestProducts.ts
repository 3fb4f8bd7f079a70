import type { Located } from '#/core/records/city';
import type { OrderProduct } from '#/core/records/order';
import { rowsOf } from '#/core/rows';
import { RealHouseService } from '#/services/api/RealHouseService';

const EARNEST_MONEY_PRODUCT = 18;

/** The earnest money that an offer on this house takes. Where there is none, nobody could pay for an offer. */
export async function loadEarnestProducts(house: Located | Promise<Located>): Promise<{ data: OrderProduct[] }> {
  const query = { page: 1, productType: EARNEST_MONEY_PRODUCT, itemsPerPage: 10 };
  return { data: rowsOf((await RealHouseService.getOnlineOrderProduct(house, query)).data) };
}
