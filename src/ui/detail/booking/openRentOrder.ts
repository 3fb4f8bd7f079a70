/*
 * Finds the lease terms and writes them, together with `showBidding`, into the page's state
 * through `updateState`. A room's terms are converted on the spot; a whole home's come from a
 * request that runs under `visit.once`.
 */
import type { Located } from '#/core/records/city';
import type { RealHouse } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import type { BlockProps } from '../blockProps';
import { rentOrderConfigOf } from './rentOrderConfig';

type Page = { data: Pick<RealHouse, 'houseId'> & Located } & Partial<Pick<BlockProps, 'roomData' | 'updateState'>>;

/** Opens the page's lease form, for a guest after the login. A room knows its terms; a whole home's are requested. */
export function openRentOrder(visit: ScreenVisit, { data, roomData, updateState }: Page): void {
  // Does nothing on a page that passes no `updateState`.
  const show = (rentOrderConfig: RentOrderConfig) => updateState?.({ showBidding: true, rentOrderConfig });

  async function showForWholeHome() {
    const terms = withLoading('加载中~', RealHouseService.loadRentOnlineConfig(data, { HouseId: data.houseId }), {
      visit,
    });
    const [error, reply] = await to(terms);
    // The visit may have ended during the wait; then neither the form nor the error is shown.
    if (visit.ended) return;
    if (error) showInfo(error.msg);
    else show(reply.data ?? {});
  }

  // Unsorted, the room's modes keep their given order, so a term without a matching mode takes the
  // first one listed.
  afterLogin(() =>
    roomData ? show(rentOrderConfigOf(roomData, { sorted: false })) : visit.once('rentOrder', showForWholeHome),
  );
}
