/*
 * Gives a scroll view pull-to-refresh in the browser. `watchPull` reports the share of a full
 * pull, from 0 to 1, which lowers, turns and fades in a disc above the content. A full pull or a
 * press of the disc asks the caller to refresh. The caller owns `refreshing`; while it is true the
 * disc stays down and shows a spinner.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { ignoreClickAfterDrag } from './dragClick';
import { watchPull } from './pull.web';

const INK = '#6D6DF7';
const DISC = 40;
/** How far the disc comes down for a full pull. */
const TRAVEL = DISC + 24;

/** Wraps the scroll view. Its disc waits above the edge; for the keyboard it is a button that comes down on focus. */
export function RefreshControl({ refreshing, onRefresh, children }: RefreshControlProps) {
  const frame = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const [isFocused, setFocused] = useState(false);

  const refresh = () => refreshing || onRefresh?.();
  // The effect below runs once, so a plain function would keep the `refreshing` and `onRefresh` of
  // the first render; an effect event sees the latest ones.
  const onFullPull = useEffectEvent(refresh);
  useEffect(() => watchPull(frame.current as unknown as HTMLElement, setPulled, onFullPull), []);
  useEffect(() => ignoreClickAfterDrag(frame.current), []);

  const shown = refreshing || isFocused ? 1 : pulled;
  // At rest the disc lies at -40, just out of view. Half a pull gives 32 - 40 = -8, a full one 64
  // - 40 = 24. Only `pulled` turns it, so focus brings it down upright.
  const place = { opacity: shown, transform: [{ translateY: shown * TRAVEL - DISC }, { rotate: `${pulled}turn` }] };
  return (
    <View ref={frame} style={styles.frame}>
      <View style={styles.lane}>
        <Pressable
          role="button"
          aria-label="刷新"
          aria-busy={refreshing}
          onPress={refresh}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[styles.disc, place]}
        >
          {refreshing ? (
            <ActivityIndicator color={INK} />
          ) : (
            <svg aria-hidden="true" width={20} viewBox="0 0 20 20" fill="none" stroke={INK} strokeWidth={2}>
              <path d="M17 10a7 7 0 1 1-2.3-5.2L17 7M17 2v5h-5" />
            </svg>
          )}
        </Pressable>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  lane: {
    position: 'absolute',
    inset: 0,
    zIndex: 1,
    alignItems: 'center',
    pointerEvents: 'none',
    ...{ overflowY: 'clip' },
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: '#FFF',
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
    ...{ transitionProperty: 'transform, opacity', transitionDuration: '150ms' },
  },
});
