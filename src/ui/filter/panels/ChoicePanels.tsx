/*
 * Draws the panels for choosing from a plain list of options: chips, chips beside a column, and
 * sorts. They keep no state; a tap changes the filter through `bar.change`, and the marks are read
 * back from it. The chip panels wait for a confirm, while the sorts confirm with the tap itself.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindow } from '#/platform/device';
import { choiceAfter, chosenOption, type FilterOption, isSame, optionsOf, sortCode } from '../filterItem';
import { OptionChips } from './OptionChips';
import { ConfirmRow, OptionLine, PanelFrame, PanelHeading, type PanelProps } from './PanelFrame';

/** Chips of which one, or several, may be chosen. */
export function ChoicePanel({ bar, item, withConfirm }: PanelProps) {
  // A single choice stores the whole option, so a second tap on it leaves it chosen. A multiple
  // choice stores values: with [2] chosen, a tap on 3 gives [2, 3] and a tap on 2 gives [].
  const choose = (option: FilterOption) =>
    bar.change(item, { value: item.type === 'single_choose' ? option : choiceAfter(item, option) });
  return (
    <PanelFrame withConfirm={withConfirm} onReset={() => bar.clearItem(item)} onConfirm={() => bar.confirm()}>
      <PanelHeading>{item.title}</PanelHeading>
      <OptionChips item={item} options={optionsOf(item)} onPress={choose} />
    </PanelFrame>
  );
}

/** Chips with a column at their side: the rooms, beside whole and shared rent. */
export function SidePanel({ bar, item }: PanelProps) {
  const { sideData = [] } = item;
  const { WIDTH } = useWindow();
  // Entries are told apart by name. At first `selectedData` is empty, so none is marked.
  const current = item.selectedData?.name;
  // Switching to another entry also empties the chosen rooms. A tap on the current entry is
  // ignored, as it would otherwise lose them for no change.
  return (
    <>
      <View style={styles.columns}>
        <View style={styles.side}>
          {sideData.map((entry, index) => (
            <OptionLine
              key={index}
              label={entry.name}
              fontSize={12}
              isChosen={entry.name === current}
              onPress={() => entry.name !== current && bar.change(item, { selectedData: { ...entry }, value: [] })}
            />
          ))}
        </View>
        <View style={styles.beside}>
          <PanelHeading>{item.title}</PanelHeading>
          <OptionChips
            item={item}
            options={optionsOf(item)}
            minWidth={(WIDTH - 125) / 3}
            onPress={(option) => bar.change(item, { value: choiceAfter(item, option) })}
          />
        </View>
      </View>
      <ConfirmRow onReset={() => bar.clearItem(item)} onConfirm={() => bar.confirm()} />
    </>
  );
}

/** The sorts; a tap searches at once. */
export function SortPanel({ bar, item }: PanelProps) {
  const choose = (option: FilterOption) => {
    // The choice must be in the filter before `confirm` runs, or the search would not know of it.
    bar.change(item, { value: option });
    bar.confirm('region');
  };
  // Sorts are compared by `code`, or by `value` where there is no code. With nothing chosen both
  // sides cannot match, because `isSame` is false for undefined.
  return (
    <ScrollView bounces={false} style={styles.sorts}>
      {optionsOf(item).map((option, index) => (
        <OptionLine
          key={index}
          label={option.name}
          isChosen={isSame(sortCode(option), sortCode(chosenOption(item)))}
          onPress={() => choose(option)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', minHeight: 150 },
  side: { width: 80, backgroundColor: '#efefef' },
  beside: { flex: 1, gap: 12, paddingHorizontal: 12, paddingTop: 13, paddingBottom: 20 },
  sorts: { flexGrow: 0, marginVertical: 4 },
});
