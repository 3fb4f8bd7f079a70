/*
 * Shows the price filter: optional tabs, a set of ranges drawn as chips or lines, and two inputs
 * for typed bounds. What is drawn follows from `item` on each render, and each tap or keystroke
 * goes back through `bar.change`, so the panel holds no state. Choosing a range clears the typed
 * bounds, and entering an input clears the chosen range. The confirm button calls
 * `bar.confirmRange` with the same item.
 */
import { StyleSheet, View } from 'react-native';
import { validNumber } from '#/services/text/inputChecks';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import {
  chosenOption,
  emptied,
  type FilterItem,
  type FilterOption,
  isChosen,
  noChoice,
  optionsOf,
  toggled,
} from '../filterItem';
import { chosenText, OptionChips } from './OptionChips';
import { OptionLine, PanelFrame, PanelHeading, type PanelProps } from './PanelFrame';

/**
 * Serves as the cleared state, as the default for an item without `inputData`, and as the type
 * that names the two fields.
 */
const NO_BOUNDS = { minVal: '', maxVal: '' };
/**
 * Matched to the tabs by position, so the total price has to be the first tab and the unit price
 * the second.
 */
const TAB_UNITS = ['(万/套)', '(万/m²)'];

/** Price ranges to choose from and, where allowed, two bounds to type. The one excludes the other. */
export function RangePanel({ bar, item, withConfirm }: PanelProps) {
  const { name, title, isEdit, isVertical, selectedData } = item;
  const tabs = optionsOf(item);
  // Tabs need an editable item with exactly two options at the top level. Any other editable item
  // gets a heading and its inputs above the ranges instead of below them.
  const hasTabs = isEdit && tabs.length === 2;
  const options = selectedData?.children ?? [];
  // `||` also replaces an empty `company` with 万. The name 租价 takes precedence over `company`.
  const unit = name === '租价' ? '元' : item.company || '万';
  const priceKind = selectedData?.title === '总价' ? '总价' : '单价';
  const chosenRange = chosenOption(item).value;

  // `fields` are spread last, so a tab switch first empties the item and then sets the new tab and
  // its key. Without `fields` this is a plain reset.
  const startOver = (fields?: Partial<FilterItem>) => bar.change(item, { ...emptied(item), ...fields });
  // An array as the current value marks a multiple choice, where the option is toggled among the
  // others. Otherwise the tapped option replaces the value, and tapping it again keeps it.
  const chooseChip = (option: FilterOption) =>
    bar.change(item, { inputData: NO_BOUNDS, value: Array.isArray(item.value) ? toggled(item.value, option) : option });

  return (
    <PanelFrame
      withConfirm={withConfirm}
      onReset={isVertical ? undefined : () => startOver()}
      onConfirm={() => bar.confirmRange(item)}
    >
      {hasTabs && (
        <View role="tablist" style={styles.tabs}>
          {tabs.map((tab, index) => (
            <Tap
              key={index}
              role="tab"
              aria-selected={tab.title === selectedData?.title}
              hitSlop={12}
              onPress={() => startOver({ selectedData: tab, currentKey: tab.key })}
            >
              <Text style={[styles.tab, tab.title === selectedData?.title && chosenText]}>
                {tab.title}
                {TAB_UNITS[index]}
              </Text>
            </Tap>
          ))}
        </View>
      )}
      {isEdit && !hasTabs && (
        <>
          <PanelHeading>{name === '价格' || name === '租价' ? `${title}(${unit})` : title}</PanelHeading>
          <Bounds bar={bar} item={item} lowest="最小" highest="最大" />
        </>
      )}
      {isVertical ? (
        <View style={styles.lines}>
          {options.map((option, index) => (
            <OptionLine
              key={index}
              label={option.name}
              isChosen={isChosen(item, option)}
              onPress={() => bar.change(item, { value: isChosen(item, option) ? {} : option })}
              style={styles.line}
            />
          ))}
        </View>
      ) : (
        <OptionChips item={item} options={options} onPress={chooseChip} />
      )}
      {hasTabs && <Bounds bar={bar} item={item} lowest={`最低${priceKind}`} highest={`最高${priceKind}`} />}
      {isVertical && withConfirm && (
        <Text style={styles.summary}>{chosenRange ? `${chosenRange}${unit}` : '0元-不限'}</Text>
      )}
    </PanelFrame>
  );
}

function Bounds({
  bar,
  item,
  lowest,
  highest,
}: Pick<PanelProps, 'bar' | 'item'> & { lowest: string; highest: string }) {
  const { inputData = NO_BOUNDS } = item;
  // Merges one field into the bounds already typed: with `minVal` "50", typing "80" as the maximum
  // gives "50" and "80". On focus it is called with an empty object, which drops the chosen range
  // but keeps both texts.
  const type = (typed: Partial<typeof NO_BOUNDS>) =>
    bar.change(item, { value: noChoice(item), inputData: { ...inputData, ...typed } });
  // Called as a function and not rendered as a component. A component defined in here would be a
  // new type on each render, so the input would be remounted and lose focus after each keystroke.
  const bound = (field: keyof typeof NO_BOUNDS, placeholder: string) => (
    <TextInput
      aria-label={placeholder}
      placeholder={placeholder}
      value={inputData[field]}
      inputMode="decimal"
      maxLength={6}
      onFocus={() => type({})}
      onChangeText={(text) => type({ [field]: validNumber(text) })}
      style={styles.bound}
    />
  );
  return (
    <View style={styles.bounds}>
      {bound('minVal', lowest)}
      <Text style={styles.until}>至</Text>
      {bound('maxVal', highest)}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 28, paddingBottom: 2 },
  tab: { fontSize: 14, color: CColor.CommonBlack },
  lines: { marginTop: -10 },
  line: { height: 40, alignItems: 'center', paddingLeft: 4 },
  summary: { marginBottom: -8, textAlign: 'center', fontSize: 15, ...chosenText },
  bounds: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bound: {
    flex: 1,
    minWidth: 0,
    height: 38,
    padding: 0,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: '#E4E5EC',
    outlineColor: CColor.CommonPurple,
    textAlign: 'center',
    fontSize: 14,
    color: CColor.CommonBlack,
  },
  until: { fontSize: 13, color: CColor.CommonDarkGray },
});
