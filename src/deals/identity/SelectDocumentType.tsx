/*
 * Draws two questions as rows of chips, with a button that starts the next step. The screen keeps
 * no state of its own: taps go to the form model, and the observers draw again from what it then
 * holds. A tap in the first row can therefore change the question, the title and the chips of the
 * second. The rows are built only once the options have loaded, with an empty view until then.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { Pill } from '../blocks/Pill';
import { type Question, SelectDocumentTypeModel } from './SelectDocumentType.model';

export default observer(function SelectDocumentTypeScreen() {
  const form = useModel((visit) => new SelectDocumentTypeModel(visit));
  return (
    <RenderRoot>
      <PageHeader title="选择认证选项" />
      <WhenLoaded record={form.options} waiting={<View />} none={null}>
        {() => (
          <ScrollView contentContainerStyle={styles.form}>
            <Chips form={form} question="customerIdentType" title="证件类型" />
            <Chips form={form} question={form.secondQuestion} title={form.chosen('customerIdentType')?.key} />
            <Pill text="下一步" isFilled isLarge onPress={form.nextStep} style={styles.next} />
          </ScrollView>
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});

interface ChipsProps {
  form: SelectDocumentTypeModel;
  question: Question;
  title?: string;
}

const Chips = observer(function Chips({ form, question, title }: ChipsProps) {
  const options = rowsOf(form.options.value?.[question]);
  // A question without options disappears together with its heading.
  if (options.length === 0) return null;
  return (
    <View>
      <Text style={cards.heading}>{title}</Text>
      <View role="radiogroup" aria-label={title} style={styles.chips}>
        {options.map((option) => {
          // Compared by reference, since `chosen` hands back the very object from the options. The
          // first chip is therefore checked before any tap.
          const isChosen = option === form.chosen(question);
          return (
            <Tap
              key={option.key}
              role="radio"
              aria-checked={isChosen}
              onPress={() => form.choose(question, option)}
              style={[styles.chip, isChosen && styles.chosen]}
            >
              <Text style={[cards.line, isChosen && styles.chosenText]}>{option.key}</Text>
            </Tap>
          );
        })}
      </View>
    </View>
  );
});

/**
 * Each chip has a border from the start, in the colour of its background, so choosing one changes
 * colours only and the row does not shift.
 */
const styles = StyleSheet.create({
  form: { gap: 28, padding: 20 },
  chips: { ...CFlex.row, ...CFlex.warp, gap: 10, marginTop: 14 },
  chip: {
    ...CFlex.cc,
    height: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonBackground,
  },
  chosen: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonWhite },
  chosenText: { color: CColor.CommonPurple },
  next: { marginTop: 20 },
});
