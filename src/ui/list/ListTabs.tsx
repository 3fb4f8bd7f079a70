import { StyleSheet, View } from 'react-native';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { UnderlinedTab } from './UnderlinedTab';

interface Props<Tab> {
  tabs: readonly Tab[];
  current: Tab;
  /** Not told of a tap on the current tab. */
  onChoose: (tab: Tab) => unknown;
}

/** The titles under a page's header, each with a list of its own. */
export function ListTabs<Tab extends { title: string }>({ tabs, current, onChoose }: Props<Tab>) {
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map((tab) => (
        <UnderlinedTab
          key={tab.title}
          name={tab.title}
          isCurrent={tab === current}
          onPress={() => tab === current || onChoose(tab)}
          style={styles.tab}
          nameStyle={styles.title}
          barStyle={styles.bar}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CStyle.border_bottom, backgroundColor: CColor.CommonWhite },
  tab: { flex: 1, paddingHorizontal: 0 },
  title: { fontSize: 15, color: CColor.CommonGeneralGray },
  bar: { bottom: 3, width: 20 },
});
