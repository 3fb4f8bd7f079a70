/*
 * Joins the operation lists of the video modules into one flat array, in the order feeds, house
 * videos, suggestions, comments, broadcasts, bookings and gifts.
 */
import type { Operation } from '../api/operation';
import { bookingOperations } from './bookings';
import { commentOperations } from './comments';
import { feedOperations } from './feeds';
import { giftOperations } from './gifts';
import { liveOperations } from './lives';
import { houseVideoOperations } from './plays';
import { suggestionOperations } from './suggestions';

export const operations: Operation[] = [
  ...feedOperations,
  ...houseVideoOperations,
  ...suggestionOperations,
  ...commentOperations,
  ...liveOperations,
  ...bookingOperations,
  ...giftOperations,
];
