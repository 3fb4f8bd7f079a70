/*
 * Supplies the two parts that the activity banners share: a strip with turning lines and a count
 * of viewers, and a tab that leads to the rules. The caller owns the data and the placing; nothing
 * is loaded here.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ActivityTicker } from '#/core/records/order';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Ticker, useTurns } from '#/ui/Ticker';

const TURN_EVERY_MS = 2000;
/**
 * Pill, text line and ticker window all use this height, so a single line fills the window
 * exactly. Half of it, 13, rounds the pill's ends.
 */
const HEIGHT = 26;

/** Who has just ordered, one line after the other, and how many have looked. */
export function TickerStrip({ ticker, style }: { ticker: ActivityTicker | undefined; style?: StyleProp<ViewStyle> }) {
  // Without a ticker the count reads `--`; a ticker that has no count reads 0. The viewers' pill
  // stays at the right even when there are no lines.
  return (
    <View style={[styles.strip, style]}>
      {Array.isArray(ticker?.sign) && ticker.sign.length > 0 && <Lines lines={ticker.sign} />}
      <View style={[styles.pill, styles.viewers]}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_activity_hot.png`} style={styles.icon} />
        <Text style={styles.text}>{`已${ticker ? (ticker.count ?? 0) : '--'}人浏览`}</Text>
      </View>
    </View>
  );
}

/**
 * A component of its own because `useTurns` is a hook and may not be called conditionally. It is
 * mounted only with at least one line.
 */
function Lines({ lines }: { lines: string[] }) {
  const line = useTurns(lines, TURN_EVERY_MS);
  return (
    <View style={[styles.pill, styles.window]}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_activity_persion.png`} style={styles.icon} />
      <Ticker line={line} height={HEIGHT}>
        <Text numberOfLines={1} style={styles.text}>
          {line}
        </Text>
      </Ticker>
    </View>
  );
}

/** Hangs at the right edge of a banner. */
export function RulesTab({ top, onPress }: { top: number; onPress: () => void }) {
  // A slop of 9 on every side makes the 26 high tab 44 high to the touch.
  return (
    <Tap hitSlop={9} onPress={onPress} style={[styles.pill, styles.rules, { top }]}>
      <Text style={styles.text}>活动规则</Text>
      <Icon name="right" size={10} color={CColor.CommonWhite} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  strip: { ...CFlex.row, ...CFlex.sc, gap: 10, paddingHorizontal: 12 },
  pill: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 4,
    height: HEIGHT,
    paddingHorizontal: 10,
    borderRadius: HEIGHT / 2,
    backgroundColor: 'rgba(0,0,0,0.22)',
  },
  window: { flex: 1, gap: 0, paddingRight: 0 },
  viewers: { marginLeft: 'auto' },
  rules: {
    position: 'absolute',
    right: 0,
    gap: 2,
    paddingRight: 6,
    borderTopRightRadius: 0,
    borderBottomRightRadius: 0,
  },
  icon: { width: 14, height: 14 },
  text: { fontSize: 12, lineHeight: HEIGHT, color: CColor.CommonWhite },
});
