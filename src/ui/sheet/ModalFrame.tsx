import Portal from '@ant-design/react-native/es/portal';
import {
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useInsertionEffect,
  useRef,
  useSyncExternalStore,
} from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { frontScreenId, onNavigation } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';
import { Arrival } from '#/platform/arrival';
import { backKey } from '#/platform/backKey';
import { ISANDROID } from '#/platform/device';
import { focusTrap } from '#/platform/focusTrap';
import { Tap } from '#/ui/Tap';
import { AboveKeyboard } from '../page/AboveKeyboard';

interface OverlayProps {
  /** What a screen reader calls the window. */
  label?: string;
  role?: 'dialog' | 'alertdialog';
  /** The backdrop was tapped, or Escape pressed. */
  onDismiss?: () => void;
  /** For an Escape, or the browser's back button, that does something else than the backdrop. */
  onEscape?: () => void;
  /** Android's back key; without this it does nothing. */
  onBackKey?: () => void;
  /** How far below its place the content starts. With 0 it is there at once. */
  rise?: number;
  /** Where the content stands in the window, and the backdrop's colour. */
  positionStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The window of a screen's sheets and dialogs: above all screens, below the toasts and alerts.
 * It steps aside while another screen covers its own.
 */
export function ModalFrame({ visible, ...overlay }: OverlayProps & { visible: boolean }) {
  const screenId = useContext(ScreenIdContext);
  const isShown = useSyncExternalStore(onNavigation, () => visible && (!screenId || screenId === frontScreenId()));
  if (!isShown) return null;
  return (
    <Portal>
      <ScreenIdContext value={screenId}>
        <Overlay {...overlay} />
      </ScreenIdContext>
    </Portal>
  );
}

/** Covers its parent, dims it and holds the focus. It never closes by itself. */
export function Overlay({
  label,
  role = 'dialog',
  onDismiss,
  onEscape = onDismiss,
  rise = 120,
  ...props
}: OverlayProps) {
  const { backgroundColor = 'rgba(0,0,0,0.4)', ...position } = StyleSheet.flatten(props.positionStyle) ?? {};
  const frame = useRef<View>(null);
  const escaped = useEffectEvent(() => onEscape?.());
  const backKeyPressed = useEffectEvent(() => {
    (ISANDROID ? props.onBackKey : onEscape)?.();
    return true;
  });

  // Any later it would also close the keyboard of a field that the sheet brings along.
  useInsertionEffect(focusTrap.prepare, []);
  useEffect(() => focusTrap.hold(frame.current, () => escaped()), []);
  useEffect(() => backKey.listen(() => backKeyPressed()), []);

  const backdrop = (
    <Tap
      testID="backdrop"
      role="none"
      feedback="none"
      accessible={false}
      tabIndex={-1}
      onPress={() => onDismiss?.()}
      style={[styles.cover, noControlLook, { backgroundColor }]}
    />
  );
  return (
    <View ref={frame} role={role} aria-modal aria-label={label} tabIndex={-1} style={[styles.cover, styles.window]}>
      <AboveKeyboard>
        <Arrival backdrop={backdrop} rise={rise} position={position}>
          {props.children}
        </Arrival>
      </AboveKeyboard>
    </View>
  );
}

/** For what takes taps or the focus without being a control. */
export const noControlLook: TextStyle = { cursor: 'auto', userSelect: 'auto', outlineStyle: 'solid', outlineWidth: 0 };

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  window: { ...noControlLook, overflow: 'hidden' },
});
