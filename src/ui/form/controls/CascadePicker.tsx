/*
 * Lets the customer pick a path through a tree of options in a bottom sheet. State holds just the
 * wished value of each level; what is really chosen is looked up again at each render, level by
 * level, since the options of one level are the children of the choice before it. A tap replaces
 * the wish of its own column, and the columns after it follow from that. The caller hears nothing
 * of the taps: the values go out together on confirming.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Both the row style and the opening scroll position count in this height, so rows must not grow
 * beyond it.
 */
const ROW_HEIGHT = 46;
// The half row at the foot shows that there is more.
const ROWS_SHOWN = 6.5;

type Value = string | number;

export interface PickerOption {
  label: string;
  value: Value;
  children?: PickerOption[];
}

interface Props {
  title: string;
  options: PickerOption[];
  /** What is chosen at the opening. A column that lacks its value starts on its first option. */
  preset: [first?: Value, second?: Value, third?: Value];
  /**
   * Called before `onClose`. A level without options gives undefined, and with no options at all
   * there is no call.
   */
  onConfirm: (first: Value, second?: Value, third?: Value) => void;
  onClose: () => void;
}

/** A sheet of two or three columns; each offers the children of what is chosen in the one before. */
export function CascadePicker({ show, ...props }: Props & { show: boolean }) {
  return (
    <BottomModal
      label={props.title}
      show={show}
      style={sheetBox}
      onRequestClose={props.onClose}
      renderContent={<Columns {...props} />}
    />
  );
}

function Columns({ title, options, preset, onConfirm, onClose }: Props) {
  // `preset` is read when this mounts; a later change of the prop does not reach the state.
  const [wanted, setWanted] = useState(preset);
  // A wish outlives a change in the column before it. If the second wish is 3 and the new first
  // option also has a child 3, that child is chosen; if not, its first child is, while the wish
  // stays 3 for the next change.
  const first = chosenOf(options, wanted[0]);
  const children = first?.children ?? [];
  const second = chosenOf(children, wanted[1]);
  const third = chosenOf(second?.children ?? [], wanted[2]);

  function confirm() {
    if (first) onConfirm(first.value, second?.value, third?.value);
    onClose();
  }

  // The key on the second column remounts it when the first choice changes, so its list starts
  // afresh and scrolls to its own choice. The third column stands only where the second choice has
  // `children`.
  return (
    <>
      <View style={styles.header}>
        <Tap onPress={onClose} style={styles.headerButton}>
          <Text style={styles.cancel}>取消</Text>
        </Tap>
        <Text style={styles.title}>{title}</Text>
        <Tap onPress={confirm} style={styles.headerButton}>
          <Text style={styles.confirm}>确定</Text>
        </Tap>
      </View>
      <View style={styles.columns}>
        <Column options={options} chosen={first} onChoose={(value) => setWanted([value, wanted[1], wanted[2]])} />
        <Column
          key={first?.value}
          options={children}
          chosen={second}
          onChoose={(value) => setWanted([wanted[0], value, wanted[2]])}
        />
        {second?.children && (
          <Column
            options={second.children}
            chosen={third}
            onChoose={(value) => setWanted([wanted[0], wanted[1], value])}
          />
        )}
      </View>
      <SafeBottom />
    </>
  );
}

function Column(props: { options: PickerOption[]; chosen?: PickerOption; onChoose: (value: Value) => void }) {
  const { options, chosen, onChoose } = props;
  const list = useRef<ScrollView>(null);
  // Puts the choice in the fourth visible row, as floor(6.5 / 2) = 3 rows stay above it. Index 10
  // gives 7 rows, a scroll of 7 * 46 = 322; index 2 gives -1, which is raised to 0 below.
  const rowsAbove = options.findIndex(({ value }) => value === chosen?.value) - Math.floor(ROWS_SHOWN / 2);

  // The scroll waits for the content size, as before that there is nothing to scroll. A tap
  // changes no row's height, so the list stays put under the finger. Values serve as keys and must
  // be unique within a column.
  return (
    <ScrollView
      ref={list}
      role="radiogroup"
      showsVerticalScrollIndicator={false}
      onContentSizeChange={() => list.current?.scrollTo({ y: Math.max(rowsAbove, 0) * ROW_HEIGHT, animated: false })}
      style={styles.column}
    >
      {options.map((option) => (
        <Tap
          key={option.value}
          role="radio"
          aria-checked={option === chosen}
          onPress={() => onChoose(option.value)}
          style={[styles.row, option === chosen && styles.chosenRow]}
        >
          <Text numberOfLines={1} style={[styles.label, option === chosen && styles.chosenLabel]}>
            {option.label}
          </Text>
        </Tap>
      ))}
    </ScrollView>
  );
}

/**
 * Compares as text, so a preset '3' finds the value 3. A missing or unknown wish falls to the
 * first option, and an empty list gives undefined.
 */
function chosenOf(options: PickerOption[], wanted: Value | undefined): PickerOption | undefined {
  return options.find(({ value }) => String(value) === String(wanted)) ?? options[0];
}

const styles = StyleSheet.create({
  header: { ...CFlex.row, ...CFlex.sb, borderBottomWidth: 1, borderBottomColor: CColor.CommonBackground },
  headerButton: { ...CFlex.cc, height: 52, paddingHorizontal: 20 },
  cancel: { fontSize: 15, color: CColor.CommonDarkGray },
  title: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  confirm: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonPurple },
  columns: { ...CFlex.row, gap: 12, height: ROW_HEIGHT * ROWS_SHOWN, marginTop: 10, marginHorizontal: 16 },
  column: { flex: 1 },
  row: { ...CFlex.cc, height: ROW_HEIGHT, borderRadius: 8, outlineOffset: -2 },
  chosenRow: { backgroundColor: CColor.PalePurple },
  label: { fontSize: 16, color: CColor.CommonBlack },
  chosenLabel: { fontWeight: 'bold', color: CColor.CommonPurple },
});
