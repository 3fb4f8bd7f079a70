/*
 * Draws the row of section tabs and marks the one the customer is in. A tap only scrolls the page;
 * the mark moves once the page reports its new offset to the SectionTabs model, which this
 * observer reads. The bar itself scrolls along after a short delay.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { SectionTabs } from './SectionTabs';

/**
 * Both the least width of a tab and the unit of the bar's scroll offset, so the two change
 * together.
 */
const TAB_WIDTH = 64;
/** Up to this tab the bar rests at its start; beyond it, at its end. */
const LAST_AT_START = 3;
/**
 * Milliseconds for which the target must stay unchanged before the bar moves.
 */
const FOLLOWS_AFTER_MS = 500;

interface Props {
  sections: SectionTabs;
  /**
   * Called as a plain function, so a replacement must not rely on `this`.
   */
  scrollPageTo?: (top: number) => void;
}

export const SectionTabBar = observer(function SectionTabBar({
  sections,
  scrollPageTo = sections.scrollPageTo,
}: Props) {
  const { tabs, tabIndex, isAboveSections } = sections;
  const bar = useRef<ScrollView>(null);
  // With eight tabs, index 3 gives 0 and index 4 gives 64 * (8 - 3) = 320. Above the sections the
  // bar returns to its start even if `tabIndex` still holds a later tab.
  const x = tabIndex <= LAST_AT_START || isAboveSections ? 0 : TAB_WIDTH * (tabs.length - LAST_AT_START);
  // Runs only when `x` changes, so moving between tabs on the same side leaves the bar alone. The
  // cleanup cancels a pending scroll when the target changes or the bar unmounts.
  useEffect(() => {
    const timer = setTimeout(() => bar.current?.scrollTo({ x, animated: true }), FOLLOWS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [x]);

  // Has to stay below the hooks, which must run even while there are no tabs.
  if (tabs.length === 0) return null;
  // Tab names serve as keys, so they must be unique within a page.
  return (
    <ScrollView
      ref={bar}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.bar}
    >
      {tabs.map(({ name, top }, index) => (
        <Tap
          key={name}
          role="tab"
          aria-selected={index === tabIndex}
          onPress={() => scrollPageTo(top)}
          style={styles.tab}
        >
          <Text style={[styles.name, index === tabIndex && styles.current]}>{name}</Text>
          {index === tabIndex && (
            <Picture source={`${IMAGE_OTHER_URL}/app_home_choose_tag.png`} style={styles.marker} />
          )}
        </Tap>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  bar: { flexGrow: 1, paddingHorizontal: 6 },
  tab: { ...CFlex.cc, flexGrow: 1, minWidth: TAB_WIDTH, height: 40, paddingHorizontal: 8, paddingBottom: 4 },
  name: { fontSize: 13, color: CColor.CommonGeneralGray },
  current: { fontWeight: 'bold', color: CColor.CommonBlack },
  marker: { position: 'absolute', bottom: 3, width: 20, height: 6 },
});
