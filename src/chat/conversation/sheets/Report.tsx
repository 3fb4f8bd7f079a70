/*
 * Asks for the reason of a complaint while ReportModel is asking. Cancel, Escape and the back key
 * all discard what was typed, whereas confirming leaves the closing to submit.
 */
import { observer } from 'mobx-react-lite';
import { AlertCard } from '#/ui/sheet/AlertCard';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CFlex } from '#/ui/style';
import type { ReportModel } from './Report.model';

const TITLE = '请输入举报理由';

export const ReportPrompt = observer(function ReportPrompt({ report }: { report: ReportModel }) {
  // close and submit are taken off the model here, so they work only as bound methods.
  const { isAsking, close, submit } = report;
  return (
    <ModalFrame label={TITLE} visible={isAsking} rise={0} positionStyle={CFlex.cc} onEscape={close} onBackKey={close}>
      <AlertCard
        title={TITLE}
        buttons={[
          { text: '取消', style: 'cancel', onPress: close },
          { text: '确定', onPress: submit },
        ]}
        field={{ 'aria-label': '举报理由', placeholder: '请输入', onChangeText: report.type }}
      />
    </ModalFrame>
  );
});
