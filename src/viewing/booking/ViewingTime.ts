import { makeModel } from '#/core/model';
import type { RealHouse } from '#/core/records/house';
import {
  comingWeek,
  type Day,
  hasPassed,
  isOpenOn,
  offeredSlots,
  type Slot,
  timeFields,
  WHOLE_DAY,
} from '#/ui/detail/booking/times';

export interface Time {
  day: Day;
  slot: Slot;
}

/**
 * The day and the slot of a booking, within the times at which all of its houses can be seen. What she has chosen never gives
 * way to another time by itself; what only stands preselected follows the houses.
 */
export class ViewingTime {
  private now = new Date();
  private chosenDate?: string;
  private chosenSlot?: string;
  /** The time on show has passed, and she is to choose another. */
  private isOver = false;

  constructor(private readonly houses: () => RealHouse[]) {
    makeModel(this);
  }

  get days(): Day[] {
    return comingWeek(this.now);
  }

  get slots(): readonly Slot[] {
    return slotsOf(this.houses());
  }

  get day(): Day | undefined {
    const open = this.days.filter(this.isOpen);
    return this.chosenDate ? open.find(({ date }) => date === this.chosenDate) : open[0];
  }

  get slot(): Slot | undefined {
    if (this.isOver) return undefined;
    const left = this.slots.filter((slot) => !this.isGone(slot));
    return this.chosenSlot ? left.find(({ label }) => label === this.chosenSlot) : left[0];
  }

  /** The week goes on while the app is away. A time that has passed is taken off. */
  renew(): void {
    const { day, slot } = this;
    this.now = new Date();
    if (!day || !slot || !hasPassed(slot, day, this.now)) return;
    this.chosenDate = day.date;
    this.chosenSlot = undefined;
    this.isOver = true;
  }

  /** When this house can be seen with the others: at the time on show if possible, else as near to it as the houses allow. */
  timeWith(house: RealHouse): Time | undefined {
    const houses = [...this.houses(), house];
    const common = this.days
      .filter((day) => houses.every((one) => isOpenOn(day, one)))
      .flatMap((day) => slotsOf(houses).map((slot) => ({ day, slot })))
      .filter(({ day, slot }) => !hasPassed(slot, day, this.now));
    const isSameDay = ({ day }: Time) => day.date === this.day?.date;
    const isSameSlot = ({ slot }: Time) => slot === this.slot;
    return (
      common.find((time) => isSameDay(time) && isSameSlot(time)) ??
      common.find(isSameDay) ??
      common.find(isSameSlot) ??
      common[0]
    );
  }

  /** Whether that time would take the place of one that she has chosen, or for which other houses are booked already. */
  isMovedBy({ day, slot }: Time): boolean {
    const isBooked = this.houses().length > 0;
    const isOtherDay = this.day && day.date !== this.day.date;
    const isOtherSlot = this.slot && slot !== this.slot;
    return Boolean(
      (isOtherDay && (isBooked || this.chosenDate)) ||
        (isOtherSlot && (this.chosenSlot || (isBooked && this.slot !== WHOLE_DAY))),
    );
  }

  readonly isOpen = (day: Day): boolean =>
    this.houses().every((house) => isOpenOn(day, house)) && this.slots.some((slot) => !hasPassed(slot, day, this.now));

  isGone(slot: Slot): boolean {
    return !this.day || hasPassed(slot, this.day, this.now);
  }

  chooseDay(day: Day): void {
    if (day.date === this.day?.date || !this.isOpen(day)) return;
    this.choose(day);
  }

  chooseSlot(slot: Slot): void {
    if (this.day && !this.isGone(slot)) this.choose(this.day, slot);
  }

  /** Another day begins with its first slot. */
  choose(day: Day, slot?: Slot): void {
    this.chosenDate = day.date;
    this.chosenSlot = slot?.label;
    this.isOver = false;
  }

  /** Nothing when there is no time, or when the one on show has passed meanwhile. */
  takeFields() {
    this.renew();
    const { day, slot } = this;
    return day && slot && timeFields(day, slot, this.now);
  }
}

function slotsOf(houses: RealHouse[]): readonly Slot[] {
  const ofEach = houses.map(offeredSlots);
  return offeredSlots({}).filter((slot) => ofEach.every((slots) => slots.includes(slot)));
}
