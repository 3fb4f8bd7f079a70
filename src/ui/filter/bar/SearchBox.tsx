/*
 * Joins a search field with a cancel button. The text belongs to the owner: typing goes out
 * through `onChange` and has to come back as `text`, which is also what a submit sends. Only the
 * focus is remembered here, to decide whether the button shows.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SearchField } from '#/ui/form/SearchField';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  text: string;
  /**
   * Also the label for screen readers, with "搜索" in its place when it is missing or empty.
   */
  placeholder?: string;
  /**
   * Stops typing only: with `showCancel` the button stays and still works.
   */
  disabled?: boolean;
  /** Otherwise "取消" shows only while there is something to cancel. */
  showCancel?: boolean;
  onChange: (text: string) => void;
  /** Gets the text when it is submitted, and the empty text when it is cancelled. */
  onSearch: (text: string) => void;
}

export function SearchBox({ text, placeholder, disabled, showCancel, onChange, onSearch }: Props) {
  const [hasFocus, setHasFocus] = useState(false);
  // Does not empty the field itself; the text goes when the owner answers the empty search with an
  // empty `text`.
  const cancel = () => {
    Keyboard.dismiss();
    onSearch('');
  };
  return (
    <View style={styles.row}>
      <SearchField
        aria-label={placeholder || '搜索'}
        value={text}
        placeholder={placeholder}
        readOnly={disabled}
        maxLength={20}
        onChangeText={onChange}
        onSubmitEditing={() => onSearch(text)}
        onFocus={() => setHasFocus(true)}
        onBlur={() => setHasFocus(false)}
      />
      {(showCancel || (!disabled && (hasFocus || text !== ''))) && (
        <Tap onPress={cancel} style={styles.cancel}>
          <Text style={styles.cancelText}>取消</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingHorizontal: 15,
    backgroundColor: CColor.CommonWhite,
  },
  cancel: { height: 44, justifyContent: 'center', paddingLeft: 14 },
  cancelText: { fontSize: 14, color: CColor.CommonPurple },
});
