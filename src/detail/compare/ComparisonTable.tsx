/*
 * Draws a comparison as two rows of things: the cards on top and the table beneath, which also
 * scrolls up and down. Labels and the pinned column stand outside the sideways strips, and the
 * other cards and columns lie inside them. LinkedStrips holds both strips at one offset, which
 * puts a card above its column only as long as both rows use the same widths and the same order of
 * items. The caller supplies what goes into a card or a cell.
 */
import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScrollEvent } from '#/ui/list/useScrollRest';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { LinkedStrips, StripName } from './LinkedStrips';

/**
 * Shared by the corner and the labels, so that the first card begins exactly where the first
 * column does.
 */
const LABEL_WIDTH = 80;
const LINE = '#EEEFF3';

export interface TableRow {
  label: string;
  /** Known ahead, so that the columns which stand and those which scroll agree from the first frame. */
  height: number;
  /**
   * A title row heads a section: it shows its label in bold on a grey ground, and cell is not
   * called for it.
   */
  isTitle?: boolean;
}

interface Props<Item, Row> {
  /**
   * Must stay the same object from one render to the next, as it holds the refs, the offset and
   * the leader.
   */
  strips: LinkedStrips;
  rows: readonly Row[];
  items: readonly Item[];
  /** The one of the items that stands beside the labels. */
  pinned?: Item;
  /**
   * Includes the card's own side padding of 5, so a width of 120 leaves 110 for its content.
   */
  columnWidth: number;
  cardHeight: number;
  card(item: Item): ReactNode;
  cell(row: Row, item: Item): ReactNode;
  /** The options above the labels. */
  corner: ReactNode;
  /** A last card, above an empty column. */
  addSlot?: ReactNode;
  /** Stands between the cards and the table. */
  heading?: ReactNode;
  /** Lies over the table. */
  menu?: ReactNode;
  /**
   * Moves the labels into the table's strip. Both strips can still scroll equally far: the table
   * gains 80 of content, but also the 80 of room that the corner takes from the cards.
   */
  labelsScroll?: boolean;
  tableRef?: Ref<ScrollView>;
  onScroll?(event: ScrollEvent): void;
}

/** Cards side by side, each above its column. The labels and the pinned one stand; the others scroll together. */
export function ComparisonTable<Item extends { guid?: string }, Row extends TableRow>(props: Props<Item, Row>) {
  const { strips, rows, items, pinned, addSlot, labelsScroll } = props;
  // Compared by identity: a pinned item that is only a copy of one in items would show twice.
  const others = items.filter((item) => item !== pinned);
  const width = { width: props.columnWidth };

  const card = (item: Item) => (
    <View key={item.guid} testID="card" style={[styles.card, width]}>
      {props.card(item)}
    </View>
  );
  // Without an item it gives empty cells of the same heights, which is the column under the add
  // card. It keeps the table's content as wide as that of the cards.
  const column = (item?: Item) => (
    <View key={item?.guid} testID={item && 'column'} style={width}>
      {rows.map((row) => (
        <Cell key={keyOf(row)} row={row}>
          {item && !row.isTitle && props.cell(row, item)}
        </Cell>
      ))}
    </View>
  );
  const labels = (
    <View style={styles.labels}>
      {rows.map((row) => (
        <Cell key={keyOf(row)} row={row}>
          <Text style={row.isTitle ? styles.title : styles.label}>{row.label}</Text>
        </Cell>
      ))}
    </View>
  );
  // Grows over the space to the right of the last column, so that lines and title grounds reach
  // the edge when there are few items. Once the columns fill the strip it has no width left.
  const rest = (
    <View style={styles.rest}>
      {rows.map((row) => (
        <View key={keyOf(row)} style={[styles.line, row.isTitle && styles.titleGround, { height: row.height }]} />
      ))}
    </View>
  );

  return (
    <View style={styles.fill}>
      <View style={[styles.cards, { height: props.cardHeight }]}>
        <View style={styles.corner}>{props.corner}</View>
        {pinned && <View style={styles.pinned}>{card(pinned)}</View>}
        <Strip strips={strips} name="cards">
          {others.map(card)}
          {addSlot && <View style={[styles.card, width]}>{addSlot}</View>}
        </Strip>
      </View>
      {props.heading}
      <View style={styles.fill}>
        <ScrollView ref={props.tableRef} testID="rows" onScroll={props.onScroll} scrollEventThrottle={16}>
          <View style={CFlex.row}>
            {!labelsScroll && labels}
            {pinned && <View style={styles.pinned}>{column(pinned)}</View>}
            <Strip strips={strips} name="table">
              {labelsScroll && labels}
              {others.map(column)}
              {addSlot && column()}
              {rest}
            </Strip>
          </View>
          <SafeBottom />
        </ScrollView>
        {props.menu}
      </View>
    </View>
  );
}

/**
 * Both strips report every movement to LinkedStrips, including those it caused itself; telling
 * these apart is done there, not here.
 */
function Strip({ strips, name, children }: { strips: LinkedStrips; name: StripName; children: ReactNode }) {
  // Called on touch moves as well as at the start of a drag, so the strip under the finger keeps
  // the lead even when the finger pauses and then goes on.
  const lead = () => strips.lead(name);
  return (
    <ScrollView
      ref={(view) => {
        // React passes null here on unmount, and LinkedStrips then skips the strip.
        strips[name].current = view;
      }}
      testID={`${name}-strip`}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={1}
      onScroll={({ nativeEvent }) => strips.moved(name, nativeEvent.contentOffset.x)}
      onScrollBeginDrag={lead}
      onTouchMove={lead}
      style={styles.fill}
      contentContainerStyle={styles.rest}
    >
      {children}
    </ScrollView>
  );
}

/**
 * Labels, pinned column and scrolling columns are separate stacks, so only the fixed height keeps
 * a row level across them. Content that is taller is cut off in an ordinary row.
 */
function Cell({ row, children }: { row: TableRow; children: ReactNode }) {
  return (
    <View style={[styles.line, row.isTitle ? styles.titleGround : styles.cell, { height: row.height }]}>
      {children}
    </View>
  );
}

/** A section and a row of it may bear the same name. */
const keyOf = ({ label, isTitle }: TableRow) => (isTitle ? `title ${label}` : label);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  rest: { flexGrow: 1 },
  cards: { ...CFlex.row, borderBottomWidth: 1, borderBottomColor: LINE },
  corner: { ...CFlex.cc, width: LABEL_WIDTH },
  card: { paddingHorizontal: 5, paddingVertical: 10 },
  pinned: {
    ...CFlex.row,
    zIndex: 1,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '4px 0 6px -2px rgba(0,0,0,0.12)',
  },
  labels: { width: LABEL_WIDTH, backgroundColor: '#FCFCFD' },
  line: { justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: LINE },
  cell: { borderRightWidth: 1, borderRightColor: LINE, overflow: 'hidden' },
  titleGround: { backgroundColor: '#F5F6F9' },
  title: { paddingLeft: 10, fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  label: { paddingLeft: 10, fontSize: 12, color: CColor.CommonBlackSort },
});
