/*
 * Turns the layout data of a page into rows, tile groups and tabbed lists. Each block goes to
 * `RenderView`, which reads the arrangement from the block's first category and hands the items to
 * a matching component; `renderLayoutItem` draws the single items. The selected tab isn't kept
 * here but is read from the data, so a tap only reports the tab's name upwards and the new items
 * appear once the parent passes changed data.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { LayoutBlock, LayoutCategory, LayoutItem } from '#/core/records/layout';
import { rowsOf } from '#/core/rows';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { LayoutShowType, MainLableView, renderLayoutItem, TILE_GAP } from './layoutItems';

interface Props<Source> {
  source: Source | null | undefined;
  /** Hears the name of a tab that was tapped. The screen marks it as selected and draws again. */
  updateStateByType?: (change: { type: 'layout'; data: string | undefined }) => void;
}

/** The promotion blocks of a page, as the back office arranged them. */
export function LayoutView({ source, updateStateByType }: Props<readonly LayoutBlock[]>) {
  // Blocks are keyed by their place, so a block keeps its scroll position when new data arrives
  // with the same arrangement. Without a source nothing is drawn.
  return source?.map((block, index) => (
    <RenderView key={index} source={block.category} updateStateByType={updateStateByType} />
  ));
}

/** One block. Its first category says how it is arranged. */
export function RenderView({ source, updateStateByType }: Props<readonly LayoutCategory[]>) {
  const first = source?.[0];
  if (!first) return null;
  // An arrangement not listed here draws nothing, so new data from the server can't break the
  // page.
  switch (first.layout) {
    case 'hengpai5':
    case 'hengpai3':
      return <ItemRow items={rowsOf(first.items)} />;
    case 'zuodayouxiao':
      return <AroundLayout source={first} />;
    // A category counts as a tab once `selected` is defined, even as false. Items come from the
    // first category marked as selected; if none is, the tabs stand over an empty row.
    case 'horizontal':
      return (
        <HorizontalLayout
          tabs={source.filter((category) => category.selected !== undefined)}
          source={rowsOf(source.find((category) => category.selected)?.items)}
          updateStateByType={updateStateByType}
        />
      );
    default:
      return null;
  }
}

/** One large item beside two rows of picture tiles. */
export function AroundLayout({ source }: Props<LayoutCategory>) {
  const items = rowsOf(source?.items);
  // `Number` lets a `showType` that arrives as text match the numeric constant.
  const isPicture = (item: LayoutItem) => Number(item.showType) === LayoutShowType.PICTURE;
  const large = items.find((item) => !isPicture(item));
  // Without a large item the first picture takes the large place and must not appear again as a
  // tile. Five pictures thus give one large, then the second and third above the fourth and fifth.
  // With a large item all pictures remain tiles, and further items that are no pictures are left
  // out.
  const tiles = items.filter(isPicture).slice(large ? 0 : 1);
  // Also guarantees the first item that `MainLableView` gets when there is no large one.
  if (!items[0]) return null;
  return (
    <View style={[styles.block, styles.tiles]}>
      {large ? renderLayoutItem(large) : <MainLableView source={items[0]} />}
      <View style={styles.tileRows}>
        <View style={styles.tiles}>{tiles.slice(0, 2).map(renderLayoutItem)}</View>
        <View style={styles.tiles}>{tiles.slice(2).map(renderLayoutItem)}</View>
      </View>
    </View>
  );
}

/** Tab chips over a scrolling row of items. */
export function HorizontalLayout(props: Props<readonly LayoutItem[]> & { tabs?: readonly LayoutCategory[] }) {
  const { tabs = [], source, updateStateByType } = props;
  const itemRow = useRef<ScrollView>(null);

  function choose(tab: LayoutCategory) {
    // Tapping the current tab changes nothing and leaves the row where it was scrolled.
    if (tab.selected) return;
    updateStateByType?.({ type: 'layout', data: tab.name });
    // The same ScrollView serves all tabs and would keep its offset, so the next tab's items would
    // start somewhere in the middle.
    itemRow.current?.scrollTo({ x: 0, animated: true });
  }

  return (
    <View>
      {tabs.length > 0 && (
        <ScrollView
          horizontal
          role="tablist"
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.tabs}
        >
          {tabs.map((tab, index) => (
            <Tap key={index} role="tab" aria-selected={!!tab.selected} onPress={() => choose(tab)} style={styles.tab}>
              <View style={[styles.chip, !!tab.selected && styles.selectedChip]}>
                <Text style={[styles.chipText, !!tab.selected && styles.selectedText]}>{tab.name}</Text>
              </View>
              {!!tab.selected && <View style={styles.caret} />}
            </Tap>
          ))}
        </ScrollView>
      )}
      <ScrollView ref={itemRow} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.items}>
        {source?.map(renderLayoutItem)}
      </ScrollView>
    </View>
  );
}

/** Tiles share the width; cards have their own and scroll when they do not fit. */
function ItemRow({ items }: { items: LayoutItem[] }) {
  // `flexGrow` in the content style stretches the content to at least the width of the view, which
  // gives tiles a width to share.
  return (
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.itemRow}
    >
      {items.map(renderLayoutItem)}
    </ScrollView>
  );
}

/**
 * Spread into the item rows as well, so that their edges line up with those of the tile group.
 */
const block = { paddingHorizontal: 12, paddingVertical: 6 };

/**
 * The caret has no size, only borders: the coloured top one between two transparent sides forms a
 * triangle 10 wide and 5 high, pointing down. Padding 8, chip 28 and caret 5 make 41, which fits
 * the tab's 44.
 */
const styles = StyleSheet.create({
  block,
  itemRow: { ...block, flexGrow: 1, gap: 5 },
  tiles: { ...CFlex.row, gap: TILE_GAP },
  tileRows: { flex: 1, gap: TILE_GAP },
  tabs: { paddingHorizontal: 12, gap: 8 },
  tab: { alignItems: 'center', height: 44, paddingTop: 8 },
  chip: {
    ...CFlex.cc,
    height: 28,
    paddingHorizontal: 14,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: '#E2E2E6',
    backgroundColor: CColor.CommonWhite,
  },
  selectedChip: { borderColor: CColor.CommonOrginRed, backgroundColor: CColor.CommonOrginRed },
  chipText: { fontSize: 13, color: CColor.CommonDarkBlack },
  selectedText: { fontWeight: '500', color: CColor.CommonWhite },
  caret: {
    borderTopWidth: 5,
    borderLeftWidth: 5,
    borderRightWidth: 5,
    borderTopColor: CColor.CommonOrginRed,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  items: { ...block, gap: 10 },
});
