/*
 * Lays out ready-made questions as chips in a strip of columns and hands the text of the tapped
 * one to `onAsk`. It keeps no state and sends nothing itself; `isHomeForSale` alone picks the
 * table of questions. The chip is exported for use outside the strip, and its `mark` is for such
 * callers, as the strip passes none.
 */
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BlockTitle } from '../Block';
import { Strip } from '../Strip';
import { QUESTIONS_OF_OTHERS, QUICK_QUESTIONS } from '../tables';

interface Props extends Pick<ChipProps, 'icon' | 'onAsk'> {
  /** A home for sale, whose price and taxes are of interest. */
  isHomeForSale: boolean;
}

/** What customers ask most, each a tap away. */
export function QuickQuestions({ isHomeForSale, icon, onAsk }: Props) {
  // A column is keyed by its first question and a chip by its text, so neither may repeat among
  // its neighbours.
  return (
    <>
      <BlockTitle minor title="热门咨询" />
      <Strip gap={10}>
        {(isHomeForSale ? QUICK_QUESTIONS : QUESTIONS_OF_OTHERS).map((column) => (
          <View key={column[0]} style={styles.column}>
            {column.map((question) => (
              <QuestionChip key={question} question={question} icon={icon} onAsk={onAsk} />
            ))}
          </View>
        ))}
      </Strip>
    </>
  );
}

interface ChipProps {
  question: string;
  /**
   * A file name below IMAGE_ICON_URL, not a whole address. Without it the chip has no picture.
   */
  icon?: string;
  /** A word in red after the question. */
  mark?: string;
  onAsk: (question: string) => void;
}

export function QuestionChip({ question, icon, mark, onAsk }: ChipProps) {
  // The chip is 30 high and `hitSlop` adds 5 above and below. Two chips in a column are 10 apart,
  // so their touch areas meet without overlapping.
  return (
    <Tap hitSlop={{ top: 5, bottom: 5 }} onPress={() => onAsk(question)} style={styles.chip}>
      {icon && <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.icon} />}
      <Text style={styles.question}>{question}</Text>
      {mark && <Text style={styles.mark}>{mark}</Text>}
    </Tap>
  );
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  chip: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 5,
    height: 30,
    paddingHorizontal: 12,
    borderRadius: 15,
    backgroundColor: '#F5F5FF',
  },
  icon: { width: 14, height: 14 },
  mark: { fontSize: 10, fontWeight: 'bold', color: CColor.CommonOrginRed },
  question: { fontSize: 12, color: CColor.CommonBlack },
});
