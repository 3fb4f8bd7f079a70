import { activityOperations } from './activities';
import { houseOrderOperations } from './houseOrders';
import { shopOrderOperations } from './shopOrders';
import { weeklyDealOperations } from './weeklyDeals';

export const orderOperations = [
  ...houseOrderOperations,
  ...shopOrderOperations,
  ...activityOperations,
  ...weeklyDealOperations,
];
