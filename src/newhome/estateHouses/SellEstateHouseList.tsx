/*
 * Shows an estate's houses for sale; tradeType follows the spread, so params can't replace it.
 */
import { SALE } from '#/core/records/house';
import type { EstateHousesParams } from '#/core/routes';
import { EstateHouseList } from './EstateHouseList';

export default function SellEstateHouseList(params: EstateHousesParams) {
  return <EstateHouseList {...params} tradeType={SALE} />;
}
