import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { LetterSign } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Arrow } from '../Block';

const TURN_EVERY_MS = 3000;
const HEIGHT = 35;

/** A line in which questions take turns; a tap asks the one in view. */
export function QuestionTicker({
  questions,
  onAsk,
}: {
  questions: readonly string[];
  onAsk: (question: string) => void;
}) {
  const [turn, setTurn] = useState(0);
  const [translateY] = useState(() => new Animated.Value(0));
  const question = questions[turn % questions.length] ?? '';

  useEffect(() => {
    const timer = setInterval(() => {
      setTurn((last) => last + 1);
      translateY.setValue(HEIGHT);
      Animated.timing(translateY, { toValue: 0, duration: 250, useNativeDriver: Platform.OS !== 'web' }).start();
    }, TURN_EVERY_MS);
    return () => clearInterval(timer);
  }, [translateY]);

  return (
    <Tap hitSlop={5} onPress={() => onAsk(question)} style={styles.line}>
      <LetterSign letter="问" color={CColor.CommonYellow} />
      <View style={styles.window}>
        <Animated.View style={{ transform: [{ translateY }] }}>
          <Text numberOfLines={1} style={styles.question}>
            {question}
          </Text>
        </Animated.View>
      </View>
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
  window: { flex: 1, marginHorizontal: 8, overflow: 'hidden' },
  question: { fontSize: 13, lineHeight: HEIGHT, color: CColor.CommonBlack },
  ask: { marginRight: 2, fontSize: 12, color: CColor.CommonPurple },
});
