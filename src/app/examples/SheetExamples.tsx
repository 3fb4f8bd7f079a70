import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { showInfo } from '#/platform/dialogs';
import { FORM } from '#/ui/form/kit/FORM';
import { ConsultCard } from '#/ui/list/floating/ConsultCard';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { MessageToast, type MessageToastHandle } from '#/ui/sheet/MessageToast';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { showActionSheet } from '#/ui/sheet/showActionSheet';
import { CColor, CFlex } from '#/ui/style';

/** What lies over a page: modals, sheets and the floating cards of the lists. */
export default function SheetExamples() {
  const [shown, setShown] = useState<'bottom' | 'centre' | 'share' | 'consult' | 'envelope'>();
  const toast = useRef<MessageToastHandle>(null);
  const close = () => setShown(undefined);
  const reasonForm = (
    <>
      <FORM.Input label="下架原因" />
      <FORM.Button label="提交" onClick={() => toast.current?.show()} style={styles.submit} />
      <MessageToast ref={toast} message="您的建议太少啦~" />
    </>
  );
  const choose = () => showActionSheet(['毛坯', '简装', '精装', '豪装'], '选择装修', (choice) => showInfo(choice));

  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="弹层" showSplit />
      <FORM.FormRow label="底部弹层" onClick={() => setShown('bottom')} />
      <FORM.FormRow label="居中弹层" onClick={() => setShown('centre')} />
      <FORM.FormRow label="选项面板" onClick={choose} />
      <FORM.FormRow label="分享面板" onClick={() => setShown('share')} />
      <FORM.FormRow label="咨询卡片" onClick={() => setShown('consult')} />
      <FORM.FormRow label="活动红包" onClick={() => setShown('envelope')} />

      <BottomModal show={shown === 'bottom'} label="下架原因" onRequestClose={close} renderContent={reasonForm} />
      <BottomModal
        show={shown === 'centre'}
        label="下架原因"
        positionStyle={CFlex.cc}
        style={styles.dialog}
        onRequestClose={close}
        renderContent={reasonForm}
      />
      <ShareModal show={shown === 'share'} closeModal={close} />
      <ConsultCard isShow={shown === 'consult'} isRentHouse onClose={close} />
      <RedEnvelopeFloat index={0} isShowRedEnvelope={shown === 'envelope'} updateState={close} />
    </LAYOUT.RenderView>
  );
}

const styles = StyleSheet.create({
  dialog: { width: 300, overflow: 'hidden', borderRadius: 12, backgroundColor: CColor.CommonWhite },
  submit: { margin: 20 },
});
