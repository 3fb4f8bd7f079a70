/*
 * Shows one question at a time in a single line and passes the current one to `onAsk` when the
 * line is tapped. `useTurns` decides whose turn it is, and Ticker gets that question as its
 * `line`.
 */
import { StyleSheet } from 'react-native';
import { LetterSign } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Ticker, useTurns } from '#/ui/Ticker';
import { Arrow } from '../Block';

const TURN_EVERY_MS = 3000;
/**
 * Shared by the line, the ticker and the question's `lineHeight`, which centres the text; change
 * them together.
 */
const HEIGHT = 35;

/** A line in which questions take turns; a tap asks the one in view. */
export function QuestionTicker({
  questions,
  onAsk,
}: {
  questions: readonly string[];
  onAsk: (question: string) => void;
}) {
  // The fallback keeps `question` a string for Ticker and `onAsk` when there is no question to
  // show.
  const question = useTurns(questions, TURN_EVERY_MS) ?? '';

  // The handler closes over this render's question, so what is asked is the text drawn with it.
  return (
    <Tap hitSlop={5} onPress={() => onAsk(question)} style={styles.line}>
      <LetterSign letter="问" color={CColor.CommonYellow} />
      <Ticker line={question} height={HEIGHT}>
        <Text numberOfLines={1} style={styles.question}>
          {question}
        </Text>
      </Ticker>
      <Text style={styles.ask}>咨询经纪人</Text>
      <Arrow color={CColor.CommonPurple} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  line: {
    ...CFlex.row,
    ...CFlex.sc,
    height: HEIGHT,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: CColor.PaleGray,
  },
  question: { fontSize: 13, lineHeight: HEIGHT, color: CColor.CommonBlack },
  ask: { marginRight: 2, fontSize: 12, color: CColor.CommonPurple },
});
