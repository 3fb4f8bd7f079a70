import { RENT, type RealHouse } from '#/core/records/house';
import { wanToYuan } from '#/services/money';

const RENT_LEEWAY = 200;
const SALE_LEEWAY = 50_000;

/** The prices, in yuan, that count as "the same" as this house's. A house without a price has none. */
export function samePriceSpan(house: RealHouse, tradeType: number): { min: number; max: number } | undefined {
  const [price, leeway] =
    tradeType === RENT ? [Number(house.rentPrice), RENT_LEEWAY] : [wanToYuan(house.price ?? 0), SALE_LEEWAY];
  return price > 0 ? { min: price - leeway, max: price + leeway } : undefined;
}
