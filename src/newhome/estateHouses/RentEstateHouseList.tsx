/*
 * Shows an estate's houses for rent; tradeType follows the spread, so params can't replace it.
 */
import { RENT } from '#/core/records/house';
import type { EstateHousesParams } from '#/core/routes';
import { EstateHouseList } from './EstateHouseList';

export default function RentEstateHouseList(params: EstateHousesParams) {
  return <EstateHouseList {...params} tradeType={RENT} />;
}
