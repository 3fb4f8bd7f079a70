/*
 * Draws the row in which a message is made, in one of two forms chosen by `isTextMsg`. The text
 * itself lives in the model: the field shows `msgText` and reports each change, so switching to
 * voice and back loses nothing although the field is unmounted. Text leaves by the send button,
 * which checks the connection first, or by the keyboard's send key, which does not.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { chatStyle, useChatSizes } from '#/chat/chatStyle';
import { noControlLook } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { windowStyles } from '#/ui/units';
import type { ImChatBoxModel } from './ImChatBox.model';
import { RoundButton } from './RoundButton';
import { VoiceRecorder } from './voice/VoiceRecorder';

/** The text field with its buttons, or in voice mode the hold-to-talk button. */
export const InputRow = observer(function InputRow({ box }: { box: ImChatBoxModel }) {
  const { isTextMsg, panel, msgText } = box.state;
  // Called before the early return below, because hooks must run in the same order on every
  // render.
  const sizes = useSizes();
  if (!isTextMsg) {
    return (
      <View style={[chatStyle.chatBox, styles.row]}>
        <RoundButton sign="keyboard" label="键盘" onPress={() => box.handle({ type: 'hideVoice' })} />
        <VoiceRecorder sendAudio={(path, seconds) => box.outbox.sendVoiceMsg(path, seconds)} />
      </View>
    );
  }
  // Send and plus share the last place and the same outer size, so the field keeps its width when
  // the first character swaps them. Blanks alone also bring up the send button; the outbox then
  // refuses them with a notice.
  return (
    <View style={[chatStyle.chatBox, styles.row]}>
      <RoundButton sign="microphone" label="语音" onPress={() => box.handle({ type: 'showVoice' })} />
      <MessageField box={box} />
      <RoundButton
        sign="smile"
        label="表情"
        aria-expanded={panel === 'emoji'}
        onPress={() => box.toggle('showEmoji')}
      />
      {msgText ? (
        <Tap onPress={box.sendWhenOnline} hitSlop={3} style={sizes.last}>
          <View style={sizes.send}>
            <Text style={styles.sendText}>发送</Text>
          </View>
        </Tap>
      ) : (
        <RoundButton
          sign="plus"
          label="更多"
          aria-expanded={panel === 'extra'}
          onPress={() => box.toggle('showExtra')}
          style={sizes.last}
        />
      )}
    </View>
  );
});

/** A browser's text field does not grow by itself: an unseen copy of the text gives the height. */
const MessageField = observer(function MessageField({ box }: { box: ImChatBoxModel }) {
  // `caret` is set only after an emoji or phrase went in, and cleared when the field reports its
  // selection or new text. In between times it is undefined and the field moves its caret freely.
  const { msgText, caret } = box.state;
  const { chatText } = useChatSizes();
  const { text } = useSizes();
  // The copy stays in the layout while the real field is stretched over it, so both need the same
  // `text` style to wrap alike. The zero-width space gives an empty text, or a new last line, its
  // full height. With `blurOnSubmit` the return key submits instead of breaking the line.
  return (
    <View style={[chatText, styles.field]}>
      <Text aria-hidden style={[text, styles.unseen]}>{`${msgText}\u200b`}</Text>
      <TextInput
        ref={box.input}
        aria-label="输入消息"
        multiline
        blurOnSubmit
        returnKeyType="send"
        value={msgText}
        selection={caret}
        onChangeText={box.type}
        onSelectionChange={({ nativeEvent }) => box.moveCaret(nativeEvent.selection)}
        onFocus={box.focused}
        onSubmitEditing={box.sendTextMessage}
        style={[StyleSheet.absoluteFill, text, noControlLook]}
      />
    </View>
  );
});

/**
 * `flex-end` keeps the buttons at the bottom while the field grows, up to 120.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'flex-end', gap: 2 },
  field: { flexGrow: 1, flexShrink: 1, maxHeight: 120, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  unseen: { opacity: 0 },
  sendText: { fontSize: 14, color: CColor.CommonWhite },
});

/**
 * One line of text takes 6 + 2 × 1.85 = 9.7 RFT, just under the 10 of the send button's frame;
 * three lines take 21.7.
 */
const useSizes = windowStyles(({ RFT }) => ({
  text: {
    paddingHorizontal: 8,
    paddingTop: 1.85 * RFT,
    paddingBottom: 1.85 * RFT,
    fontSize: 4.5 * RFT,
    lineHeight: 6 * RFT,
    color: CColor.CommonBlack,
    textAlignVertical: 'top',
  },
  last: { justifyContent: 'center', width: 45, height: 10 * RFT },
  send: { ...CFlex.cc, height: 8 * RFT, borderRadius: 4, backgroundColor: CColor.CommonPurple },
}));
