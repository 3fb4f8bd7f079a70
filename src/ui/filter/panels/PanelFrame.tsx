/*
 * Holds the parts that filter panels are built from: the frame, a heading, the row of buttons and
 * a selectable line. A panel passes its content and two handlers to `PanelFrame`, which either
 * lays out the content alone or adds scrolling and a `ConfirmRow` below it. Nothing here keeps
 * state or changes a filter; taps go straight to the handlers received.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { FilterBarModel } from '../FilterBar.model';
import type { FilterItem } from '../filterItem';
import { chosenText } from './OptionChips';

/**
 * The props a panel receives: `item` is the filter it shows, and `bar` the model through which it
 * reports changes to that filter.
 */
export interface PanelProps {
  bar: FilterBarModel;
  item: FilterItem;
  /** False under "更多", where one row of buttons serves all panels. */
  withConfirm?: boolean;
}

interface ConfirmProps {
  /** Without it there is no "重置". */
  onReset?: () => void;
  /**
   * Required even where the frame draws no buttons; it is simply not called then.
   */
  onConfirm: () => void;
}

/** A panel's content. On its own it scrolls where the window is too low, and ends with its buttons. */
export function PanelFrame({
  withConfirm,
  children,
  ...buttons
}: ConfirmProps & { withConfirm?: boolean; children: ReactNode }) {
  // A missing `withConfirm` counts as false, so a panel that stands on its own has to be given
  // true. In this branch `onReset` and `onConfirm` go unused, and scrolling is left to whatever
  // surrounds the panel.
  if (!withConfirm) return <View style={styles.content}>{children}</View>;
  // The buttons are outside the `ScrollView`, so they stay in view while the content scrolls. With
  // `handled`, a tap on an option is received while the keyboard is open instead of only closing
  // it.
  return (
    <>
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={[styles.content, styles.aboveButtons]}
      >
        {children}
      </ScrollView>
      <ConfirmRow {...buttons} />
    </>
  );
}

export function PanelHeading({ children }: { children: string }) {
  return <Text style={styles.heading}>{children}</Text>;
}

export function ConfirmRow({ onReset, onConfirm }: ConfirmProps) {
  // The reset button has a fixed width of 50 and the confirm button takes the rest, so confirm
  // fills the row when `onReset` is missing.
  return (
    <View style={styles.buttons}>
      {onReset && (
        <Tap onPress={onReset} style={styles.reset}>
          <Icon name="rest" size={15} />
          <Text style={styles.resetText}>重置</Text>
        </Tap>
      )}
      <Tap onPress={onConfirm} style={styles.confirm}>
        <Text style={styles.confirmText}>确定</Text>
      </Tap>
    </View>
  );
}

interface LineProps {
  label?: string;
  isChosen: boolean;
  onPress: () => void;
  fontSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** One line of a column or list, of which one is chosen. */
export function OptionLine({ label, isChosen, onPress, fontSize = 13, style }: LineProps) {
  // Later styles win: `fontSize` is set per line, `chosenText` then adds colour and weight without
  // touching the size, and the caller's `style` can override the line's height or padding.
  return (
    <Tap
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.line, isChosen && styles.chosenLine, style]}
    >
      <Text numberOfLines={1} style={[styles.lineText, { fontSize }, isChosen && chosenText]}>
        {label}
      </Text>
    </Tap>
  );
}

/**
 * `flexGrow: 0` keeps the scroll view as low as its content, so the buttons follow directly under
 * a short panel. `aboveButtons` replaces the bottom padding of 4 with 20 and must therefore come
 * after `content` in the style array.
 */
const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  content: { gap: 12, paddingHorizontal: 15, paddingTop: 16, paddingBottom: 4 },
  aboveButtons: { paddingBottom: 20 },
  heading: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  buttons: {
    flexDirection: 'row',
    gap: 15,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonGray,
    backgroundColor: CColor.CommonWhite,
  },
  reset: { width: 50, alignItems: 'center', justifyContent: 'center', gap: 3 },
  resetText: { fontSize: 11, fontWeight: 'bold', color: CColor.CommonBlack },
  confirm: {
    flex: 1,
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: CColor.CommonPurple,
  },
  confirmText: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonWhite },
  line: { height: 44, justifyContent: 'center', paddingLeft: 15, paddingRight: 4 },
  chosenLine: { backgroundColor: CColor.CommonWhite },
  lineText: { color: CColor.CommonBlack },
});
