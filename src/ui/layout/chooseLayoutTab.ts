import type { LayoutBlock } from '#/core/records/layout';

/** Only the first blocks of a page have tabs to pick. */
const BLOCKS_WITH_TABS = 2;

/** The blocks as they have come anew, with the tabs marked that she has chosen in the former ones. */
export function keepLayoutTabs(blocks: LayoutBlock[], former: readonly LayoutBlock[]): LayoutBlock[] {
  const chosen = former.flatMap(({ category }) => category?.find(({ selected }) => selected)?.name ?? []);
  return chosen.reduce(chooseLayoutTab, blocks);
}

/** The blocks with the tab of that name marked. A block without such a tab keeps its marks, or it would lose its items. */
export function chooseLayoutTab(blocks: readonly LayoutBlock[], name: string | undefined): LayoutBlock[] {
  return blocks.map((block, place) =>
    place < BLOCKS_WITH_TABS && block.category?.some((tab) => tab.name === name)
      ? { ...block, category: block.category.map((tab) => ({ ...tab, selected: tab.name === name })) }
      : block,
  );
}
