/*
 * Draws the items of a configurable page layout as picture tiles, activity cards or estate cards.
 * The dispatcher picks a view by the item's show type, and the views hand their data to one shared
 * card or one shared tile, which differ only in height, caption and what a tap opens. Heights come
 * from a hook that follows the window, so high and low pieces keep lining up. The high main tile
 * is not reached through the dispatcher; callers use it directly.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LayoutItem } from '#/core/records/layout';
import { timeClock } from '#/services/dates';
import { EstateItemView } from '../estate/estateKit';
import { Picture } from '../Picture';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { windowStyles } from '../units';
import { openLayoutEstate, parametersOf, toViewByType } from './layoutTargets';

export const LayoutShowType = { UNKNOW: 0, PICTURE: 1, ACTIVITY: 2, HOUSE: 3, ACTIVITY_NO_TIME: 4 } as const;

/**
 * Also counted into the height of a high piece: with a scale of 1 that is 2 * 74 + 5 = 153,
 * exactly two low tiles and the gap between them. Rows that stack low tiles need this same gap.
 */
export const TILE_GAP = 5;

interface ItemProps {
  source: LayoutItem;
}

export function renderLayoutItem(item: LayoutItem, key?: number): ReactNode {
  // The conversion lets a type given as text match as well: '2' draws an activity. A missing type
  // becomes NaN, matches no case and draws nothing, just like an unknown number.
  switch (Number(item.showType)) {
    case LayoutShowType.PICTURE:
      return <LabelItemView key={key} source={item} />;
    case LayoutShowType.ACTIVITY:
      return <ActivityItemView key={key} source={item} />;
    case LayoutShowType.HOUSE:
      return <EstateItemView key={key} source={item} />;
    case LayoutShowType.ACTIVITY_NO_TIME:
      return <ActivityItemNoTImeView key={key} source={item} />;
    default:
      return null;
  }
}

/** An activity with the time left as it is when the card is drawn. */
export const ActivityItemView = observer(function ActivityItemView({ source }: ItemProps) {
  // Without an end there is no time left to show, so the whole card is left out rather than drawn
  // with empty figures.
  if (!source.expireTime) return null;
  const [days, hours, minutes, seconds] = timeClock(source.expireTime);
  const colon = <Text style={styles.colon}>:</Text>;
  return (
    <ActivityCard source={source} onPress={() => toViewByType(source)} line={`距活动结束${days}天`}>
      <Figure text={hours} />
      {colon}
      <Figure text={minutes} />
      {colon}
      <Figure text={seconds} />
    </ActivityCard>
  );
});

/**
 * Takes its line and its figure from the item's page parameters instead of from a clock. Those are
 * read with all white space removed, so an estate name 'A B' appears as 'AB'. Unreadable
 * parameters count as empty, leaving a card with its titles but no name or price.
 */
export function ActivityItemNoTImeView({ source }: ItemProps) {
  const { estateName, price } = parametersOf(source) ?? {};
  return (
    <ActivityCard source={source} onPress={() => openLayoutEstate(source)} line={String(estateName ?? '')}>
      {!!price && <Figure text={String(price)} />}
    </ActivityCard>
  );
}

/** A picture tile that shares its row with its neighbours. */
export function LabelItemView({ source }: ItemProps) {
  const { low } = useHeights();
  return <Tile source={source} caption={source.theSecondaryTitle} style={[styles.tile, low]} />;
}

/**
 * The high counterpart of the label tile, as tall as two of those with their gap; it captions
 * itself with the subtitle rather than the secondary title.
 */
export function MainLableView({ source }: ItemProps) {
  const { high } = useHeights();
  return <Tile source={source} caption={source.subTitle} style={[styles.mainTile, high]} />;
}

/**
 * Common frame of both activity cards: titles on top, then the line with the figures passed as
 * children, then the enter button. The whole card is the tap target, so that button is only a
 * drawing without a handler of its own.
 */
function ActivityCard(props: ItemProps & { line: string; onPress: () => void; children: ReactNode }) {
  const { high } = useHeights();
  return (
    <Tap onPress={props.onPress} style={[styles.activity, high]}>
      <View style={styles.heading}>
        <Text numberOfLines={1} style={styles.activityTitle}>
          {props.source.title}
        </Text>
        <Text numberOfLines={1} style={styles.activityText}>
          {props.source.subTitle}
        </Text>
      </View>
      <View style={styles.heading}>
        <Text numberOfLines={1} style={styles.activityText}>
          {props.line}
        </Text>
        <View style={styles.figures}>{props.children}</View>
      </View>
      <View style={styles.enter}>
        <Text style={styles.activityText}>点击进入</Text>
      </View>
    </Tap>
  );
}

/**
 * One white box with a number or text. It may shrink, and its text is cut to one line, so a long
 * price stays within the narrow card.
 */
function Figure({ text }: { text: string | number }) {
  return (
    <View style={styles.figure}>
      <Text numberOfLines={1} style={styles.figureText}>
        {text}
      </Text>
    </View>
  );
}

/**
 * The picture fills the tile behind the caption, so it has to come first. With no caption none is
 * drawn, but the tap is still labelled with the item's title. Both conditions are turned into
 * booleans because an empty string left in the tree would be a bare text outside a Text element.
 */
function Tile({ source, caption, style }: ItemProps & { caption?: string; style: StyleProp<ViewStyle> }) {
  return (
    <Tap label={caption || source.title} onPress={() => toViewByType(source)} style={[styles.framed, style]}>
      {!!source.image && <Picture source={source.image} photo style={StyleSheet.absoluteFill} />}
      {!!caption && (
        <Text numberOfLines={1} style={styles.caption}>
          {caption}
        </Text>
      )}
    </Tap>
  );
}

/** Two low tiles stand beside a high one. */
const useHeights = windowStyles(({ ART }) => ({
  low: { height: 74 * ART },
  high: { height: 2 * 74 * ART + TILE_GAP },
}));

/**
 * The frame hides its overflow so that the picture, which fills the tile to its edges, is cut to
 * the rounded corners.
 */
const styles = StyleSheet.create({
  activity: {
    ...CFlex.sb,
    width: 120,
    paddingHorizontal: 8,
    paddingVertical: 12,
    borderRadius: 6,
    backgroundColor: CColor.CommonOrginRed,
  },
  heading: { alignSelf: 'stretch', gap: 2 },
  activityTitle: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonWhite },
  activityText: { fontSize: 11, lineHeight: 15, textAlign: 'center', color: CColor.CommonWhite },
  figures: { ...CFlex.row, ...CFlex.cc, height: 20, marginTop: 2, gap: 3 },
  figure: { flexShrink: 1, minWidth: 20, paddingHorizontal: 3, borderRadius: 3, backgroundColor: CColor.CommonWhite },
  figureText: { fontSize: 12, lineHeight: 20, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonOrginRed },
  colon: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
  enter: {
    paddingHorizontal: 14,
    paddingVertical: 3,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: CColor.CommonWhite,
  },
  framed: {
    alignItems: 'center',
    borderRadius: 6,
    borderWidth: 0.5,
    borderColor: CColor.CommonGray,
    overflow: 'hidden',
  },
  // A scrolling row has no width to share, hence the least width.
  tile: { flex: 1, minWidth: 56, justifyContent: 'center' },
  mainTile: { width: 125, paddingTop: 14 },
  caption: { maxWidth: '94%', fontSize: 12, fontWeight: '500', color: CColor.CommonDarkBlack },
});
