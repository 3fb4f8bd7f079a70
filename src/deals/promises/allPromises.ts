import type { ServicePromise, ServicePromiseGroup } from '#/core/records/deal';

export function allPromises(groups: ServicePromiseGroup[] = []): ServicePromise[] {
  return groups.flatMap(({ articlePromiseDtos }) => articlePromiseDtos ?? []);
}
