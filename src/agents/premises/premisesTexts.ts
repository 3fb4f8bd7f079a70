import { RENT, type RealHouse } from '#/core/records/house';
import { chosen, joined, labelled } from '#/ui/row/wording';

/** The price by the trade of the list or page, whatever the listing says of itself. Any trade but rent is a sale. */
export function askingPrice({ price, rentPrice }: RealHouse, tradeType: number | undefined) {
  return tradeType === RENT ? { amount: rentPrice, unit: ' 元/月' } : { amount: price, unit: '万' };
}

export function detailLine({ decorateDesc, openRoom, depth }: RealHouse): string {
  return joined('  ', chosen(decorateDesc), labelled('开间', openRoom), labelled('进深', depth));
}

/** Lists of shops and offices may hold homes too. A listing without a type is no home. */
export function isDwelling({ propertyTypeCode }: RealHouse): boolean {
  return propertyTypeCode != null && propertyTypeCode < 8;
}
