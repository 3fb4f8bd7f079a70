import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { ISIOS } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';

/** At the edge, beside the page's texts. */
const IN_SIGHT = -21;
const HALF_HIDDEN = -30;
const SIZE = 60;
const SLIDE_MS = 50;
/** Clear of the agent bar and the tip over it. */
const ABOVE_BAR = 100;

interface Props {
  /** The guid of the page's agent: without one there is nobody to book with. */
  isShowRedEnvelope?: string | boolean | null;
  startScroll?: boolean;
  endScroll?: boolean;
  callback?: () => unknown;
}

/** The button at the left edge that books a viewing. It steps aside while the page scrolls. */
export function ReservationFloat({ isShowRedEnvelope, startScroll, endScroll, callback }: Props) {
  const [left] = useState(() => new Animated.Value(IN_SIGHT));
  const { bottom } = useSafeAreaInsets();

  useEffect(() => {
    if (!startScroll && !endScroll) return;
    const toValue = endScroll ? IN_SIGHT : HALF_HIDDEN;
    const slide = Animated.timing(left, { toValue, duration: SLIDE_MS, useNativeDriver: false });
    slide.start();
    return slide.stop;
  }, [left, startScroll, endScroll]);

  if (!isShowRedEnvelope) return null;
  return (
    <Tap
      label="预约看房"
      hitSlop={{ right: 10 }}
      onPress={callback}
      style={[styles.float, { bottom: ABOVE_BAR + (ISIOS ? bottom : 0) }]}
    >
      <Animated.View testID="reservation" style={{ left }}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_reservation.png`} style={styles.picture} />
      </Animated.View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  float: { position: 'absolute', left: 0, zIndex: 10, width: SIZE + IN_SIGHT, overflow: 'hidden' },
  picture: { width: SIZE, height: SIZE },
});
