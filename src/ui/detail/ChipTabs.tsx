/*
 * Shows tabs as chips in a strip that scrolls sideways. The parent holds the choice: a tap hands
 * back the tab object itself, and the mark follows `chosen`.
 */
import { StyleSheet, View } from 'react-native';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Strip } from './Strip';

/**
 * `chosen` is compared by identity, so it must be one of the objects in `tabs`; an equal copy
 * marks nothing. Labels are the keys and must differ.
 */
interface Props<Tab> {
  tabs: readonly Tab[];
  chosen: Tab;
  onChoose: (tab: Tab) => void;
}

/** A strip of chips of which one is chosen. */
export function ChipTabs<Tab extends { label: string }>({ tabs, chosen, onChoose }: Props<Tab>) {
  return (
    <View role="tablist">
      <Strip gap={8}>
        {tabs.map((tab) => (
          <Tap
            key={tab.label}
            role="tab"
            aria-selected={tab === chosen}
            onPress={() => onChoose(tab)}
            style={styles.tab}
          >
            <Text style={[styles.chip, tab === chosen && styles.chosenChip]}>{tab.label}</Text>
          </Tap>
        ))}
      </Strip>
    </View>
  );
}

/**
 * The radius of 14 is half the line height of 28, which rounds the ends fully.
 */
const styles = StyleSheet.create({
  tab: { paddingTop: 12, paddingBottom: 6 },
  chip: {
    paddingHorizontal: 15,
    overflow: 'hidden',
    borderRadius: 14,
    fontSize: 13,
    lineHeight: 28,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.CommonBackground,
  },
  chosenChip: { fontWeight: 'bold', color: CColor.CommonPurple, backgroundColor: '#F5F5FF' },
});
