/*
 * Puts a heading and a row of underlined tabs on one line, leaving the choice of tab to the
 * caller.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

interface Props<Tab> {
  title: string;
  tabs: readonly Tab[];
  /**
   * Compared by identity, so it must be one of the very objects in tabs; an equal copy would mark
   * nothing. Undefined leaves all tabs unmarked.
   */
  marked: Tab | undefined;
  onChoose: (tab: Tab) => unknown;
  style?: StyleProp<ViewStyle>;
}

/** The heading of an agent's houses, with the trades beside it, clear of the floating button. */
export function HouseTabs<Tab extends { title: string }>({ title, tabs, marked, onChoose, style }: Props<Tab>) {
  // Titles serve as keys and must differ within one row. A tap on the marked tab is reported too,
  // so the caller has to ignore it if it should do nothing.
  return (
    <View style={[styles.row, style]}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View role="tablist" style={CFlex.row}>
        {tabs.map((tab) => (
          <UnderlinedTab key={tab.title} name={tab.title} isCurrent={tab === marked} onPress={() => onChoose(tab)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, gap: 12, paddingLeft: 15 },
  title: { ...CStyle.weightFont, fontSize: 18 },
});
