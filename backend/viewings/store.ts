import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { findPaper, signerOf } from '../deals/signing/papers';
import { findHouse, marketOf } from '../market';
import { isDemo } from '../seed/customers';
import { demoBookings } from '../seed/viewings';
import { TO_BE_AGREED } from './times';

/**
 * `proposed`: the agent offers homes, and the customer is to pick. `booked`: a time is agreed.
 * `shown`: the agent has led the viewing, and the customer is to confirm that. `finished`: they have.
 */
export type Stage = 'proposed' | 'booked' | 'shown' | 'finished';

/** A viewing order. */
export interface Booking {
  guid: string;
  orderItemNo: string;
  agentGuid: string;
  stage: Stage;
  /** Its stops are new-home projects. */
  ofProjects?: boolean;
  /** Houses or projects. */
  houseGuids: string[];
  /** Those that have been shown. */
  viewedGuids: string[];
  appointStartDate: string;
  /** The slot in words. */
  slot?: string;
  /** When she was to see one of its homes before. */
  movedFrom?: Pick<Booking, 'appointStartDate' | 'slot'>;
  /** Who else the agent is to phone. */
  contactMobile?: string;
  /** The id of the entrust paper, where the agent asks for one. */
  contractGuid?: string;
  shownAt?: number;
  finishedAt?: number;
  /** It has left her list, and its cards say so. */
  isCancelled?: true;
}

/** What is to be seen. */
export type Goods = Pick<Booking, 'houseGuids' | 'ofProjects'>;

const keptOf = customerState('bookings', ({ brokerage, customer }): Booking[] =>
  isDemo(customer) ? demoBookings(marketOf(brokerage), brokerage.now()) : [],
);

/** The latest first. An entrust signed after a viewing confirms that viewing. */
export function bookingsOf(owner: Owner): readonly Booking[] {
  for (const booking of keptOf(owner)) {
    if (booking.stage !== 'shown' || !booking.contractGuid) continue;
    const paper = findPaper(owner.brokerage, booking.contractGuid);
    const signedAt = (paper && signerOf(paper, owner.customer)?.signedAt) ?? 0;
    if (signedAt > (booking.shownAt ?? 0)) markFinished(owner, booking, signedAt);
  }
  return keptOf(owner).filter(({ isCancelled }) => !isCancelled);
}

export function keepBooking(owner: Owner, booking: Booking): Booking {
  keptOf(owner).unshift(booking);
  return booking;
}

/**
 * What is agreed now takes the place of what was: a house that is booked again leaves its earlier viewing. One without a
 * time leaves what has one alone, until a time is set.
 */
export function settleBooking(owner: Owner, booking: Booking): void {
  for (const earlier of bookingsOf(owner)) {
    if (earlier === booking || earlier.stage !== 'booked') continue;
    const { appointStartDate, slot, agentGuid, houseGuids } = earlier;
    if (!houseGuids.some((guid) => booking.houseGuids.includes(guid))) continue;
    if (booking.slot === TO_BE_AGREED && slot !== TO_BE_AGREED) continue;
    if (appointStartDate !== booking.appointStartDate || slot !== booking.slot || agentGuid !== booking.agentGuid)
      booking.movedFrom = { appointStartDate, slot };
    earlier.houseGuids = earlier.houseGuids.filter((guid) => !booking.houseGuids.includes(guid));
    if (earlier.houseGuids.length === 0) earlier.isCancelled = true;
  }
}

/** Whether she is about to see this home, or has been offered it. */
export function isToBeSeen(owner: Owner, houseGuid: string): boolean {
  return bookingsOf(owner).some((one) => isToCome(one) && one.houseGuids.includes(houseGuid));
}

export const isToCome = ({ stage }: Booking) => stage === 'proposed' || stage === 'booked';

/** However a viewing is confirmed, one of a good house earns coins. */
export function markFinished(owner: Owner, booking: Booking, finishedAt: number): void {
  Object.assign(booking, { stage: 'finished', finishedAt });
  const seen = booking.viewedGuids.map((guid) => findHouse(owner.brokerage, guid));
  const goodHouse = seen.find((house) => house?.weightsType);
  if (goodHouse) reward(owner, TASK.viewGoodRoom, { cityCode: goodHouse.cityCode });
}

/** By its guid or its number. */
export function findBooking(owner: Owner, key: string | undefined): Booking | undefined {
  return bookingsOf(owner).find((one) => isNamed(one, key));
}

export function requireBooking(owner: Owner, key: string | undefined): Booking {
  if (keptOf(owner).some((one) => one.isCancelled && isNamed(one, key)))
    refuse('该看房已取消，如需重新安排请联系经纪人', 404);
  return findBooking(owner, key) ?? refuse('未找到该预约，请确认使用的是预约时的手机号', 404);
}

function isNamed({ guid, orderItemNo }: Booking, key: string | undefined): boolean {
  return key === guid || key === orderItemNo;
}
