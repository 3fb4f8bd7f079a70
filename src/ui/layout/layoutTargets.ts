import { isRecord } from '#/core/isRecord';
import { log } from '#/core/log';
import { openFromOutside } from '#/core/navigation';
import { readJson } from '#/core/readJson';
import type { LayoutItem } from '#/core/records/layout';
import { getChooseCityInfo } from '#/services/chosenCity';

type Parameters = Record<string, unknown>;

/** A banner names its screen and the screen's parameters just as they are. */
export function openBanner({ page, pageParameter }: LayoutItem): void {
  const params = pageParameter ? readJson(pageParameter) : undefined;
  if (!pageParameter || params !== undefined) openFromOutside(page, params);
}

/** Where a picture tile or an activity with an end leads. */
export async function toViewByType(item: LayoutItem): Promise<void> {
  const { city_code: cityCode } = await getChooseCityInfo();
  const given = item.pageParameter ? parametersOf(item) : {};
  if (!given) log.warn('The parameters of a layout item cannot be read', item.pageParameter);
  else if (cityCode) openFromOutside(item.page, parametersFor(item, given, cityCode));
}

/** Where an estate card or an activity without an end leads. */
export async function openLayoutEstate(item: LayoutItem): Promise<void> {
  const { city_code: cityCode } = await getChooseCityInfo();
  const given = parametersOf(item);
  if (!given || !('guid' in given)) log.warn('A layout item names no estate', item.pageParameter);
  else if (cityCode) openFromOutside(item.page, { estateGuid: given.guid, cityCode });
}

/** The text is typed by hand in the back office, so all its white space is dropped, even inside values. */
export function parametersOf({ pageParameter }: LayoutItem): Parameters | undefined {
  const given = readJson(typeof pageParameter === 'string' && pageParameter.replace(/\s/g, ''));
  return isRecord(given) ? given : undefined;
}

function parametersFor(item: LayoutItem, given: Parameters, cityCode: string): Parameters | undefined {
  switch (item.page) {
    case 'articleView':
      return given.guid ? { guid: given.guid } : undefined;
    case 'newEstateList':
    case 'travelEstate': {
      const title = item.title || given.title || '';
      return { params: { tag: given.tag || '', activityType: given.activityType || '', title }, cityCode };
    }
    case 'rentHouseList':
      return given;
    default:
      return undefined;
  }
}
