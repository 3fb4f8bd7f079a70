import { makeModel } from '#/core/model';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { comingWeek, type Day, hasPassed, isOpenOn, offeredSlots, type Slot, timeFields } from './times';

/** The day and the slot of a booking, within the times at which the house can be seen. */
export class ViewingTime {
  days = comingWeek(new Date());
  readonly slots: readonly Slot[];
  day: Day;
  slot?: Slot = undefined;

  constructor(private readonly house: RealHouse = {}) {
    this.slots = offeredSlots(rowsOf(house.openDayTimeSlotParam));
    this.day = this.firstOpenDay();
    // Today's first slot, also when a later day is preselected.
    this.slot = this.firstSlotOn(this.days[0] as Day);
    makeModel(this);
  }

  /** The week goes on while the app is away. A chosen day stays until it has passed. */
  renew(): void {
    this.days = comingWeek(new Date());
    const sameDay = this.days.find(({ date }) => date === this.day.date);
    this.day = sameDay ?? this.firstOpenDay();
    if (!sameDay) this.slot = this.firstSlotOn(this.day);
  }

  isOpen(day: Day): boolean {
    return isOpenOn(day, rowsOf(this.house.openDaysParam));
  }

  isGone(slot: Slot): boolean {
    return hasPassed(slot, this.day, new Date());
  }

  chooseDay(day: Day): void {
    if (day === this.day || !this.isOpen(day)) return;
    this.day = day;
    this.slot = this.firstSlotOn(day);
  }

  chooseSlot(slot: Slot): void {
    if (!this.isGone(slot)) this.slot = slot;
  }

  /** Nothing when no slot is chosen. One that has passed meanwhile is taken back. */
  takeFields() {
    if (this.slot && this.isGone(this.slot)) this.slot = undefined;
    return this.slot && timeFields(this.day, this.slot, new Date());
  }

  private firstOpenDay(): Day {
    return this.days.find((day) => this.isOpen(day)) ?? (this.days[0] as Day);
  }

  private firstSlotOn(day: Day): Slot | undefined {
    return this.slots.find((slot) => !hasPassed(slot, day, new Date()));
  }
}
