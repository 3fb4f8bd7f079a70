/*
 * Shows a pop-up with one field, sends the code typed there and reports the outcome in a toast. A
 * submit passes the empty check and the busy flag, then sends; a failure leaves the pop-up open
 * for another try, while a success loads the agent, tells the home list to refresh and closes the
 * pop-up after a delay. The parent owns visibility: the component only asks to be closed through
 * its callback.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import type { ChosenCity } from '#/core/records/city';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { to } from '#/core/to';
import { enterFriendsCode } from '#/services/friendsCode';
import { getRecommedAgent } from '#/services/scope';
import { Picture } from '#/ui/Picture';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { MessageToast, type MessageToastHandle } from '#/ui/sheet/MessageToast';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { CloseCircle } from './CloseCircle';

/**
 * The toast lives inside the pop-up, so closing at once would take the success message away
 * unread.
 */
const CLOSE_AFTER_MS = 1500;

interface Props {
  isShow: boolean;
  onClose: () => void;
  chooseLocation: Pick<ChosenCity, 'city_code'> | undefined;
}

/** Binds the customer to the agent whose promotion code a friend has passed on. */
export function PromotionCode({ isShow, onClose, chooseLocation }: Props) {
  const visit = useModel((visit) => visit);
  const [code, setCode] = useState('');
  const [message, setMessage] = useState('');
  const toast = useRef<MessageToastHandle>(null);
  // A ref changes at once, whereas state would keep its old value until the next render and let a
  // quick second tap through.
  const isBusy = useRef(false);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Unmounting during the delay cancels the pending close, so the parent is not called for a
  // pop-up that is gone.
  useEffect(() => () => clearTimeout(closing.current), []);

  function tell(text: string) {
    setMessage(text);
    toast.current?.show();
  }

  async function submit() {
    if (!code) return tell('请填写推广码！');
    if (isBusy.current) return;
    isBusy.current = true;
    // The failure comes back as a value instead of being thrown, so the line that clears the busy
    // flag is still reached.
    const [error] = await to(enterFriendsCode(visit, code));
    // The server's own message wins; a missing or empty one, as when the connection drops, falls
    // back to the general text.
    if (error) tell(error.msg || '请求错误');
    else await completeBinding();
    isBusy.current = false;
  }

  async function completeBinding() {
    const [error] = await to(getRecommedAgent({ cityCode: chooseLocation?.city_code }));
    // The code is bound by now, so failing to load the agent is only logged and the customer still
    // sees success.
    if (error) log.warn('The newly bound agent could not be loaded', error);
    emit('refrenshHomeList');
    tell('绑定成功');
    clearTimeout(closing.current);
    closing.current = setTimeout(onClose, CLOSE_AFTER_MS);
  }

  // Stands after all the hooks, because React needs them to run in the same order on each render.
  // While hidden but still mounted, the component keeps the code typed so far.
  if (!isShow) return null;
  const content = (
    <>
      <View style={styles.envelope}>
        <Picture source={`${IMAGE_OTHER_URL}/corvel_coin_home_promotion_code_bg.png`} style={StyleSheet.absoluteFill} />
        <Text style={styles.invitation}>好友邀请你输入推广码</Text>
        <TextInput
          aria-label="推广码"
          placeholder="填写好友推广码"
          inputMode="numeric"
          maxLength={10}
          value={code}
          onChangeText={setCode}
          onSubmitEditing={submit}
          style={styles.field}
        />
        <Tap hitSlop={2} onPress={submit} style={styles.submit}>
          <Text style={styles.submitText}>提交</Text>
        </Tap>
      </View>
      <CloseCircle size={30} onPress={onClose} />
      <MessageToast ref={toast} message={message} />
    </>
  );
  return (
    <BottomModal
      label="推广码"
      show
      positionStyle={CFlex.cc}
      style={styles.box}
      onEscape={onClose}
      renderContent={content}
    />
  );
}

const styles = StyleSheet.create({
  box: { alignSelf: 'stretch', alignItems: 'center' },
  envelope: { justifyContent: 'flex-end', width: 220, height: 280, padding: 20, gap: 12 },
  invitation: { fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonWhite },
  field: {
    position: 'relative',
    height: 40,
    borderRadius: 20,
    fontSize: 15,
    textAlign: 'center',
    backgroundColor: CColor.CommonWhite,
  },
  submit: { ...CFlex.cc, height: 40, borderRadius: 20, backgroundColor: '#FFD75E' },
  submitText: { fontSize: 16, fontWeight: 'bold', color: '#8A3B00' },
});
