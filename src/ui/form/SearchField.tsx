/*
 * Provides the search input in its rounded box, alone as `SearchField` or with a cancel button as
 * `SearchBar`. The text lives with the caller: typing and the clear icon both report through
 * `onChangeText`, and the new `value` has to come back as a prop.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { pop } from '#/core/navigation';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';

interface Props extends TextInputProps {
  value: string;
  bordered?: boolean;
  /** The clear icon reports the empty text. */
  onChangeText: (text: string) => void;
}

/** The input of a search by name. It fills its row. */
export function SearchField({ style, bordered, ...input }: Props) {
  // `style` goes to the inner input, not to the box. The clear button shows only for a non-empty,
  // editable value, and calls `onChangeText` with an empty string.
  return (
    <View style={[searchBox, styles.field, bordered && styles.bordered]}>
      <Icon name="search" size={15} color={CColor.CommonDarkGray} />
      <TextInput aria-label={input.placeholder} enterKeyHint="search" {...input} style={[styles.input, style]} />
      {input.value && !input.readOnly ? <ClearButton onPress={() => input.onChangeText('')} /> : null}
    </View>
  );
}

/** The input of a search page, with the button that leaves the page. */
export function SearchBar(input: Props) {
  // Cancel leaves through `pop` and does not report a change of text.
  return (
    <View style={styles.bar}>
      <SearchField {...input} />
      <Tap onPress={pop} style={styles.cancel}>
        <Text style={CStyle.label}>取消</Text>
      </Tap>
    </View>
  );
}

export function ClearButton({ onPress }: { onPress: () => void }) {
  return (
    <Tap label="清除" onPress={onPress} style={styles.clear}>
      <Icon filled name="close-circle" size={16} color={CColor.CommonWhiteGray} />
    </Tap>
  );
}

/**
 * `field` removes the box's right padding, since the 40 wide clear button already leaves space
 * around its icon of 16.
 */
const styles = StyleSheet.create({
  box: {
    ...CFlex.row,
    ...CFlex.sc,
    flex: 1,
    height: 34,
    paddingHorizontal: 12,
    gap: 6,
    borderRadius: 17,
    backgroundColor: '#F5F6FA',
  },
  bordered: { borderWidth: 1, borderColor: '#E4E5EC' },
  field: { paddingRight: 0 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 34,
    padding: 0,
    fontSize: 14,
    color: CColor.CommonBlack,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  bar: { ...CFlex.row, ...CFlex.sc, paddingLeft: 15 },
  cancel: { ...CFlex.cc, height: 50, paddingHorizontal: 15 },
  clear: { ...CFlex.cc, alignSelf: 'center', width: 40, height: 44 },
});

/**
 * Has to stand below `styles`, which it reads while the module loads. `SearchField` may use it
 * further up because it reads it only when rendering.
 */
export const searchBox = styles.box;
