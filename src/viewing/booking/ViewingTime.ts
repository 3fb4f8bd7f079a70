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
} from '#/ui/detail/booking/times';

/** The day and the slot of a booking, within the times at which all of its houses can be seen. */
export class ViewingTime {
  private now = new Date();
  private chosenDate?: string;
  private chosenSlot?: string;

  constructor(private readonly houses: () => RealHouse[]) {
    makeModel(this);
  }

  get days(): Day[] {
    return comingWeek(this.now);
  }

  get slots(): readonly Slot[] {
    const ofEach = this.houses().map(offeredSlots);
    return offeredSlots({}).filter((slot) => ofEach.every((slots) => slots.includes(slot)));
  }

  /** Without a choice that holds, the first day that still has a time. */
  get day(): Day {
    const open = this.days.filter(this.isOpen);
    return open.find(({ date }) => date === this.chosenDate) ?? open[0] ?? (this.days[0] as Day);
  }

  get slot(): Slot | undefined {
    if (!this.isOpen(this.day)) return undefined;
    const left = this.slots.filter((slot) => !this.isGone(slot));
    return left.find(({ label }) => label === this.chosenSlot) ?? left[0];
  }

  /** The week goes on while the app is away. */
  renew(): void {
    this.now = new Date();
  }

  /** Whether some day is left on which this house can be seen with the others. */
  isSharedBy(house: RealHouse): boolean {
    const together = new ViewingTime(() => [...this.houses(), house]);
    return together.days.some(together.isOpen);
  }

  /** A day has passed with its last slot. */
  readonly isOpen = (day: Day): boolean =>
    this.houses().every((house) => isOpenOn(day, house)) && this.slots.some((slot) => !hasPassed(slot, day, this.now));

  isGone(slot: Slot): boolean {
    return hasPassed(slot, this.day, this.now);
  }

  chooseDay(day: Day): void {
    if (day === this.day || !this.isOpen(day)) return;
    this.chosenDate = day.date;
    this.chosenSlot = undefined;
  }

  chooseSlot(slot: Slot): void {
    if (!this.isGone(slot)) this.chosenSlot = slot.label;
  }

  /** Nothing when there is no time, or when the one on show has passed meanwhile: then another one shows. */
  takeFields() {
    const { day, slot } = this;
    this.renew();
    return slot && !hasPassed(slot, day, this.now) ? timeFields(day, slot, this.now) : undefined;
  }
}
