import type { GestureResponderEvent } from 'react-native';
import { frontScreenId } from '#/core/navigation';

/** A second tap within this time and this distance belongs to a double tap. */
const SECOND_TAP_MS = 500;
const SECOND_TAP_REACH = 20;

/** The fields of a phone's touch, and those of a browser's click. */
interface Press {
  pageX: number;
  pageY: number;
  timestamp?: number;
  timeStamp?: number;
  pointerType?: string;
  /** A browser counts the clicks of a mouse itself. */
  detail?: number;
}

let last: { control: object; screen: string | undefined; press: Press } | undefined;

/**
 * Whether a tap is the second half of a double tap and something else lies under the finger by now: another control,
 * or a screen that is on its way out. It was meant for what the first half has closed or changed.
 */
export function isMeantForFormer(control: object, event: GestureResponderEvent | undefined): boolean {
  const press: Press | undefined = event?.nativeEvent;
  // Screen readers and keyboards press at no place.
  if (!press || press.detail === 0) return false;
  const screen = frontScreenId();
  if (last && isSecondOf(last.press, press) && (last.control !== control || last.screen !== screen)) return true;
  last = { control, screen, press };
  return false;
}

function isSecondOf(first: Press, press: Press): boolean {
  if (press.pointerType === 'mouse' && press.detail === 1) return false;
  const isSoon = timeOf(press) - timeOf(first) < SECOND_TAP_MS;
  return isSoon && Math.hypot(press.pageX - first.pageX, press.pageY - first.pageY) < SECOND_TAP_REACH;
}

function timeOf({ timestamp, timeStamp = 0 }: Press): number {
  return timestamp ?? timeStamp;
}
