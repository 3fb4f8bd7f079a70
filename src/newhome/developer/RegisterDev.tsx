/*
 * Draws the developer registration over `RegisterDevModel` and, once that reports success, a card
 * that leads on to the projects. Text fields are tied to the model through `bound`; the city comes
 * back by an event, and the licence picture through its own model. The company's settings supply
 * the poster, the agreement and the name in the welcome text.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { useModel } from '#/core/screen';
import { AgreementLink, ConsentRow, openAgreement } from '#/ui/form/AgreementRow';
import { FormRow } from '#/ui/form/kit/FormRow';
import { Input } from '#/ui/form/kit/Input';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { PictureRow, PLEASE_CHOOSE, PortalCard } from './parts';
import { RegisterDevModel, type RegistrationForm } from './RegisterDev.model';

/**
 * Shared by the applicant's and the company's number. `as const` keeps "phone" a literal type and
 * does not let it widen to string.
 */
const PHONE = { type: 'phone', maxLength: 11 } as const;
/**
 * The input enforces just the upper limit of 16; the lower one of 6 is checked by the model when
 * the form is sent.
 */
const PASSWORD = { type: 'password', maxLength: 16, placeholder: '请填写6-16位任意字符' } as const;

export default observer(function RegisterDev() {
  const page = useModel((visit) => new RegisterDevModel(visit));
  // Each setting may be missing. Without a poster no picture is drawn, without an agreement
  // address a tap on the link does nothing, and the default "" keeps the word "undefined" out of
  // the welcome text.
  const { saleEstatePoster, privacyPolicyUrl, firstName = '' } = nimStore.companyConfig;
  // Accepts only keys of the registration form, so the agreement tick and the licence cannot be
  // bound this way. Spread last on each input, it adds the value and handler to the shared
  // settings.
  const bound = (field: keyof RegistrationForm) => ({
    value: page.form[field],
    onChange: (text: string) => page.change({ [field]: text }),
  });

  // The identity row has a fixed value and no handler, as this form registers developers only. The
  // agreement link passes the name of the setting, "privacyPolicyUrl", and not its value. The card
  // stays in the tree and follows `showSuccess`: its button goes to the projects, while closing it
  // leaves the screen, so the filled form is not shown again after a success.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="注册开发商" />
      <ScrollingForm button="注册" onPress={page.register}>
        {!!saleEstatePoster && <Picture source={saleEstatePoster} photo style={styles.poster} />}
        <FormRow
          label="城区："
          value={page.form.cityName}
          placeholder={PLEASE_CHOOSE}
          onClick={() => push('location', { type: 1 })}
        />
        <Input label="公司名称：" placeholder="与营业执照名称保持一致" {...bound('companyName')} />
        <PictureRow label="施工许可证：" shows="施工许可证" field={page.licence} />
        <FormRow label="注册身份：" value="开发商" />
        <Input label="申请人姓名：" placeholder="请输入您的姓名" {...bound('name')} />
        <Input label="申请人手机号码：" placeholder="登录账号为该手机号码" {...PHONE} {...bound('mobile')} />
        <Input label="公司联系电话：" placeholder="公司联系电话" {...PHONE} {...bound('companyMobile')} />
        <Input label="设置密码：" {...PASSWORD} {...bound('pwd')} />
        <Input label="确认密码：" {...PASSWORD} {...bound('rePwd')} />
        <ConsentRow isTicked={page.read} onToggle={page.toggleRead} text="我已阅读并同意">
          <AgreementLink
            text="《开发商注册协议》"
            onPress={() => privacyPolicyUrl && openAgreement('注册协议', 'privacyPolicyUrl')}
          />
        </ConsentRow>
      </ScrollingForm>
      <PortalCard
        show={page.showSuccess}
        label="注册成功"
        button="立即前往"
        onPress={page.openProjects}
        onClose={page.leave}
      >
        <Icon filled name="check-circle" size={52} color={CColor.CommonGreen} style={styles.centred} />
        <Text style={styles.success}>注册成功</Text>
        <Text style={styles.welcome}>
          {`欢迎入住${firstName}平台。平台提供便捷的放盘操作，专业的平台推广，赶紧来试试吧！！`}
        </Text>
      </PortalCard>
    </RenderRoot>
  );
});

/**
 * The poster's height follows from its width: at 375 wide and a ratio of 2.5 it is 150 high, so
 * the space is known before the picture has loaded.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  poster: { width: '100%', aspectRatio: 2.5 },
  centred: { alignSelf: 'center' },
  success: { textAlign: 'center', fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  welcome: { fontSize: 14, lineHeight: 22, color: CColor.CommonGeneralGray },
});
