/*
 * Supplies the buttons, tabs and layers that screens lay over a video. `Controls` fills the parent
 * within the safe area, and the buttons are placed inside it. Containers that only arrange their
 * children let touches through to what lies below, while `PauseLayer` covers the parent in order
 * to catch them. White signs on the half-transparent `SMOKE` stay readable whatever the picture
 * shows. The parts hold no playback state; they draw what their props say and report taps.
 */
import { isValidElement, type ReactElement, type ReactNode } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pop } from '#/core/navigation';
import { IMAGE_GIF_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { useIsFront } from '#/core/useIsFront';
import { ISIOS } from '#/platform/device';
import { Icon, type IconName } from '#/ui/Icon';
import { Picture, type PictureSource } from '#/ui/Picture';
import { LOAD_AGAIN, withAllThatFailed } from '#/ui/page/states/Loading';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

// The controls that lie over a picture of any brightness.

export const NIGHT = CColor.CommonDarkBlack;
/**
 * Dark enough for white signs, yet the video shines through. The round and side buttons, the tabs
 * and `pill` share it, so a change here alters them together.
 */
export const SMOKE = 'rgba(0,0,0,0.42)';

/** Covers its parent but keeps clear of the notch and the lower edge. Taps beside its children go through. */
export function Controls({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  // The insets are set as offsets, not as padding, so a caller's padding adds to them: an inset of
  // 47 and a `paddingTop` of 18 put the first child 65 below the parent's edge. The caller's style
  // comes last and can override the offsets too.
  const { top, bottom, left, right } = useSafeAreaInsets();
  // On Android the whole app ends above the navigation bar.
  return <View style={[styles.controls, { top, left, right, bottom: ISIOS ? bottom : 0 }, style]}>{children}</View>;
}

/**
 * React Native merges the props of all mounted status bars, so this one is removed while its
 * screen is not in front; otherwise it could colour the bar of the screen above it.
 */
export function LightStatusBar() {
  return useIsFront() ? <StatusBar barStyle="light-content" /> : null;
}

/**
 * The circle measures 36, and 4 more on every side make a touch area of 44. As there is no text
 * inside, `label` is the button's only name for a screen reader.
 */
export function RoundButton({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => unknown }) {
  return (
    <Tap label={label} hitSlop={4} onPress={onPress} style={styles.round}>
      <Icon name={icon} size={18} color={CColor.CommonWhite} />
    </Tap>
  );
}

/** The back arrow, and what stands in the middle of the upper edge. */
export function TopBar({ children }: { children?: ReactNode }) {
  // The 12 of left padding and the 36 of the button equal the 48 of right padding, so the middle
  // part is centred on the whole bar. Changing one of these numbers shifts it.
  return (
    <View style={styles.topBar}>
      <RoundButton label="返回" icon="left" onPress={pop} />
      <View style={styles.topMiddle}>{children}</View>
    </View>
  );
}

/**
 * Keys are compared with `===`, so an object used as a key must be the very same object in `tabs`
 * and `current`. Titles must differ, as they are the React keys.
 */
interface TabsProps<Key> {
  tabs: readonly { key: Key; title: string }[];
  current: Key;
  onChoose: (key: Key) => void;
}

/**
 * The underline is positioned absolutely, so it takes no space and the title does not move when
 * its tab is chosen.
 */
export function TopTabs<Key>({ tabs, current, onChoose }: TabsProps<Key>) {
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs.map(({ key, title }) => (
        <Tap key={title} role="tab" aria-selected={key === current} onPress={() => onChoose(key)} style={styles.tab}>
          <Text style={[styles.tabTitle, key === current && styles.currentTitle]}>{title}</Text>
          {key === current && <View style={styles.underline} />}
        </Tap>
      ))}
    </View>
  );
}

interface SideButtonProps {
  title: string;
  /**
   * Either the source of a picture, drawn at 24 by 24, or a finished element, which is used as it
   * is and brings its own size.
   */
  icon: PictureSource | ReactElement;
  /** What a screen reader says, where that is more than the title. */
  label?: string;
  /**
   * Turns the button into a circle of 46 by 46 without text. The title is still needed, since it
   * is the default for `label`.
   */
  hidesTitle?: boolean;
  onPress: () => unknown;
}

export function SideButton({ title, icon, label = title, hidesTitle, onPress }: SideButtonProps) {
  return (
    <Tap label={label} onPress={onPress} style={[styles.side, hidesTitle && styles.roundSide]}>
      {isValidElement(icon) ? icon : <Picture source={icon as PictureSource} style={styles.sideIcon} />}
      {!hidesTitle && <Text style={styles.sideTitle}>{title}</Text>}
    </Tap>
  );
}

/**
 * Touches in the 8 points between two buttons go through to the video.
 */
export function SideColumn({ children }: { children: ReactNode }) {
  return <View style={styles.column}>{children}</View>;
}

export function PlaySign({ size = 50 }: { size?: number }) {
  return <Icon filled name="play-circle" size={size} color="rgba(255,255,255,0.9)" />;
}

/** Takes the taps on a video; while that is paused it dims the picture and shows the way on. */
export function PauseLayer({ isPaused, size, onPress }: { isPaused: boolean; size?: number; onPress: () => void }) {
  // The label names what a tap will do, not the present state: while paused it says 播放. The layer
  // remains in both states, so controls that need their own taps must be drawn after it. Without a
  // `size` the sign takes its default of 50.
  return (
    <Tap
      label={isPaused ? '播放' : '暂停'}
      feedback="none"
      onPress={onPress}
      style={[styles.centre, isPaused && styles.veil]}
    >
      {isPaused && <PlaySign size={size} />}
    </Tap>
  );
}

/**
 * The outer view fills the parent just to centre the pill, and lets touches beside it through.
 * Being absolutely positioned, it does not push the other children of `Controls` about.
 */
export function RetryPill({ text = LOAD_AGAIN, onPress }: { text?: string; onPress: () => unknown }) {
  return (
    <View style={[styles.centre, styles.passing]}>
      <Tap onPress={withAllThatFailed(onPress)} style={styles.retry}>
        <Icon name="reload" size={15} color={CColor.CommonWhite} />
        <Text style={styles.retryText}>{text}</Text>
      </Tap>
    </View>
  );
}

/** Fills its parent while there is no video yet. */
export function Waiting({ picture = `${IMAGE_OTHER_URL}/app_video_loading_1.jpg`, isOver = false }) {
  // With `isOver` the still picture remains but the loading wheel goes, as nothing more is to
  // come. The wheel follows the picture so that it is drawn on top.
  return (
    <View style={styles.centre}>
      <Picture source={picture} fit="cover" style={StyleSheet.absoluteFill} />
      {!isOver && <Picture source={`${IMAGE_GIF_URL}/app_icon_loading.gif`} label="加载中" style={styles.wheel} />}
    </View>
  );
}

/** A few words after an icon, on a dark ground. */
export const pill = StyleSheet.create({
  frame: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 4,
    height: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: SMOKE,
  },
  icon: { width: 15, height: 15 },
  text: { fontSize: 12, color: CColor.CommonWhite },
});

/**
 * `box-none` means that a view ignores touches itself while its children still get them.
 * `roundSide` is applied after `side` and replaces its height and radius; the width of 46 stays,
 * and half of it is the radius 23.
 */
const styles = StyleSheet.create({
  controls: { position: 'absolute', pointerEvents: 'box-none' },
  passing: { pointerEvents: 'box-none' },
  centre: { ...StyleSheet.absoluteFill, ...CFlex.cc },
  veil: { backgroundColor: 'rgba(0,0,0,0.3)' },
  round: { ...CFlex.cc, width: 36, height: 36, borderRadius: 18, backgroundColor: SMOKE },
  topBar: { ...CFlex.row, ...CFlex.sc, height: 56, paddingLeft: 12, paddingRight: 48, pointerEvents: 'box-none' },
  topMiddle: { ...CFlex.cc, flex: 1, pointerEvents: 'box-none' },
  tabs: { ...CFlex.row, paddingHorizontal: 6, borderRadius: 18, backgroundColor: SMOKE },
  tab: { ...CFlex.cc, height: 36, paddingHorizontal: 12 },
  tabTitle: { fontSize: 15, color: 'rgba(255,255,255,0.75)' },
  currentTitle: { fontWeight: 'bold', color: CColor.CommonWhite },
  underline: { position: 'absolute', bottom: 3, width: 16, height: 2, borderRadius: 1, backgroundColor: '#fff' },
  column: { alignItems: 'center', gap: 8, marginRight: 3, pointerEvents: 'box-none' },
  side: { ...CFlex.cc, gap: 2, width: 46, height: 52, borderRadius: 14, backgroundColor: SMOKE },
  roundSide: { height: 46, borderRadius: 23 },
  sideIcon: { width: 24, height: 24 },
  sideTitle: { fontSize: 11, lineHeight: 14, color: CColor.CommonWhite },
  retry: {
    ...CFlex.row,
    ...CFlex.cc,
    gap: 6,
    height: 52,
    paddingHorizontal: 20,
    borderRadius: 26,
    backgroundColor: '#26262B',
  },
  retryText: { fontSize: 14, color: CColor.CommonWhite },
  wheel: { width: 45, height: 45 },
});
