import { RENT } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { ViewingStop } from '#/core/records/viewing';
import { rowsOf } from '#/core/rows';
import { getUnitPriceByArea, yuanToWan } from '#/services/money';

/** A stop as the shared rows take it: named by its house, a sale price in 万, a rent as `rentPrice`. */
export function viewingRow<Stop extends ViewingStop>(stop: Stop): Stop {
  const { price, rentPrice, unitPrice } = stop;
  const buildingArea = stop.square || stop.buildingArea;
  const row = { ...stop, guid: stop.houseGuid || stop.guid, buildingArea, square: undefined };
  if (stop.tradeType === RENT) return { ...row, price: undefined, rentPrice: rentPrice || price };
  if (!price || yuanToWan(price) < 1) return row;
  return { ...row, price: yuanToWan(price), unitPrice: unitPrice || getUnitPriceByArea(price, buildingArea) };
}

/** The same for the rows of new-home projects, which read `tags` and no `tag`. */
export function projectRow(stop: ViewingStop): NewEstate {
  return { ...viewingRow(stop), tag: undefined };
}

/** The houses of an order or, when it has none, its projects. */
export function stopsOf(order: { houseVos?: ViewingStop[]; estateVos?: ViewingStop[] }): ViewingStop[] {
  return order.houseVos?.length ? rowsOf(order.houseVos) : rowsOf(order.estateVos);
}

/** How the server wants the viewed stops named: each guid followed by a comma. */
export function itemGuidText(guids: readonly (string | undefined)[]): string {
  return guids.map((guid) => `${guid},`).join('');
}
