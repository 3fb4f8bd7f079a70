/*
 * `makeModel` finds fields by `Object.keys`, so one declared without a value must already exist on
 * the instance to be observed.
 */
import { reaction } from 'mobx';
import { makeModel } from './model';

class Booking {
  day?: string;

  constructor() {
    makeModel(this);
  }

  choose(day: string): void {
    this.day = day;
  }
}

test('a field that is only declared is observed', () => {
  const booking = new Booking();
  const seen: unknown[] = [];
  reaction(
    () => booking.day,
    (day) => seen.push(day),
  );
  booking.choose('周三');
  expect(seen).toEqual(['周三']);
});
