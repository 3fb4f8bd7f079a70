/*
 * Shows promotion slides in a looping carousel that advances by itself. Two public components set
 * the height and what a tap does, and share `Banners` for the rest: one passes the slide to
 * `openBanner`, the other hands only the slide's page to `openFromOutside`.
 */
import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { openFromOutside } from '#/core/navigation';
import type { LayoutCategory, LayoutItem } from '#/core/records/layout';
import { ISANDROID } from '#/platform/device';
import { Carousel } from '../gallery/Carousel';
import { Picture } from '../Picture';
import { CColor } from '../style';
import { Tap } from '../Tap';
import { openBanner } from './layoutTargets';

/**
 * `memo` skips drawing while `carousel` is the same array, so a parent should not build a new one
 * each time.
 */
export const HeaderSwiper = memo(function HeaderSwiper({ carousel }: { carousel: readonly LayoutItem[] }) {
  return <Banners slides={carousel} height={170} dotsStyle={styles.aboveSearchBox} onPress={openBanner} />;
});

/** A tall ground for the top of a page with the slides of the first category, or a short plain one without slides. */
export function HomeTopBG({ source }: { source?: readonly LayoutCategory[] }) {
  const slides = source?.[0]?.items;
  // Covers a missing source, a missing category and an empty list alike.
  if (!slides?.length) return <View style={styles.plainTop} />;
  return (
    <View style={styles.tallTop}>
      <Banners slides={slides} height={160} onPress={({ page }) => openFromOutside(page)} />
    </View>
  );
}

interface BannersProps {
  slides: readonly LayoutItem[];
  height: number;
  dotsStyle?: ViewStyle;
  onPress: (slide: LayoutItem) => void;
}

function Banners(props: BannersProps) {
  // A slide without a title is labelled by its place, counted from one: the first becomes 活动1.
  return (
    <Carousel
      slides={props.slides}
      loop
      autoplay
      style={{ height: props.height }}
      dotsStyle={props.dotsStyle}
      activeDotStyle={styles.currentDot}
      renderSlide={(slide, index) => (
        <Tap
          label={slide.title || `活动${index + 1}`}
          feedback="none"
          onPress={() => props.onPress(slide)}
          style={styles.fill}
        >
          <Picture source={slide.image} photo style={styles.fill} />
        </Tap>
      )}
    />
  );
}

/**
 * With its 160 high slides the tall top measures 303 on Android and 283 elsewhere.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  aboveSearchBox: { bottom: 18 },
  currentDot: { width: 8, height: 8, backgroundColor: CColor.CommonDarkBlack },
  plainTop: { height: 150, backgroundColor: CColor.CommonWhite },
  tallTop: { paddingTop: ISANDROID ? 143 : 123 },
});
