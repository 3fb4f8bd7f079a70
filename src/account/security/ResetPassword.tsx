/*
 * Draws the form for a new password over a model built from the screen visit. The phone and code
 * fields share the model's sms object, and the typed password goes back through typePassword. The
 * observer wrapper redraws the button as canSubmit changes, so a press reaches resetPassword only
 * while the model allows it.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField, PasswordField } from '#/ui/form/sms/fields';
import { PageHeader } from '#/ui/page/PageHeader';
import { ResetPasswordModel } from './ResetPassword.model';

export default observer(function ResetPasswordScreen() {
  const form = useModel((visit) => new ResetPasswordModel(visit));
  return (
    <FormPage header={<PageHeader title="重置密码" />}>
      <MobileField sms={form.sms} />
      <CodeFields sms={form.sms} />
      <PasswordField
        placeholder="请输入新密码（6-18位,数字+字母）"
        value={form.password}
        onChangeText={form.typePassword}
      />
      <SubmitButton label="提交" disabled={!form.canSubmit} onPress={form.resetPassword} />
    </FormPage>
  );
});
