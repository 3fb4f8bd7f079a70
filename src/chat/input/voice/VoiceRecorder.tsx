/*
 * A button that records while it is held: the touch becoming its own starts the model's recording,
 * and losing or lifting the touch ends it. The label and the held colour both come from the model,
 * so they change when it ends a recording by itself.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useChatSizes } from '#/chat/chatStyle';
import { useModel } from '#/core/screen';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { RPX } from '#/ui/units';
import { type SendAudio, VoiceRecorderModel } from './VoiceRecorder.model';

/**
 * Used for both capture questions, so the button claims a touch before its children can.
 */
const always = () => true;

/** The hold-to-talk button. It is no `Tap`, which would let go of a finger that slides off it. */
export const VoiceRecorder = observer(function VoiceRecorder({ sendAudio }: { sendAudio: SendAudio }) {
  const sizes = useChatSizes();
  const voice = useModel((visit) => new VoiceRecorderModel(visit, sendAudio));
  // Release and termination share one handler, so a touch taken away by the system also closes the
  // microphone. The refusal of termination requests keeps a surrounding scroller from taking the
  // touch when the finger moves.
  return (
    <View
      accessible
      role="button"
      onStartShouldSetResponderCapture={always}
      onMoveShouldSetResponderCapture={always}
      onResponderGrant={() => void voice.startRecord()}
      onResponderTerminationRequest={() => false}
      onResponderRelease={voice.endRecord}
      onResponderTerminate={voice.endRecord}
      style={[sizes.chatBtn, styles.button, voice.recording && styles.held]}
    >
      <Text selectable={false} style={[sizes.chatBtnText, styles.label]}>
        {voice.recordText}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  button: {
    flexShrink: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    borderWidth: RPX,
    borderColor: '#DDDDDD',
    borderRadius: 4,
    backgroundColor: CColor.CommonWhite,
  },
  held: { backgroundColor: '#DDDDE3' },
  label: { color: CColor.CommonBlack },
});
