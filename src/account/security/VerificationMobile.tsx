/*
 * Shows one form for both uses of the number check. For a deletion the phone field is read-only
 * and displays what replaceMobile makes of the number, while sms.mobile itself stays as it is;
 * otherwise the number is typed, up to 11 characters. The button opens once sms.isFilled. It calls
 * verify through an arrow, because the model class does not bind its methods and a bare reference
 * would lose `this`.
 */
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { replaceMobile } from '#/services/text/texts';
import { FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField } from '#/ui/form/sms/fields';
import { PageHeader } from '#/ui/page/PageHeader';
import { VerificationMobileModel } from './VerificationMobile.model';

export default observer(function VerificationMobileScreen(params: RouteParams['verificationMobile']) {
  const form = useModel((visit) => new VerificationMobileModel(visit, params));
  const { sms, isCancellation } = form;
  return (
    <FormPage header={<PageHeader noSplit />} heading={isCancellation ? '验证手机号' : '验证原手机号'}>
      {isCancellation ? (
        <MobileField sms={sms} readOnly value={replaceMobile(sms.mobile)} />
      ) : (
        <MobileField sms={sms} maxLength={11} />
      )}
      <CodeFields sms={sms} maxLength={8} />
      <SubmitButton label="验证" disabled={!sms.isFilled} onPress={() => form.verify()} />
    </FormPage>
  );
});
