/*
 * Shows the open toasts in the middle of the area above the keyboard, with an unseen mask beneath
 * them while isMasked says so. The list belongs to openDialogs; here it is only read, reduced to
 * distinct texts and cut to the newest few. The layer of toasts lets touches through, so it is the
 * mask alone that blocks the screen.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ISANDROID, ISIOS } from '#/platform/device';
import { isMasked, openDialogs, type Toast } from '#/platform/dialogs';
import { keyboard } from '#/platform/keyboard';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * The limit counts distinct texts, not toasts. They are taken from the end, so of A, B, C, D and E
 * the last three are drawn.
 */
const MOST_AT_ONCE = 3;

/** The open toasts, one under the other. Ten requests that fail alike show one text, not ten on top of each other. */
export const Toasts = observer(function Toasts() {
  const { toasts } = openDialogs;
  if (toasts.length === 0) return null;

  // A Map keeps the place of a key's first entry but the value of its last: A, B, A becomes A, B,
  // with the third toast under A. Toasts without a text share their kind as key. The same key goes
  // to React, so a repeated text keeps its box and does not fade in again.
  const distinct = new Map(toasts.map((toast) => [toast.text || toast.kind, toast]));
  return (
    <>
      {isMasked() && <Mask />}
      <View style={[styles.layer, { bottom: keyboard.height() }]}>
        {[...distinct].slice(-MOST_AT_ONCE).map(([words, toast]) => (
          <ToastBox key={words} toast={toast} />
        ))}
      </View>
    </>
  );
});

/** Takes the taps meant for the screen. The back arrow stays free: a server may never answer. */
function Mask() {
  // With an inset of 44 the header ends at 94. One mask covers it from 70 rightwards and the other
  // covers all below, which leaves the left corner free.
  const headerBottom = useSafeAreaInsets().top + 50;
  return (
    <>
      <View style={[styles.mask, { left: 70, height: headerBottom }]} />
      <View style={[styles.mask, { top: headerBottom, bottom: 0 }]} />
    </>
  );
}

function ToastBox({ toast: { kind, text } }: { toast: Toast }) {
  // The function makes the value once for each box; one made on every render would start again at
  // 0.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 1, duration: 150, useNativeDriver: ISANDROID || ISIOS });
    fade.start();
    // A box may go before its 150 ms are over, and its animation must then end with it.
    return () => fade.stop();
  }, [opacity]);

  return (
    <Animated.View
      role="alert"
      aria-live="polite"
      testID={`toast-${kind}`}
      style={[styles.box, kind !== 'info' && styles.withSign, { opacity }]}
    >
      {kind === 'loading' && <ActivityIndicator size="large" color={CColor.CommonWhite} />}
      {kind === 'success' && (
        <View style={styles.ring}>
          <View style={styles.tick} />
        </View>
      )}
      {kind === 'fail' && (
        <View style={styles.ring}>
          <View style={[styles.stroke, { transform: [{ rotate: '45deg' }] }]} />
          <View style={[styles.stroke, { transform: [{ rotate: '-45deg' }] }]} />
        </View>
      )}
      {text ? (
        <Text numberOfLines={8} style={styles.text}>
          {text}
        </Text>
      ) : null}
    </Animated.View>
  );
}

// The signs are drawn, not loaded: a toast must be whole when the network is not.
const styles = StyleSheet.create({
  mask: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 10000 },
  layer: {
    ...CFlex.cc,
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    gap: 8,
    zIndex: 10000,
    pointerEvents: 'none',
  },
  box: {
    ...CFlex.cc,
    maxWidth: '76%',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 10,
    backgroundColor: 'rgba(28,28,36,0.9)',
  },
  withSign: { minWidth: 112, gap: 10, paddingTop: 18, paddingBottom: 14 },
  ring: { ...CFlex.cc, width: 34, height: 34, borderRadius: 17, borderWidth: 2, borderColor: CColor.CommonWhite },
  tick: {
    width: 15,
    height: 8,
    marginTop: -3,
    borderLeftWidth: 2,
    borderBottomWidth: 2,
    borderColor: CColor.CommonWhite,
    transform: [{ rotate: '-45deg' }],
  },
  stroke: { position: 'absolute', width: 16, height: 2, borderRadius: 1, backgroundColor: CColor.CommonWhite },
  text: { maxWidth: '100%', fontSize: 15, lineHeight: 21, textAlign: 'center', color: CColor.CommonWhite },
});
