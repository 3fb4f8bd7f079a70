/*
 * Draws a cover picture and what lies over it. `Cover` is the frame: it clips to rounded corners,
 * spreads the picture over its whole area and draws its children afterwards, so that they come out
 * on top. The badges, the place strip and the media marks position themselves absolutely against
 * the frame they are put in, each at its own edge or corner. None of them keeps state, and badges
 * and marks draw nothing when they have nothing to show.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { appPictures } from '../appPictures';
import { Picture } from '../Picture';
import { CColor, CFlex } from '../style';
import { Text } from '../Text';

interface CoverProps {
  source: string | undefined;
  fallback?: string;
  /** Asks the cloud store for the picture in list size. */
  listSize?: boolean;
  /**
   * Has to give the cover its size, since the picture only fills the frame and does not stretch
   * it.
   */
  style: StyleProp<ViewStyle>;
  /** Badges and marks that lie over the picture. */
  children?: ReactNode;
}

export function Cover({ source, fallback = Constants.DEFAULT_HOUSE, listSize, style, children }: CoverProps) {
  // The fallback gets the suffix too, so both come in list size. A missing source must stay
  // missing: joined to the suffix it would turn into a string that names no picture.
  const suffix = listSize ? Constants.IMAGE_SUFFIX : '';
  return (
    <View style={[styles.cover, style]}>
      <Picture source={source && source + suffix} fallback={fallback + suffix} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  );
}

interface CoverBadgeProps {
  text: string | undefined;
  /**
   * The ground behind the words; the words themselves are white.
   */
  color?: string;
  /** Its `lineHeight` is its height. */
  style?: StyleProp<TextStyle>;
}

/** Words in the top left corner of a cover; nothing without words. */
export function CoverBadge({ text, color = '#f2575b', style }: CoverBadgeProps) {
  // An empty string counts as no words too, or its padding would leave a coloured patch.
  if (!text) return null;
  return (
    <Text numberOfLines={1} style={[styles.badge, { backgroundColor: color }, style]}>
      {text}
    </Text>
  );
}

/** The same for what can no longer be had. */
export function GoneBadge({ text }: { text: string }) {
  return <CoverBadge text={text} color={CColor.CommonGeneralGray} />;
}

/** Where the home lies, over the foot of its cover. In a mixed feed its `kind` stands first. */
export function CoverPlace({ kind, place }: { kind?: string; place: string }) {
  // `!!` keeps an empty `kind` from reaching the `View` as a bare string, which React Native
  // allows only inside a `Text`.
  return (
    <View style={styles.place}>
      {!!kind && <Text style={styles.kind}>{`${kind}  I  `}</Text>}
      <Picture source={`${IMAGE_ICON_URL}/app_icon_location_white.png`} style={styles.pin} />
      <Text numberOfLines={1} style={styles.placeText}>
        {place}
      </Text>
    </View>
  );
}

interface MediaMarksProps {
  of: { vrUrl?: string; videoUrl?: string };
  /**
   * Each value is also the name of a style below, so a new corner needs an entry there.
   */
  corner?: 'bottomLeft' | 'topRight';
}

export function MediaMarks({ of: { vrUrl, videoUrl }, corner = 'bottomLeft' }: MediaMarksProps) {
  if (!vrUrl && !videoUrl) return null;
  return (
    <View style={[styles.marks, styles[corner]]}>
      {!!vrUrl && <Picture source={appPictures['house_icon_vr.png']} label="VR" style={styles.mark} />}
      {!!videoUrl && <Picture source={appPictures['house_icon_video.png']} label="视频" style={styles.mark} />}
    </View>
  );
}

/**
 * The cover's `overflow` also trims the badge's top left corner, so the badge rounds only the
 * opposite one.
 */
const styles = StyleSheet.create({
  cover: { borderRadius: 5, overflow: 'hidden' },
  badge: {
    position: 'absolute',
    top: 0,
    left: 0,
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderBottomRightRadius: 6,
    fontSize: 10,
    lineHeight: 18,
    fontWeight: '500',
    color: CColor.CommonWhite,
  },
  place: {
    ...CFlex.row,
    ...CFlex.sc,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 24,
    paddingHorizontal: 8,
    backgroundColor: 'rgba(0,0,0,0.38)',
  },
  kind: { flexShrink: 0, fontSize: 10, fontWeight: 'bold', color: CColor.CommonWhite },
  pin: { width: 11, height: 11, marginRight: 2 },
  placeText: { flexShrink: 1, fontSize: 10, color: CColor.CommonWhite },
  marks: { ...CFlex.row, position: 'absolute', gap: 4 },
  bottomLeft: { left: 5, bottom: 5 },
  topRight: { right: 6, top: 6 },
  mark: { width: 22, height: 22 },
});
