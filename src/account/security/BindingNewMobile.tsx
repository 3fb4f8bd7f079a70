import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import { FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField } from '#/ui/form/sms/fields';
import { PageHeader } from '#/ui/page/PageHeader';
import { BindingNewMobileModel } from './BindingNewMobile.model';

export default observer(function BindingNewMobileScreen() {
  const form = useModel((visit) => new BindingNewMobileModel(visit));
  return (
    <FormPage header={<PageHeader noSplit />} heading="绑定新手机号">
      <MobileField sms={form.sms} placeholder="请输入新手机号" />
      <CodeFields sms={form.sms} />
      <SubmitButton label="提交" disabled={!form.sms.isFilled} onPress={() => form.bind()} />
    </FormPage>
  );
});
