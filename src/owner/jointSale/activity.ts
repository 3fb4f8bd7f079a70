/*
 * Helpers that pick blocks, pictures and pages out of an activity's data, and find the code of the
 * chosen city. They return new values and keep no state.
 */
import type { ActivityBlock } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { getChooseCityInfo } from '#/services/chosenCity';

/** The kinds of block on an activity page. */
export const LEVEL = { top: 1, services: 2, introduction: 3, comparison: 4, deals: 5, recommendations: 6 };

export type ActivityItem = NonNullable<ActivityBlock['content']>[number];

/**
 * Takes the first block of the level; later ones of the same level are ignored.
 */
export function itemsOfLevel(blocks: ActivityBlock[] | undefined, level: number): ActivityItem[] {
  return rowsOf(rowsOf(blocks).find((block) => block.level === level)?.content);
}

/**
 * Looks only at the first item of the first block, whatever its level.
 */
export function firstPicture(blocks: ActivityBlock[] | undefined): string | undefined {
  return blocks?.[0]?.content?.[0]?.image;
}

/**
 * The last page may be short: 7 items by 3 give pages of 3, 3 and 1. The size must be above zero.
 */
export function pagesOf<Item>(items: Item[], size: number): Item[][] {
  return Array.from({ length: Math.ceil(items.length / size) }, (_, page) =>
    items.slice(page * size, (page + 1) * size),
  );
}

/** An odd last one is left out. */
export function pairsOf<Item>(items: Item[]): Item[][] {
  return pagesOf(items, 2).filter((page) => page.length === 2);
}

export async function chosenCityCode(): Promise<string> {
  // An empty code falls back to the default as well as a missing one.
  return (await getChooseCityInfo()).city_code || Constants.DEFAULT_CITY_CODE;
}
