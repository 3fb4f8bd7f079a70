import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';

const IN_SIGHT = 10;
const HALF_HIDDEN = -30;
const SLIDE_MS = 50;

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

  useEffect(() => {
    if (!startScroll && !endScroll) return;
    const toValue = endScroll ? IN_SIGHT : HALF_HIDDEN;
    const slide = Animated.timing(left, { toValue, duration: SLIDE_MS, useNativeDriver: false });
    slide.start();
    return slide.stop;
  }, [left, startScroll, endScroll]);

  if (!isShowRedEnvelope) return null;
  return (
    <Animated.View style={[styles.float, { left }]}>
      <Tap label="预约看房" onPress={callback}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_reservation.png`} style={styles.picture} />
      </Tap>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  float: { position: 'absolute', bottom: 100, zIndex: 10 },
  picture: { width: 60, height: 60 },
});
