/*
 * Makes the page's model from the route's parameters and the visit that useModel supplies, then
 * draws it.
 */
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HouseDetailModel } from './HouseDetail.model';
import { HousePage } from './HousePage';

export default function HouseDetailScreen(params: RouteParams['houseDetail']) {
  return <HousePage page={useModel((visit) => new HouseDetailModel(visit, params))} />;
}
