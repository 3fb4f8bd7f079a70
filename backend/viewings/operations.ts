import type { Operation } from '../api/operation';
import { bookingOperations } from './bookings';
import { vrViewingOperations } from './vrViewings';

export const operations: Operation[] = [...bookingOperations, ...vrViewingOperations];
