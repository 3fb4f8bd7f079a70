/*
 * Draws the controls of a page header: a bar below the status bar with a back arrow, and a search
 * entry, a city button and a message button to put in it. The bar sets its children in a row and
 * knows nothing else of them. The three controls keep no state. Pressing one opens a page, except
 * for the clear button of the search entry, which only calls back to its owner.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import { ClearButton, searchBox } from '#/ui/form/SearchField';
import { Icon } from '#/ui/Icon';
import { BackButton, HeaderButton } from '#/ui/page/HeaderFrame';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Height of the row of controls alone; the status bar comes on top of it.
 */
export const TOP_BAR_HEIGHT = 50;

interface TopBarProps {
  color?: string;
  style?: StyleProp<ViewStyle>;
  /** What follows the back arrow. */
  children: ReactNode;
}

/** A header that is all controls and no title. */
export function TopBar({ color = CColor.CommonBlack, style = styles.white, children }: TopBarProps) {
  // A `style` that is passed replaces the white ground and does not add to it.
  return (
    <View style={style}>
      <StatusBarComp />
      <View style={styles.bar}>
        <BackButton color={color} />
        {children}
      </View>
    </View>
  );
}

interface SearchEntryProps {
  tradeType: number;
  hint: string;
  /** What the page beneath is searched for. */
  text?: string;
  onClear?: () => void;
}

/** Looks like a search box and leads to the search page. */
export function SearchEntry({ tradeType, hint, text, onClear }: SearchEntryProps) {
  // The clear button stands beside the tap area, not in it, so clearing does not open the search
  // page. An empty `text` counts as none: the hint shows in grey and there is nothing to clear.
  return (
    <View style={[searchBox, styles.entry]}>
      <Tap hitSlop={{ top: 5, bottom: 5 }} onPress={() => push('searchPage', { tradeType })} style={styles.way}>
        <Icon name="search" size={15} color={CColor.CommonDarkGray} />
        <Text numberOfLines={1} style={[styles.searched, !text && styles.hint]}>
          {text || hint}
        </Text>
      </Tap>
      {text && onClear ? <ClearButton onPress={onClear} /> : null}
    </View>
  );
}

interface CityButtonProps {
  text: string | undefined;
  color?: string;
  textStyle?: StyleProp<TextStyle>;
  /** Draws it as a chip of this colour. */
  ground?: string;
}

export function CityButton({ text = '', color = CColor.CommonBlack, textStyle, ground }: CityButtonProps) {
  // A chip is 28 high, and its hit slop of 8 above and below brings the touch area to 44, the
  // height of the plain button.
  return (
    <Tap
      label={`切换城市，当前${text}`}
      hitSlop={ground ? 8 : 0}
      onPress={() => push('location')}
      style={[styles.city, !!ground && [styles.cityChip, { backgroundColor: ground }]]}
    >
      <Text numberOfLines={1} style={[styles.cityName, { color }, textStyle]}>
        {text}
      </Text>
      <Icon name="caret-down" size={10} color={color} />
    </Tap>
  );
}

export function MessageButton({ color = CColor.CommonBlack }: { color?: string }) {
  const open = () => push('messageList', { back: true });
  return <HeaderButton label="消息" icon="message" color={color} onPress={open} />;
}

/**
 * In the city button both `flexShrink` and `maxWidth` are needed for a long name to be cut, so
 * that the caret stays in view.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: CColor.CommonWhite },
  bar: { ...CFlex.row, ...CFlex.sc, height: TOP_BAR_HEIGHT },
  entry: { paddingHorizontal: 0 },
  way: { ...CFlex.row, ...CFlex.sc, flex: 1, height: 34, gap: 6, paddingHorizontal: 12 },
  searched: { flexShrink: 1, fontSize: 14, color: CColor.CommonBlack },
  hint: { color: CColor.CommonDarkGray },
  city: { ...CFlex.row, ...CFlex.cc, flexShrink: 1, maxWidth: '100%', height: 44, paddingHorizontal: 12, gap: 4 },
  cityChip: { height: 28, borderRadius: 14 },
  cityName: { flexShrink: 1, fontSize: 14 },
});
