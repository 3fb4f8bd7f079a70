/*
 * Draws the form for reporting a house: reasons, remark, the reporter's details, consent and the
 * submit button. Each input shows a value from the model's `data` and sends its edits back there,
 * so the screen holds no state of its own. The rules open in a sheet over the form, which keeps
 * its contents meanwhile.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { useWindow } from '#/platform/device';
import { AgreementLink, ConsentRow } from '#/ui/form/AgreementRow';
import { FormPage } from '#/ui/form/page/FormPage';
import { LabelledField, Reasons, Section, TextBox } from '#/ui/form/report';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Terms } from '#/ui/form/Terms';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor } from '#/ui/style';
import { COMPLAINT_REASONS, isPaid } from './complaintChecks';
import { HouseComplaintModel } from './HouseComplaint.model';
import { reportingRules } from './reportingRules';

/**
 * `field` is both the key read from the form's data and the one an edit changes, so it must be a
 * key of `ComplaintForm`; the rest goes to the input. The lengths for ID and card, 18 and 19, are
 * the longest that `faultOf` accepts.
 */
const REPORTER_FIELDS = [
  { field: 'name', label: '姓名', maxLength: 10, placeholder: '请输入您的姓名' },
  { field: 'idCard', label: '身份证号', maxLength: 18, placeholder: '请输入身份证号', isNumber: true },
  { field: 'bankCard', label: '银行卡号', maxLength: 19, placeholder: '请输入卡号', inputMode: 'numeric' },
] as const;

export default observer(function HouseComplaintScreen(params: RouteParams['houseComplaint']) {
  const form = useModel((visit) => new HouseComplaintModel(visit, params));
  const header = <PageHeader title="虚假房源举报" />;
  // Permission starts as false, so this is drawn first and while the answer is pending. Nothing
  // can be typed before the server agrees.
  if (!form.isAllowed) {
    return (
      <RenderRoot>
        {header}
        <DetailEmpty />
      </RenderRoot>
    );
  }
  // The card field is shown by the same `isPaid` that the check and the sending use, so a hidden
  // field is not demanded. It is there while no reason is chosen and goes when the only reason is
  // the one without payment. The button stays enabled, since `submit` names the first fault in a
  // toast.
  return (
    <FormPage header={header}>
      <Section title="请选择举报原因(必选)">
        <Reasons reasons={COMPLAINT_REASONS} chosen={form.data.tag} onToggle={form.choose} />
      </Section>
      <Section title="补充说明(必填)">
        <TextBox
          placeholder="请至少填写15个字简单描述，便于我们核查"
          value={form.data.remark}
          onChangeText={(remark) => form.change({ remark })}
        />
      </Section>
      <Section title="举报人信息(必填)">
        {REPORTER_FIELDS.filter(({ field }) => field !== 'bankCard' || isPaid(form.data)).map(({ field, ...input }) => (
          <LabelledField
            key={field}
            {...input}
            value={form.data[field]}
            onChangeText={(text) => form.change({ [field]: text })}
          />
        ))}
      </Section>
      <ConsentRow round isTicked={form.acceptsRules} onToggle={form.toggleAcceptance} text="我已阅读并同意">
        <AgreementLink text="举报规则" onPress={() => form.showRules(true)} />
      </ConsentRow>
      <SubmitButton label="确定" onPress={form.submit} style={styles.submit} />
      {form.showsRules && <RulesSheet company={form.companyName} onClose={() => form.showRules(false)} />}
    </FormPage>
  );
});

/**
 * The header button, the lower button and the frame's own dismissal all end in `onClose`. None of
 * them accepts the rules; that takes the tick in the form.
 */
function RulesSheet({ company, onClose }: { company: string; onClose: () => void }) {
  // The window height is used as the sheet's rise and, less 175, as the height of the text: a
  // window of 800 gives 625.
  const { HEIGHT } = useWindow();
  // Takes the header's left place so that going back closes the sheet and leaves the form open.
  const back = <HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={onClose} />;
  return (
    <ModalFrame visible label="举报规则" rise={HEIGHT} onDismiss={onClose} onBackKey={onClose}>
      <RenderRoot style={styles.rules}>
        <PageHeader title="举报规则" leftComponent={back} />
        <View style={[styles.rulesText, { height: HEIGHT - 175 }]}>
          <Terms sections={reportingRules(company)} />
        </View>
        <SubmitButton label="我知道了" onPress={onClose} style={styles.understood} />
        <SafeBottom />
      </RenderRoot>
    </ModalFrame>
  );
}

const styles = StyleSheet.create({
  submit: { marginTop: 4, marginBottom: 12 },
  rules: { backgroundColor: CColor.CommonWhite },
  rulesText: { flexShrink: 1 },
  understood: { margin: 20, marginTop: 12 },
});
