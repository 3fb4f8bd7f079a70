import type { ServiceCommitmentItem } from '#/core/records/city';

/** The `type` of the list's first item, which is its title and no promise. */
const TITLE = 1;

/** All promises of the city, or the one of that type, under their title. */
export function promisesShown(list: ServiceCommitmentItem[], type?: number | string) {
  const items = Number(type) ? [...list.slice(0, 1), ...list.filter((item) => item.type === Number(type))] : list;
  return { title: items[0]?.header || items[1]?.header, promises: withoutTitle(items) };
}

/** The same for the grid on a shop's page. */
export function promiseGrid(list: ServiceCommitmentItem[]) {
  return { title: list[0]?.header || `${list.length - 1}项品牌服务承诺`, promises: withoutTitle(list) };
}

function withoutTitle(items: ServiceCommitmentItem[]): ServiceCommitmentItem[] {
  return items.filter((item) => item.type !== TITLE);
}
