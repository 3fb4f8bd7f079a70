/*
 * The screen for writing one quick phrase, with a save button in the header and a counter below
 * the text. The model owns the text, and each keystroke goes through setValue and comes back as
 * the input's value. Only the question of whether the input has had focus is kept in the
 * component.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { noControlLook } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { AddSentencesModel } from './AddSentences.model';

/**
 * Shared by the input's limit and the counter, so the two cannot disagree.
 */
const MAX_LENGTH = 200;

export default observer(function AddSentencesScreen(params: RouteParams['addSentences']) {
  const editor = useModel((visit) => new AddSentencesModel(visit, params));
  // A browser would put the caret before the text.
  const end = editor.value.length;
  // Until the first focus the selection is fixed at the end: a text of 5 characters gets start 5
  // and end 5. After that it is undefined and the user moves the caret freely; a selection that
  // stayed fixed would pull it back to the end.
  const [hasFocused, setHasFocused] = useState(false);
  // The keyboard goes first, whether or not the save succeeds; the model's promise is returned so
  // that the tap can wait for it.
  const save = () => {
    Keyboard.dismiss();
    return editor.doSubmit();
  };

  // The guid alone decides the title, just as it decides in the model between an edit and a new
  // phrase.
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader
        title={params.guid ? '编辑常用语' : '添加常用语'}
        rightComponent={
          <Tap onPress={save} hitSlop={8} style={styles.save}>
            <Text style={styles.saveText}>保存</Text>
          </Tap>
        }
      />
      <View style={styles.sheet}>
        <TextInput
          aria-label="常用语"
          placeholder="请输入常用语"
          autoFocus
          selection={hasFocused ? undefined : { start: end, end }}
          onFocus={() => setHasFocused(true)}
          multiline
          maxLength={MAX_LENGTH}
          value={editor.value}
          onChangeText={editor.setValue}
          style={[styles.input, noControlLook]}
        />
        <Text style={styles.counter}>
          {editor.value.length}/{MAX_LENGTH}
        </Text>
      </View>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  save: { ...CFlex.cc, width: 48, height: 28, borderRadius: 4, backgroundColor: CColor.CommonBlue },
  saveText: { fontSize: 13, color: CColor.CommonWhite },
  sheet: { margin: 12, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  input: {
    height: 200,
    padding: 14,
    paddingTop: 14,
    fontSize: 15,
    lineHeight: 22,
    color: CColor.CommonBlack,
    textAlignVertical: 'top',
  },
  counter: { alignSelf: 'flex-end', marginRight: 14, marginBottom: 12, fontSize: 12, color: CColor.CommonDarkGray },
});
