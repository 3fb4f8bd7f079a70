/*
 * Draws a pressable box as one `div` while the props hold only known names and plain attributes,
 * and otherwise passes them all to the framework's component. The light one leaves recognising a
 * press to the framework's hooks, which reach the element through a shared ref. The pressed state
 * they report comes back into `style` and `children` where these are functions.
 */
import { use, useRef, useState } from 'react';
import type { PressableProps, PressableStateCallbackType } from 'react-native';
import FullPressable from 'react-native-web/dist/exports/Pressable';
import IsInText from 'react-native-web/dist/exports/Text/TextAncestorContext';
import usePressEvents from 'react-native-web/dist/modules/usePressEvents';
import useResponderEvents from 'react-native-web/dist/modules/useResponderEvents';
import { asksForMore, browserStyles, element } from './element';
import { boxStyle } from './View';

const KNOWN = new Set([
  'style',
  'children',
  'disabled',
  'onPress',
  'onLongPress',
  'onKeyDown',
  'hitSlop',
  'accessible',
]);

export default function Pressable(props: PressableProps) {
  // Each way is a component of its own, so the hooks of one never mix with those of the other. A
  // change of the choice mounts the element anew.
  return asksForMore(props, KNOWN) ? <FullPressable {...props} /> : <LightPressable {...props} />;
}

function LightPressable({ onKeyDown: onKey, ...props }: PressableProps & { onKeyDown?: (event: unknown) => void }) {
  const { style, children, disabled, onPress, onLongPress, hitSlop: _, accessible: __, ...attributes } = props;
  const ref = useRef<HTMLElement>(null);
  const [pressed, setPressed] = useState(false);
  const handlers = usePressEvents(ref, { disabled, onPress, onLongPress, onPressChange: setPressed });
  useResponderEvents(ref, handlers);

  const { onClick, onContextMenu } = handlers;
  function onKeyDown(event: unknown) {
    handlers.onKeyDown(event);
    onKey?.(event);
  }
  const state = { pressed } as PressableStateCallbackType;
  // The order counts: a `tabIndex` among the attributes replaces the default, while
  // `aria-disabled` follows `disabled` alone.
  return element(
    'div',
    { tabIndex: disabled ? -1 : 0, ...attributes, 'aria-disabled': disabled, ref, onClick, onContextMenu, onKeyDown },
    [
      boxStyle(use(IsInText)),
      disabled ? styles.disabled : styles.enabled,
      typeof style === 'function' ? style(state) : style,
    ],
    typeof children === 'function' ? children(state) : children,
  );
}

const styles = browserStyles({
  enabled: { cursor: 'pointer', touchAction: 'manipulation' },
  disabled: { pointerEvents: 'box-none' },
});
