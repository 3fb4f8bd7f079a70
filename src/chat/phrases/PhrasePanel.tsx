/*
 * Shows phrases in a scrolling list above a bar that leads to the screens for adding and managing
 * them. The phrases and the pick handler come from the parent, so a tap on a phrase only reports
 * its text.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { QuickPhrase } from '#/core/records/customer';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The saved phrases under the chat's input row. */
export function PhrasePanel({ phrases, onPick }: { phrases: QuickPhrase[]; onPick: (content: string) => void }) {
  // A row shows two lines at most, but onPick gets the full text. Taps on rows count even while
  // the keyboard is up, instead of just closing it. The add button passes no guid, which is what
  // makes the next screen start a new phrase.
  return (
    <View style={styles.panel}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.list}>
        {phrases.map(({ guid, content }) => (
          <Tap key={guid} feedback="shade" onPress={() => onPick(content ?? '')} style={styles.phrase}>
            <Text numberOfLines={2} style={styles.text}>
              {content}
            </Text>
          </Tap>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <Tap onPress={() => push('addSentences', {})} style={styles.action}>
          <Icon name="plus" size={15} color={CColor.CommonBlue} />
          <Text style={[styles.text, styles.add]}>添加常用语</Text>
        </Tap>
        <Tap onPress={() => push('managerSentences')} style={styles.action}>
          <Text style={[styles.text, styles.manage]}>管理</Text>
        </Tap>
      </View>
    </View>
  );
}

/**
 * The list does not grow, so with few phrases or many it stays 180 high and the panel is 230 with
 * its bar.
 */
const styles = StyleSheet.create({
  panel: { backgroundColor: CColor.CommonWhite },
  list: { height: 180, flexGrow: 0 },
  phrase: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 0.5,
    borderBottomColor: CColor.CommonGray,
  },
  text: { fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
  bar: { ...CFlex.row, ...CFlex.sb, height: 50, borderTopWidth: 0.5, borderTopColor: CColor.CommonGray },
  action: { ...CFlex.row, ...CFlex.cc, gap: 5, height: '100%', paddingHorizontal: 16 },
  add: { color: CColor.CommonBlue },
  manage: { color: CColor.CommonGeneralGray },
});
