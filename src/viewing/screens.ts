/*
 * Maps the names of the viewing screens to functions that import them, so a screen's module is
 * loaded when its function is called, not at start. `satisfies` checks the entries against
 * ScreenList yet keeps the exact keys in the type.
 */
import type { ScreenList } from '#/core/screenList';

export const screens = {
  appointmentHouse: () => import('./booking/AppointmentHouse'),
  houseMange: () => import('./list/HouseMange'),
  houseScheduleDetail: () => import('./schedule/HouseScheduleDetail'),
  appointmentDetail: () => import('./schedule/AppointmentDetail'),
  appointmentConfirmation: () => import('./confirm/AppointmentConfirmation'),
  reservationValidation: () => import('./onSite/ReservationValidation'),
  reservationComment: () => import('./onSite/ReservationComment'),
  completeInfor: () => import('./vip/CompleteInfor'),
  customerHouseDetailEdit: () => import('./demand/CustomerHouseDetailEdit'),
} satisfies ScreenList;
