/*
 * Offers a free-text question whose content is held by the demand model. Each change of the text
 * goes to the form, and the observer then redraws the field and its counter from there.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { noControlLook } from '#/ui/sheet/ModalFrame';
import { CColor } from '#/ui/style';
import { Text, TextInput } from '#/ui/Text';
import { Question, type StepProps } from './Question';

const TITLE = '你还有其他要求吗？';
/**
 * Shared by the input's limit and the counter, so the two cannot disagree.
 */
const MAX_LENGTH = 300;
/**
 * The field shows four lines, 4 * 22 = 88 high.
 */
const LINE_HEIGHT = 22;

export const OtherWishes = observer(function OtherWishes({ demand }: StepProps) {
  // The default covers a wish not yet written: the input stays controlled and the counter reads
  // 0/300.
  const { otherDemand = '' } = demand.form;
  return (
    <Question title={TITLE}>
      <View style={styles.box}>
        <TextInput
          multiline
          aria-label={TITLE}
          placeholder="说说你的其他诉求，让我们更好的为您服务"
          maxLength={MAX_LENGTH}
          value={otherDemand}
          onChangeText={(text) => demand.updateFrom({ otherDemand: text })}
          style={[styles.input, noControlLook]}
        />
        <Text style={styles.counter}>{`${otherDemand.length}/${MAX_LENGTH}`}</Text>
      </View>
    </Question>
  );
});

const styles = StyleSheet.create({
  box: { padding: 12, borderRadius: 8, backgroundColor: CColor.CommonBackground },
  input: {
    height: 4 * LINE_HEIGHT,
    padding: 0,
    fontSize: 14,
    lineHeight: LINE_HEIGHT,
    textAlignVertical: 'top',
    color: CColor.CommonBlack,
  },
  counter: { textAlign: 'right', fontSize: 12, color: CColor.CommonDarkGray },
});
