import { type ReactNode, type Ref, useRef } from 'react';
import {
  type Insets,
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { emit } from '#/core/events';
import { isMeantForFormer } from './secondTap';

const SPACE_ROLES: TapProps['role'][] = ['checkbox', 'radio', 'switch', 'tab'];

export interface TapProps extends Omit<PressableProps, 'children' | 'style' | 'hitSlop' | 'onPress'> {
  /** The name a screen reader says. Needed where the content has no text. */
  label?: string;
  /** Called without arguments, so a model's method can be handed over as it is. */
  onPress?: () => unknown;
  /** While pressed a button dims, a row of a list is shaded. */
  feedback?: 'dim' | 'shade' | 'none';
  /** How far it dims. */
  activeOpacity?: number;
  /** Widens the touch area without taking room. */
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
}

/** The one pressable thing: a button, unless `role` says that it is a tab, a checkbox or the like. */
export function Tap({ label, onPress, feedback = 'dim', activeOpacity, hitSlop, style, children, ...rest }: TapProps) {
  const self = useRef(null);
  return (
    <Pressable
      role={rest.accessibilityRole ? undefined : 'button'}
      aria-label={label}
      hitSlop={hitSlop}
      onPress={onPress && ((event) => isMeantForFormer(self, event) || press(onPress))}
      style={({ pressed }) => [
        styles.unselectable,
        style,
        pressed && (activeOpacity ? { opacity: activeOpacity } : pressedLooks[feedback]),
      ]}
      {...(SPACE_ROLES.includes(rest.role) && pressedBySpace(rest.disabled ? undefined : onPress))}
      {...rest}
    >
      {Platform.OS === 'web' && hitSlop ? <View style={reachBeyond(hitSlop)} /> : null}
      {children}
    </Pressable>
  );
}

function press(onPress: () => unknown): unknown {
  emit('press');
  return onPress();
}

/**
 * A tappable row or card that holds buttons of its own. A finger may land anywhere on it; keyboards and
 * screen readers get a button that lies beside the inner ones instead of around them.
 */
export function TapArea({ label, children, ...rest }: TapProps & { label: string }) {
  return (
    <Tap feedback="shade" role="none" accessible={false} tabIndex={-1} {...rest}>
      <Tap
        label={label}
        feedback="none"
        disabled={rest.disabled}
        onPress={rest.onPress}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </Tap>
  );
}

/** In the browser the space bar presses only buttons by itself. */
function pressedBySpace(onPress: TapProps['onPress']) {
  return {
    onKeyDown(event: KeyboardEvent) {
      if (!onPress || event.key !== ' ' || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) onPress();
    },
  };
}

/** Browsers know no `hitSlop`: there an unseen child reaches over the edges. */
function reachBeyond(slop: number | Insets): ViewStyle {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? { top: slop, right: slop, bottom: slop, left: slop } : slop;
  return { position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left };
}

const styles = StyleSheet.create({
  // A double click would paint the text around the button blue.
  unselectable: { userSelect: 'none' },
});

const pressedLooks = StyleSheet.create({
  dim: { opacity: 0.6 },
  shade: { backgroundColor: '#F5F5F8' },
  none: {},
});
