/*
 * Maps the names of the order screens to their modules, each imported when its function is called.
 */
import type { ScreenList } from '#/core/screenList';

/**
 * satisfies checks the shape yet keeps the exact keys in the type.
 */
export const screens = {
  pay: () => import('./pay/Pay'),
  payOk: () => import('./pay/PayOk'),
  orderDetail: () => import('./pay/OrderDetail'),
  // orderList and realList open the same module.
  orderList: () => import('./earnest/OrderList'),
  realList: () => import('./earnest/OrderList'),
  realOrderDetail: () => import('./earnest/RealOrderDetail'),
  estateOrderList: () => import('./deposit/EstateOrderList'),
  houseTypeDetailOrder: () => import('./deposit/HouseTypeDetailOrder'),
  estateBuilding: () => import('./deposit/EstateBuilding'),
  costEffective: () => import('./activities/CostEffective'),
  activityOrder: () => import('./activities/ActivityOrder'),
  newEstateWeekReport: () => import('./activities/report/NewEstateWeekReport'),
} satisfies ScreenList;
