import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { Field } from '#/ui/form/Field';
import { PageHeader } from '#/ui/page/PageHeader';
import { FormPage } from '../form/FormPage';
import { CodeFields, MobileField } from '../form/fields';
import { SubmitButton } from '../form/SubmitButton';
import { ResetPasswordModel } from './ResetPassword.model';

export default observer(function ResetPasswordScreen() {
  const form = useModel((visit) => new ResetPasswordModel(visit));
  return (
    <FormPage header={<PageHeader title="重置密码" />}>
      <MobileField sms={form.sms} />
      <CodeFields sms={form.sms} />
      <Field
        secureTextEntry
        placeholder="请输入新密码（6-18位,数字+字母）"
        autoComplete="new-password"
        value={form.password}
        onChangeText={form.typePassword}
      />
      <SubmitButton label="提交" disabled={!form.canSubmit} onPress={form.resetPassword} />
    </FormPage>
  );
});
