/*
 * Chooses and draws the card for a row of a mixed feed. `drawMixedRow` tests the row's marks from
 * top to bottom and returns the first card that fits, or null when the row has nothing to show.
 * `doGroupList` makes the same choice but stores the outcome on the row, for callers that draw
 * through `_render`. The house card is the fallback at the end, so a new kind of row has to be
 * tested for before it.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { AgentItemVertical } from '../agent/listKit';
import { EstateItemCard } from '../estate/estateKit';
import { HouseItemCard } from '../house/homeKit';
import { Picture } from '../Picture';
import { frames } from '../row/frames';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** A row of a feed: a house, a new-home project, or a marker that carries nothing but its `type`. */
export type MixedRow = (RealHouse | NewEstate) & {
  type?: 'card' | 'live' | 'agent';
  isEstate?: boolean;
  /** One of the recommended agent's own houses. */
  personHouse?: boolean;
  /**
   * Set by `doGroupList`, and undefined for a row that has nothing to draw.
   */
  _render?: () => ReactElement;
};

/**
 * What the drawing of a row depends on. All but the row may be left out: without the agent an
 * agent marker is not drawn, while a promotion or a house is drawn even without its handler.
 */
interface Grouping<Row> {
  item: Row;
  recommendAgent?: Agent | null;
  tradeType?: number;
  /** Told when a house is opened. */
  handleHouseItem?: () => void;
  handleHouseCard?: () => void;
}

/** Gives a row of a mixed feed its `_render`; a row of no known kind gets none. */
export function doGroupList<Row extends MixedRow>(grouping: Grouping<Row>): Row {
  // The element is made now, not when `_render` is called. A later change of the agent, trade type
  // or handlers shows only after the row has been passed through here again.
  const drawing = drawMixedRow(grouping);
  // Written even when there is no drawing, so that a row grouped before does not keep its old one.
  // The row is changed in place, and the same object is returned.
  grouping.item._render = drawing ? () => drawing : undefined;
  return grouping.item;
}

/** The same drawing, for a list's `renderItem`: nothing is written into the row. */
export function drawMixedRow(grouping: Grouping<MixedRow>): ReactElement | null {
  const { item, recommendAgent, tradeType, handleHouseItem, handleHouseCard } = grouping;
  // The two promotions are told by `type` alone and need no `guid`, so they come before the tests
  // that ask for one.
  if (item.type === 'card') return <HouseCardPromotion onPress={handleHouseCard} />;
  if (item.type === 'live') return <LivePromotion />;
  if (item.isEstate && item.guid) return <EstateItemCard estate={item as NewEstate} />;
  // Until the agent is known, a bare marker falls through to the next test and, having no `guid`,
  // draws nothing.
  if (item.type === 'agent' && recommendAgent?.guid) {
    return <AgentItemVertical recommendAgent={recommendAgent} contentStyle={[frames.card, styles.purple]} />;
  }
  // One of the agent's own houses passes even without a `guid`; other rows need one to be taken
  // for a house.
  if (!item.personHouse && !item.guid) return null;
  return (
    <HouseItemCard
      item={item as RealHouse}
      tradeType={tradeType}
      isAgentHouse={item.personHouse}
      click={handleHouseItem}
    />
  );
}

function HouseCardPromotion({ onPress }: { onPress?: () => void }) {
  return (
    <Tap onPress={onPress} style={[frames.card, styles.promotion, styles.purple]}>
      <Text style={styles.cardTitle}>我的找房卡</Text>
      <Text style={[styles.line, styles.white]}>填写找房需求,帮您高效找房</Text>
      <View style={styles.fillIn}>
        <Text style={[styles.action, styles.purpleText]}>立即填写</Text>
      </View>
    </Tap>
  );
}

function LivePromotion() {
  // `companion()` is called at the tap, so the video page gets the value of that moment and not
  // that of the drawing.
  return (
    <Tap feedback="shade" onPress={() => push('moreVideo', companion())} style={[frames.card, styles.promotion]}>
      <View style={styles.liveHead}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_live.png`} style={styles.liveIcon} />
        <Text style={styles.liveTitle}>没有感兴趣的房源?</Text>
      </View>
      <Text style={styles.line}>直播看房,点播感兴趣的房源</Text>
      <View style={styles.watch}>
        <Text style={[styles.action, styles.white]}>立即观看</Text>
      </View>
    </Tap>
  );
}

/**
 * `white` has to follow `line` in a style array, or the grey of `line` would win.
 */
const styles = StyleSheet.create({
  purple: { backgroundColor: CColor.CommonPurple },
  purpleText: { color: CColor.CommonPurple },
  white: { color: CColor.CommonWhite },
  promotion: { alignItems: 'center', paddingHorizontal: 4, paddingVertical: 18, gap: 6 },
  line: { fontSize: 12, textAlign: 'center', color: CColor.CommonGeneralGray },
  action: { fontSize: 13, fontWeight: 'bold' },
  cardTitle: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonWhite },
  fillIn: { ...CFlex.cc, width: 120, height: 28, marginTop: 8, borderRadius: 6, backgroundColor: CColor.CommonWhite },
  liveHead: { ...CFlex.row, ...CFlex.cc, gap: 4 },
  liveIcon: { width: 18, height: 18 },
  liveTitle: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  watch: { ...CFlex.cc, width: 120, height: 30, marginTop: 8, borderRadius: 15, backgroundColor: '#f75151' },
});
