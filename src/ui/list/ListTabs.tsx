import { StyleSheet, View } from 'react-native';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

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
        <Tap
          key={tab.title}
          role="tab"
          aria-selected={tab === current}
          onPress={() => tab === current || onChoose(tab)}
          style={styles.tab}
        >
          <Text style={[styles.title, tab === current && styles.currentTitle]}>{tab.title}</Text>
          {tab === current && <View style={styles.bar} />}
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CStyle.border_bottom, backgroundColor: CColor.CommonWhite },
  tab: { ...CFlex.cc, flex: 1, height: 46 },
  title: { fontSize: 15, color: CColor.CommonGeneralGray },
  currentTitle: { fontWeight: 'bold', color: CColor.CommonPurple },
  bar: { position: 'absolute', bottom: 3, width: 20, height: 3, borderRadius: 2, backgroundColor: CColor.CommonPurple },
});
