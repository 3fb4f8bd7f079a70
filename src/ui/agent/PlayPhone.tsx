/*
 * Shows a bottom sheet with an agent's name and number, and phones once the customer confirms. The
 * sheet holds no state: the parent shows it through `showAgent` and is told through `onClose`,
 * where the corner, the cancel button, the modal's own close request and a confirmed call all end.
 */
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { callMerchant } from '#/services/phone';
import { BottomModal, sheetBox } from '../sheet/BottomModal';
import { CloseCorner } from '../sheet/closeButtons';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { agentName } from './agentName';

interface PlayPhoneProps {
  agent: Agent | null | undefined;
  /**
   * Stays under the parent's control, so the sheet remains until the parent sets this to false in
   * `onClose`.
   */
  showAgent: boolean;
  onClose: () => void;
}

/** Asks before an agent is phoned. */
export function PlayPhone({ agent, showAgent, onClose }: PlayPhoneProps) {
  // The sheet is closed right after the call is started, without waiting for what callMerchant
  // returns.
  function call() {
    callMerchant(agent);
    onClose();
  }

  // Built on each render, also while the sheet is hidden, so it has to cope with a missing agent.
  // The number is the first filled one: an empty fixTel with mobile '138' shows '138', and neither
  // shows '--'.
  const content = (
    <View style={styles.sheet}>
      <CloseCorner onPress={onClose} />
      <Text numberOfLines={1} style={styles.name}>
        {agentName(agent, '--')}
      </Text>
      <Text style={styles.number}>{`电话号码:${agent?.fixTel || agent?.mobile || '--'}`}</Text>
      <View style={styles.buttons}>
        <Tap onPress={onClose} style={styles.button}>
          <Text style={styles.buttonText}>取消</Text>
        </Tap>
        <Tap onPress={call} style={[styles.button, styles.filled]}>
          <Text style={[styles.buttonText, styles.filledText]}>呼叫</Text>
        </Tap>
      </View>
    </View>
  );
  return (
    <BottomModal
      label="呼叫经纪人"
      show={showAgent}
      style={sheetBox}
      onRequestClose={() => onClose()}
      renderContent={content}
    />
  );
}

const CALL_COLOR = '#706EF6';

/**
 * `filled` and `filledText` stand second in their style arrays, so they change the ground and text
 * colour and leave the rest of the button as it is.
 */
const styles = StyleSheet.create({
  sheet: { padding: 20, paddingTop: 32, paddingBottom: 30 },
  name: { marginHorizontal: 30, fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  number: { marginTop: 8, fontSize: 15, textAlign: 'center', color: CColor.CommonGeneralGray },
  buttons: { ...CFlex.row, marginTop: 26, gap: 12 },
  button: { ...CFlex.cc, flex: 1, height: 44, borderRadius: 8, borderWidth: 1, borderColor: CALL_COLOR },
  buttonText: { fontSize: 16, fontWeight: '500', color: CALL_COLOR },
  filled: { backgroundColor: CALL_COLOR },
  filledText: { color: CColor.CommonWhite },
});
