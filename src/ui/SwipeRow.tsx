import { type ReactNode, useEffect, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { ISANDROID, ISIOS } from '#/platform/device';
import { showAlert } from '#/platform/dialogs';
import { Icon } from './Icon';
import { CColor, CFlex } from './style';
import { Tap } from './Tap';
import { Text } from './Text';

const ACTION_WIDTH = 88;
/** How far a finger goes sideways before the row takes it from the list. */
const SLACK = 10;
const IS_PHONE = ISIOS || ISANDROID;

interface Props {
  /** The record shown. Lists reuse rows, and one that gets another record closes. */
  record: unknown;
  /** The text of the action. */
  action: string;
  /** Asked before the action; without it the action runs at once. */
  question?: string;
  onAction: () => unknown;
  children: ReactNode;
}

/** A row that uncovers one action when swiped to the left. In a browser a button in its corner does the same. */
export function SwipeRow({ record, action, question, onAction, children }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [slide] = useState(() => createSlide(setIsOpen));
  useEffect(() => slide.snapShut(), [record]);

  function act() {
    slide.settle(false);
    if (!question) return void onAction();
    showAlert('温馨提示', question, [
      { text: '取消', style: 'cancel' },
      { text: '确定', onPress: onAction },
    ]);
  }

  return (
    <View
      style={styles.frame}
      accessibilityActions={[{ name: 'act', label: action }]}
      onAccessibilityAction={act}
      {...slide.handlers}
    >
      <Animated.View style={[styles.row, { transform: [{ translateX: slide.offset }] }]}>
        {children}
        {isOpen && (
          <Pressable
            accessible={false}
            tabIndex={-1}
            onPress={() => slide.settle(false)}
            style={StyleSheet.absoluteFill}
          />
        )}
        {!IS_PHONE && (
          <Tap label="更多操作" aria-expanded={isOpen} onPress={() => slide.settle(!isOpen)} style={styles.more}>
            <Icon name="ellipsis" size={18} color={CColor.CommonDarkGray} />
          </Tap>
        )}
        <Tap aria-hidden={!isOpen} disabled={!isOpen} onPress={act} style={styles.action}>
          <Text style={styles.actionText}>{action}</Text>
        </Tap>
      </Animated.View>
    </View>
  );
}

function createSlide(onSettle: (isOpen: boolean) => void) {
  const offset = new Animated.Value(0);
  let rest = 0;

  function settle(open: boolean) {
    rest = open ? -ACTION_WIDTH : 0;
    onSettle(open);
    Animated.timing(offset, { toValue: rest, duration: 160, useNativeDriver: IS_PHONE }).start();
  }

  function snapShut() {
    rest = 0;
    onSettle(false);
    offset.setValue(0);
  }

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > SLACK && Math.abs(dx) > 2 * Math.abs(dy),
    // Covers the row at once: a mouse that is let go over it would otherwise click it.
    onPanResponderGrant: () => onSettle(true),
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: (_, { dx }) => offset.setValue(Math.max(-ACTION_WIDTH, Math.min(0, rest + dx))),
    // A flick counts for as far as it would carry.
    onPanResponderRelease: (_, { dx, vx }) => settle(rest + dx + vx * 100 < -ACTION_WIDTH / 2),
    onPanResponderTerminate: () => settle(rest < 0),
  });

  return { offset, settle, snapShut, handlers: panHandlers };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', userSelect: 'none' },
  row: { backgroundColor: CColor.CommonWhite },
  more: { ...CFlex.cc, position: 'absolute', right: 4, bottom: 0, width: 44, height: 36 },
  action: {
    ...CFlex.cc,
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: '100%',
    width: ACTION_WIDTH,
    backgroundColor: CColor.CommonOrginRed,
  },
  actionText: { fontSize: 15, color: CColor.CommonWhite },
});
