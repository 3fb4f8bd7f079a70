/*
 * Shows the login form in two views, one that recommends WeChat and one for typing a mobile with a
 * code or password. The model decides which is on show and holds what is typed, while the tick
 * comes from a shared store. The parts that read changing values are observers of their own, and
 * presses go straight to the model's methods.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { statusStore } from '#/core/statusStore';
import { AgreementRow } from '#/ui/form/AgreementRow';
import { EditionLogo, FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { CodeFields, MobileField, PasswordField } from '#/ui/form/sms/fields';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { OtherMobileLoginModel } from './OtherMobileLogin.model';
import { OFFERS_WECHAT_LOGIN, WechatButton } from './WechatButton';

export default observer(function OtherMobileLoginScreen(params: RouteParams['otherMobileLogin']) {
  const login = useModel((visit) => new OtherMobileLoginModel(visit, params));
  const isInput = login.loginViewType === 'input';
  // The arrow asks the model instead of popping the screen, since a step back may only change the
  // view. The link to register shows in the input view alone.
  return (
    <FormPage
      header={
        <PageHeader
          noSplit
          leftComponent={<HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={login.goBack} />}
          rightComponent={isInput && <Link text="注册" onPress={() => push('register')} />}
        />
      }
    >
      {isInput ? <InputView login={login} /> : <WechatView login={login} />}
    </FormPage>
  );
});

/**
 * Needs no observer: it reads nothing that changes and only hands methods on. The picture and the
 * wide button start the same login, and the flag in the model keeps taps on both from asking
 * twice.
 */
function WechatView({ login }: { login: OtherMobileLoginModel }) {
  return (
    <>
      <View style={styles.offer}>
        <Text role="heading" style={styles.heading}>
          推荐使用微信登录
        </Text>
        <WechatButton size={88} onPress={login.logInByWechat} />
        <SubmitButton label="一键登录" onPress={login.logInByWechat} style={styles.oneTap} />
        <Link text="其他方式登录" onPress={login.showOtherWays} />
      </View>
      <Agreement />
    </>
  );
}

/**
 * An observer itself, because the one around the screen does not track what a child component
 * reads while it renders.
 */
const InputView = observer(function InputView({ login }: { login: OtherMobileLoginModel }) {
  // The keyboard's submit key knows nothing of the disabled button, so the same condition is asked
  // here.
  const submitByKey = () => login.canSubmit && login.logIn();
  // The foot goes while the keyboard is up, and the agreement row with it; that is why the model
  // closes the keyboard before it asks for the tick. The WeChat button needs two things: that the
  // login is offered here and that the app has been found.
  return (
    <>
      <EditionLogo />
      <MobileField sms={login.sms} />
      {login.passwordLogin ? (
        <PasswordField
          placeholder="请输入密码"
          autoComplete="current-password"
          value={login.password}
          onChangeText={login.typePassword}
          onSubmitEditing={submitByKey}
        />
      ) : (
        <CodeFields sms={login.sms} onSubmitEditing={submitByKey} />
      )}
      <SubmitButton label="立即登录" disabled={!login.canSubmit} onPress={login.logIn} style={styles.submit} />
      <Link text={login.passwordLogin ? '手机快捷登录>' : '账号密码登录>'} onPress={login.switchMode} />
      {login.show && (
        <View style={styles.foot}>
          {OFFERS_WECHAT_LOGIN && login.haveWeChat && <WechatButton onPress={login.logInByWechat} />}
          <Agreement />
        </View>
      )}
    </>
  );
});

/**
 * Reads the store by itself, so a tick redraws this row and not the view around it.
 */
const Agreement = observer(function Agreement() {
  // The setter is called without its store, so it has to be bound there.
  const { chooseAgreement, setChooseAgreement } = statusStore;
  return <AgreementRow isTicked={chooseAgreement} onToggle={() => setChooseAgreement(!chooseAgreement)} />;
});

/**
 * The tap area is 44 high, well beyond the 15-point text.
 */
function Link({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.link}>
      <Text style={styles.linkText}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  offer: { flexGrow: 1, justifyContent: 'center', paddingBottom: 72 },
  heading: { marginBottom: 36, textAlign: 'center', fontSize: 24, fontWeight: 'bold', color: CColor.CommonBlack },
  oneTap: { marginTop: 56, marginBottom: 10 },
  submit: { marginBottom: 6 },
  link: { alignSelf: 'center', justifyContent: 'center', height: 44, paddingHorizontal: 12 },
  linkText: { fontSize: 15, color: CColor.CommonGeneralGray },
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
});
