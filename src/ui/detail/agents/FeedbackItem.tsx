/*
 * Shows the feedback on one viewing: the customer's answers, drawn from a table of labels and
 * fields, and below them the agent's own words.
 */
import { StyleSheet, View } from 'react-native';
import type { ViewingFeedback } from '#/core/records/house';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * Stands for a missing answer and an empty one alike, since the fields are tested with `||`.
 */
const NOTHING_SAID = '暂无';

/**
 * `as const` keeps the field names literal, so `item[field]` is type-checked. The order here is
 * the order on the screen.
 */
const CUSTOMERS_ANSWERS = [
  ['客户期望售价差距:', 'customersBargain'],
  ['客户最满意的地方:', 'customersSatisfaction'],
  ['客户最不满意的地方:', 'customersDissatisfaction'],
] as const;

/** What was said after a viewing. The customer's answers are for the owner: `isShow` false leaves them out. */
export function FeedbackItem({ item, isShow = true }: { item: ViewingFeedback; isShow?: boolean }) {
  // With `isShow` false the agent's label goes too, as there is no other text left to tell his
  // words from.
  return (
    <View style={styles.feedback}>
      {isShow &&
        CUSTOMERS_ANSWERS.map(([label, field]) => (
          <View key={field}>
            <Text style={styles.label}>{label}</Text>
            <Text style={[styles.words, styles.answer]}>{item[field] || NOTHING_SAID}</Text>
          </View>
        ))}
      <View>
        {isShow && <Text style={styles.label}>经纪人带看反馈:</Text>}
        <Text style={styles.words}>{item.agentAppraisingHouse || NOTHING_SAID}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  feedback: { gap: 10, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 6, backgroundColor: CColor.PaleGray },
  label: { fontSize: 12, lineHeight: 20, color: CColor.CommonDarkGray },
  words: { fontSize: 14, lineHeight: 22, color: CColor.CommonBlack },
  answer: { color: CColor.CommonPurple },
});
