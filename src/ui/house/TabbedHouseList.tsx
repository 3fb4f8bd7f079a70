/*
 * Draws a block with an optional title, optional tabs and a set of house cards. The component
 * remembers which tab is current but does not filter: a press goes out through `onSubmit`, and the
 * caller answers with a new `house` list. The cards are built once, by `renderItem` or as
 * `BandCard`, and then laid out either as a plain column or in the sideways scrolling `Band`.
 */
import { Fragment, type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { Cover } from '../row/Cover';
import { Facts, Title } from '../row/lines';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { TradePrice } from './houseLines';
import { bandCardFacts } from './houseTexts';

/**
 * `name` is the React key and so must be unique among the tabs. `value` decides which tab is
 * current; two tabs with the same value would both be marked.
 */
interface HouseTab {
  name: string;
  value: string | number;
  /** Marks the tab that is current at first. */
  choose?: boolean;
}

interface TabbedHouseListProps<Tab> {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  showTab?: boolean;
  tabs?: readonly Tab[];
  tabsStyle?: StyleProp<ViewStyle>;
  /**
   * Called on every press of a tab, even the one already current, but not for the tab chosen at
   * first.
   */
  onSubmit?: (tab: Tab) => void;
  house?: readonly RealHouse[];
  tradeType?: number;
  /**
   * Replaces `BandCard` altogether; `onHouseDetail` is then not called from here, so the drawn
   * item must handle its own press.
   */
  renderItem?: (house: RealHouse, index: number) => ReactNode;
  onHouseDetail?: (house: RealHouse) => void;
  /** Draws the houses plainly, in a column or, with `horizontal`, in one row, instead of in the band. */
  self?: boolean;
  /**
   * Read only together with `self`. `self` alone gives a column; both give one scrolling row,
   * whatever `line` says.
   */
  horizontal?: boolean;
  /** The band has one row, or else two. */
  line?: number;
}

/** A titled block with tabs over a band of small house cards. */
export function TabbedHouseList<Tab extends HouseTab>(props: TabbedHouseListProps<Tab>) {
  const { title, showTab, tabs = [], house, tradeType = RENT, renderItem, self, horizontal, line = 1 } = props;
  // Read once, when the block is mounted. Tabs that arrive or change later do not move the choice,
  // and if none has `choose`, no tab is marked until one is pressed.
  const [current, setCurrent] = useState(() => tabs.find((tab) => tab.choose)?.value);

  function choose(tab: Tab) {
    setCurrent(tab.value);
    props.onSubmit?.(tab);
  }

  // The index as key ties a card to its place, not to its house. When the list changes, any state
  // inside a drawn item stays at that place.
  const cards = (house ?? []).map((item, index) => (
    <Fragment key={index}>
      {renderItem ? (
        renderItem(item, index)
      ) : (
        <BandCard house={item} tradeType={tradeType} onPress={() => props.onHouseDetail?.(item)} />
      )}
    </Fragment>
  ));

  return (
    <View style={styles.block}>
      <View style={styles.head}>
        {!!title && <Text style={props.titleStyle ?? styles.title}>{title}</Text>}
        {showTab && (
          <View role="tablist" style={[styles.tabs, props.tabsStyle]}>
            {tabs.map((tab) => (
              <Tap
                key={tab.name}
                role="tab"
                aria-selected={tab.value === current}
                onPress={() => choose(tab)}
                style={styles.tab}
              >
                <Text style={tab.value === current ? styles.currentTabText : styles.tabText}>{tab.name}</Text>
              </Tap>
            ))}
          </View>
        )}
      </View>
      {cards.length > 0 && (
        <View style={styles.houses}>
          {self && !horizontal ? cards : <Band cards={cards} twoRows={!self && line !== 1} />}
        </View>
      )}
    </View>
  );
}

function Band({ cards, twoRows }: { cards: ReactNode[]; twoRows: boolean }) {
  // The first row takes the odd card: 5 cards split into 3 and 2. A single card fills the first
  // row, and the second is not drawn.
  const inFirstRow = twoRows ? Math.ceil(cards.length / 2) : cards.length;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      <View style={styles.band}>
        <View style={CFlex.row}>{cards.slice(0, inFirstRow)}</View>
        {cards.length > inFirstRow && <View style={CFlex.row}>{cards.slice(inFirstRow)}</View>}
      </View>
    </ScrollView>
  );
}

/**
 * The picture is chosen in the opposite order to the list rows: `coverImage` first, and
 * `houseImageUrl` if that is empty.
 */
function BandCard({ house, tradeType, onPress }: { house: RealHouse; tradeType: number; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.card}>
      <Cover source={house.coverImage || house.houseImageUrl} style={styles.cover} />
      {!!house.title && <Title text={house.title} style={styles.cardTitle} />}
      <Facts text={bandCardFacts(house)} style={styles.cardFacts} />
      <TradePrice house={house} tradeType={tradeType} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: CColor.CommonWhite },
  head: { ...CFlex.row, ...CFlex.sc, paddingHorizontal: 15 },
  title: { paddingVertical: 10, fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  tabs: { ...CFlex.row, ...CFlex.ec, flex: 1, marginHorizontal: -10 },
  tab: { ...CFlex.cc, height: 44, paddingHorizontal: 10 },
  tabText: { fontSize: 14, color: CColor.CommonGeneralGray },
  currentTabText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonPurple },
  houses: { paddingVertical: 10 },
  band: { paddingLeft: 15, paddingRight: 5, gap: 14 },
  card: { width: 158, marginRight: 10, gap: 2 },
  cover: { height: 116, marginBottom: 4, borderRadius: 3 },
  cardTitle: { fontSize: 16 },
  cardFacts: { fontSize: 14, lineHeight: 20 },
});
