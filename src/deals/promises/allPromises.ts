/*
 * Flattens grouped promises into one list, keeping the order of groups and of rows within them.
 */
import type { ServicePromise, ServicePromiseGroup } from '#/core/records/deal';
import { rowsOf } from '#/core/rows';

export function allPromises(groups: ServicePromiseGroup[] | undefined): ServicePromise[] {
  return rowsOf(groups).flatMap(({ articlePromiseDtos }) => rowsOf(articlePromiseDtos));
}
