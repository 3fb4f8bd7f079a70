import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';

interface Props {
  text: string;
  placeholder?: string;
  disabled?: boolean;
  /** Otherwise "取消" shows only while there is something to cancel. */
  showCancel?: boolean;
  onChange: (text: string) => void;
  /** Gets the text when it is submitted, and the empty text when it is cancelled. */
  onSearch: (text: string) => void;
}

export function SearchBox({ text, placeholder, disabled, showCancel, onChange, onSearch }: Props) {
  const [hasFocus, setHasFocus] = useState(false);
  const cancel = () => {
    Keyboard.dismiss();
    onSearch('');
  };
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Icon name="search" size={15} color={CColor.CommonDarkGray} />
        <TextInput
          aria-label={placeholder || '搜索'}
          value={text}
          placeholder={placeholder}
          readOnly={disabled}
          maxLength={20}
          enterKeyHint="search"
          onChangeText={onChange}
          onSubmitEditing={() => onSearch(text)}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          style={styles.input}
        />
      </View>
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
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 17,
    backgroundColor: '#F5F6FA',
  },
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
  cancel: { height: 44, justifyContent: 'center', paddingLeft: 14 },
  cancelText: { fontSize: 14, color: CColor.CommonPurple },
});
