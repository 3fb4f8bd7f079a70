import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useModel } from '#/core/screen';
import { AgreementRow } from '#/ui/form/AgreementRow';
import { Field } from '#/ui/form/Field';
import { EditionLogo, FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField, PasswordField } from '#/ui/form/sms/fields';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RegisterModel } from './Register.model';

export default observer(function RegisterScreen() {
  const form = useModel((visit) => new RegisterModel(visit));
  return (
    <FormPage header={<RenderHeader />}>
      <EditionLogo />
      <MobileField sms={form.sms} />
      <CodeFields sms={form.sms} maxLength={4} />
      <PasswordField
        placeholder="请输入密码（6-18位,数字+字母）"
        value={form.password}
        onChangeText={form.typePassword}
      />
      <Field placeholder="请输入推广码（非必填）" value={form.invitedCode} onChangeText={form.typeInvitedCode} />
      <SubmitButton label="注册" disabled={form.sms.mobile === ''} onPress={form.register} style={styles.submit} />
      <AgreementRow isTicked={form.chooseAgreement} onToggle={form.toggleAgreement} />
    </FormPage>
  );
});

const styles = StyleSheet.create({
  submit: { marginBottom: 8 },
});
