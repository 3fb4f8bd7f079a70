/*
 * Shows the form that ties a mobile number to a WeChat account. The model is built for the visit
 * of this screen and holds what is typed; as an observer, the screen redraws when isFilled changes
 * and so frees the submit button. A press goes to bind, which does the checking and sending.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { replaceMobile } from '#/services/text/texts';
import { FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField } from '#/ui/form/sms/fields';
import { PageHeader } from '#/ui/page/PageHeader';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { BindingMobileModel } from './BindingMobile.model';

export default observer(function BindingMobileScreen(params: RouteParams['bindingMobile']) {
  const form = useModel((visit) => new BindingMobileModel(visit, params));
  // A customer with a number of her own sees it read-only, in the form replaceMobile gives it,
  // while the model keeps the number itself for the request.
  return (
    <FormPage header={<PageHeader title="绑定手机号" />}>
      <Text style={styles.greeting}>{`您的微信账号 ${form.wechatCustomer.nickName ?? ''} ，已通过验证`}</Text>
      <Text style={styles.promise}>绑定手机号,可同步账号信息，经纪人不会看到您的手机号</Text>
      {form.ownMobile ? (
        <MobileField sms={form.sms} readOnly value={replaceMobile(form.ownMobile)} />
      ) : (
        <MobileField sms={form.sms} placeholder="请输入新手机号" />
      )}
      <CodeFields sms={form.sms} />
      <SubmitButton label="提交" disabled={!form.sms.isFilled} onPress={() => form.bind()} />
    </FormPage>
  );
});

const styles = StyleSheet.create({
  greeting: { marginTop: 20, fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: CColor.CommonBlack },
  promise: { marginTop: 8, marginBottom: 24, fontSize: 12, lineHeight: 18, color: CColor.CommonDarkGray },
});
