/*
 * Puts a single field into the form frame and keeps no text of its own: value and changes pass
 * through the field's props. The header button and the keyboard's done key both end in `onSave`.
 */
import { StyleSheet } from 'react-native';
import { Field, type FieldProps } from '#/ui/form/Field';
import { ClearButton } from '#/ui/form/SearchField';
import { PageHeader } from '#/ui/page/PageHeader';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FormPage } from './FormPage';

interface Props extends FieldProps {
  title: string;
  onSave: () => unknown;
}

/** A page that edits one line, with "保存" in its header. */
export function OneFieldPage({ title, onSave, ...input }: Props) {
  const save = (
    <Tap onPress={onSave} style={styles.save}>
      <Text style={styles.saveText}>保存</Text>
    </Tap>
  );
  // `input` is spread last, so a caller's `returnKeyType` or `onSubmitEditing` replaces the one
  // given here. The clear button needs a non-empty `value`.
  return (
    <FormPage header={<PageHeader title={title} rightComponent={save} />}>
      <Field returnKeyType="done" onSubmitEditing={() => onSave()} {...input}>
        {input.value ? <ClearButton onPress={() => input.onChangeText?.('')} /> : null}
      </Field>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  save: { ...CFlex.cc, width: 70, height: 50 },
  saveText: { fontSize: 16, color: CColor.CommonPurple },
});
