/*
 * Turns lists of options into chips that answer one field of the demand form. SingleChoice and
 * MultipleChoice differ in how they read the field and what a tap does to it; both leave the
 * drawing to Chips, which keeps no state. A tap changes the model, and the observers then pass the
 * new choice down again.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { PlainOption } from '#/core/records/filters';
import { rowsOf } from '#/core/rows';
import { useWindow } from '#/platform/device';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import {
  type Choice,
  type DemandFormModel,
  isSameChoice,
  type MultipleField,
  type SingleField,
} from '../DemandForm.model';

const BUY_TIMES = [
  { name: '首套', value: 1 },
  { name: '二套', value: 2 },
];

/** Small chips lie four to a row; filled and outlined ones share one row equally. */
type Look = 'small' | 'filled' | 'outlined';

/**
 * The type parameter restricts each component to the fields whose values it can handle, single
 * ones or lists.
 */
interface Props<Field> {
  demand: DemandFormModel;
  field: Field;
  options: PlainOption[] | undefined;
  look?: Look;
}

/**
 * A tap replaces the value, so tapping the chosen chip again leaves it chosen. The one value is
 * wrapped in an array because Chips expects a list.
 */
export const SingleChoice = observer(function SingleChoice({ demand, field, ...chips }: Props<SingleField>) {
  const choose = (value: Choice) => demand.updateFrom({ [field]: value });
  return <Chips {...chips} kind="radio" chosen={[demand.form[field]]} onPress={choose} />;
});

/**
 * A tap goes to the model's multipleControll, which decides what becomes of the list. A field
 * without an answer counts as an empty list, and only the floor's names may run to two lines.
 */
export const MultipleChoice = observer(function MultipleChoice({ demand, field, ...chips }: Props<MultipleField>) {
  const toggle = (value: Choice) => demand.multipleControll(field, value);
  return (
    <Chips {...chips} kind="checkbox" wraps={field === 'floor'} chosen={demand.form[field] ?? []} onPress={toggle} />
  );
});

export function FirstOrSecondHome({ demand }: { demand: DemandFormModel }) {
  return <SingleChoice demand={demand} field="buyTime" options={BUY_TIMES} look="outlined" />;
}

interface ChipsProps extends Pick<Props<never>, 'options' | 'look'> {
  kind: 'radio' | 'checkbox';
  /** A long name may take a second line. */
  wraps?: boolean;
  /**
   * May hold undefined, which is what a single field without an answer passes.
   */
  chosen: (Choice | undefined)[];
  onPress: (value: Choice) => void;
}

function Chips({ options: offered, look = 'small', kind, wraps, chosen, onPress }: ChipsProps) {
  const options = rowsOf(offered);
  // A row has 2 * 25 of page margin and 3 * 16 of gaps, 98 together, so taking off 100 lets four
  // chips fit. At a width of 375 a chip is 68.75 wide, and four with their gaps take 323 of the
  // 325 available. The hook has to stay above the early return, so that it runs on every render.
  const width = (useWindow().WIDTH - 100) / 4;
  if (options.length === 0) return null;
  return (
    <View style={styles.chips}>
      {options.map(({ name, value }) => {
        // Uses isSameChoice and not ===, so that the model alone settles when two values are the
        // same choice.
        const isChosen = chosen.some((choice) => isSameChoice(choice, value));
        return (
          <Tap
            key={value}
            role={kind}
            aria-checked={isChosen}
            hitSlop={4}
            onPress={() => onPress(value)}
            style={[styles.chip, styles[look], look === 'small' && { width }, isChosen && styles.chosen]}
          >
            <Text
              numberOfLines={wraps ? 2 : 1}
              style={[styles.text, look === 'small' && styles.smallText, isChosen && styles.bold]}
            >
              {name}
            </Text>
          </Tap>
        );
      })}
    </View>
  );
}

/**
 * The chosen style comes after the look and overrides its background and border. An outlined chip
 * has a border of 2 already, so choosing it changes only colours.
 */
const styles = StyleSheet.create({
  chips: { ...CFlex.row, ...CFlex.warp, columnGap: 16, rowGap: 8 },
  chip: { ...CFlex.cc, borderRadius: 6 },
  small: { height: 36, backgroundColor: CColor.CommonBackground },
  filled: { flex: 1, height: 40, backgroundColor: CColor.CommonBackground },
  outlined: { flex: 1, height: 40, borderWidth: 2, borderColor: CColor.CommonGray },
  chosen: { borderWidth: 2, borderColor: CColor.CommonBlack, backgroundColor: CColor.CommonWhite },
  text: { textAlign: 'center', fontSize: 15, color: CColor.CommonBlack },
  smallText: { fontSize: 11 },
  bold: { fontWeight: 'bold' },
});
