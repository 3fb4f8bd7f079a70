/*
 * Draws the dialog for typing an agent's code and keeps no form state of its own: openness, text
 * and refusal live in the list model passed in. The button and the keyboard's done key both lead
 * to `submitCode`, and a refusal that comes back through the model is shown as a toast.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '#/ui/form/Field';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { MessageToast, type MessageToastHandle } from '#/ui/sheet/MessageToast';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { SheetTitle } from '#/ui/sheet/SheetTitle';
import { CColor, CFlex } from '#/ui/style';
import type { MyAgentListModel } from './MyAgentList.model';

/** Binds a promoting agent by the agent's code. */
export const CodeDialog = observer(function CodeDialog({ agents }: { agents: MyAgentListModel }) {
  const { refusal } = agents;
  const toast = useRef<MessageToastHandle>(null);
  // Compares the refusal by identity, so another failure object shows the toast again even with
  // the same message. Clearing it to undefined shows nothing.
  useEffect(() => {
    if (refusal) toast.current?.show();
  }, [refusal]);

  // Closing drops the refusal but keeps the typed code, which is there again at the next opening.
  const close = () => agents.showDialog(false);
  return (
    <ModalFrame
      visible={agents.isDialogOpen}
      label="填写邀请码"
      rise={0}
      positionStyle={CFlex.cc}
      onDismiss={close}
      onBackKey={close}
    >
      <View style={styles.box}>
        <SheetTitle title="填写邀请码" onClose={close} style={styles.head} />
        <Field
          placeholder="请输入经纪人邀请码"
          inputMode="numeric"
          maxLength={11}
          returnKeyType="done"
          value={agents.code}
          onChangeText={agents.typeCode}
          onSubmitEditing={agents.submitCode}
        />
        <SubmitButton label="提交" disabled={!agents.code} onPress={agents.submitCode} />
        <MessageToast ref={toast} message={refusal?.msg} />
      </View>
    </ModalFrame>
  );
});

const styles = StyleSheet.create({
  box: { width: 300, padding: 24, paddingTop: 6, borderRadius: 14, backgroundColor: CColor.CommonWhite },
  head: { marginHorizontal: -20 },
});
