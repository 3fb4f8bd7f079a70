import type { RentRoom } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import { rowsOf } from '#/core/rows';

/** The terms on which one room is ordered. A lease term ("季租") takes the payment mode that begins like it ("季付"). */
export function rentOrderConfigOf(room: RentRoom, { sorted }: { sorted: boolean }): RentOrderConfig {
  const modes = [...rowsOf(room.paymentModeList)];
  if (sorted) modes.sort((a, b) => (a.payModeCode ?? 0) - (b.payModeCode ?? 0));
  return {
    PaymentModeList: modes.map((mode) => mode.payMode),
    LeaseTermList: rowsOf(room.leaseTermList).map(({ value }) => {
      const mode = modes.find(({ payMode }) => payMode?.[0] === value?.[0]) ?? modes[0];
      return { ...mode, Name: value, Rent: mode?.minRentPrice };
    }),
  };
}
