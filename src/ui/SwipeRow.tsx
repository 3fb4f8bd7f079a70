import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import Animated, { clamp, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ISANDROID, ISIOS } from '#/platform/device';
import { showAlert } from '#/platform/dialogs';
import { DragArea } from './DragArea';
import { Icon } from './Icon';
import { CColor, CFlex } from './style';
import { Tap } from './Tap';
import { Text } from './Text';

const ACTION_WIDTH = 88;
/** How far a finger goes sideways before the row takes it from the list. */
const SLACK = 10;
const SLIDE = { duration: 160 };
/** A flick counts for as far as it would carry in so many seconds. */
const CARRY = 0.1;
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
  const { isOpen, ...slide } = useSlide(record);

  function act() {
    slide.settle(false);
    if (!question) return void onAction();
    showAlert('温馨提示', question, [
      { text: '取消', style: 'cancel' },
      { text: '确定', onPress: onAction },
    ]);
  }

  return (
    <DragArea
      gesture={slide.gesture}
      touchAction="pan-y"
      style={styles.frame}
      accessibilityActions={[{ name: 'act', label: action }]}
      onAccessibilityAction={act}
    >
      <Animated.View style={[styles.row, slide.style]}>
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
    </DragArea>
  );
}

function useSlide(record: unknown) {
  const [isOpen, setIsOpen] = useState(false);
  const offset = useSharedValue(0);
  useEffect(() => {
    setIsOpen(false);
    offset.set(0);
  }, [record, offset]);

  const moves = useMemo(() => {
    function settle(open: boolean) {
      'worklet';
      offset.set(withTiming(open ? -ACTION_WIDTH : 0, SLIDE));
      scheduleOnRN(setIsOpen, open);
    }
    const gesture = Gesture.Pan()
      .activeOffsetX([-SLACK, SLACK])
      .failOffsetY([-SLACK, SLACK])
      .onChange(({ changeX }) => offset.set(clamp(offset.get() + changeX, -ACTION_WIDTH, 0)))
      .onEnd(({ velocityX }) => settle(offset.get() + velocityX * CARRY < -ACTION_WIDTH / 2));
    return { settle, gesture };
  }, [offset]);

  const style = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return { isOpen, style, ...moves };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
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
