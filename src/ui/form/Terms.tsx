/*
 * Lays out a list of sections as one scrolling page, each with its text and optional numbered
 * items, and ends with `SafeBottom`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

export interface TermsSection {
  text: string;
  items?: string[];
}

/** A legal text to read through. */
export function Terms({ sections }: { sections: TermsSection[] }) {
  // The texts serve as React keys, so they must differ between sections, and items must differ
  // within a section. Numbers come from the position and start again in each section: index 0
  // gives （1）.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {sections.map(({ text, items }) => (
        <View key={text} style={styles.section}>
          <Text style={styles.text}>{text}</Text>
          {items?.map((item, index) => (
            <Text key={item} style={[styles.text, styles.item]}>{`（${index + 1}）${item}`}</Text>
          ))}
        </View>
      ))}
      <SafeBottom />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, padding: 20 },
  section: { gap: 6 },
  text: { fontSize: 15, lineHeight: 25, color: CColor.CommonBlack },
  item: { paddingLeft: 12, color: CColor.CommonGeneralGray },
});
