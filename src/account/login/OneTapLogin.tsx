/*
 * Shows a number with the ways to log in or go on below it. The page keeps no state and observes
 * none: each press goes to the model, which changes the screen or starts the WeChat login.
 */
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { setting } from '#/core/settings/environment';
import { replaceMobile } from '#/services/text/texts';
import { EditionLogo, FormPage } from '#/ui/form/page/FormPage';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { OneTapLoginModel } from './OneTapLogin.model';
import { OFFERS_WECHAT_LOGIN, WechatButton } from './WechatButton';

export default function LoginScreen(params: RouteParams['login']) {
  const page = useModel((visit) => new OneTapLoginModel(visit, params));
  // The number comes from a setting and is not typed or read from a login, so the first button
  // only leads on to main. Whether the WeChat part shows is fixed when its module loads. The page
  // does not ask if WeChat is installed; the model finds out at the tap and answers with an alert.
  return (
    <FormPage header={<StatusBarComp />}>
      <View style={styles.upper}>
        <EditionLogo />
        <Text style={styles.mobile}>{replaceMobile(setting('oneTapMobile'))}</Text>
        <Text style={styles.note}>天账号提供认证服务</Text>
      </View>
      <View style={styles.lower}>
        <SubmitButton label="本机手机号码登录" onPress={() => page.takeOwnNumber()} />
        <Tap onPress={() => page.takeOtherNumber()} style={styles.other}>
          <Text style={styles.otherText}>其他手机号码登录</Text>
        </Tap>
        <Text style={styles.note}>
          为保障您的个人隐私权益，请在登录前仔细阅读天翼账号服务与隐 私协议和Ostrel隐私政策以及Ostrel用户服务协议
        </Text>
        {OFFERS_WECHAT_LOGIN && (
          <View style={styles.foot}>
            <Text style={styles.note}>其他方式登录</Text>
            <WechatButton onPress={() => page.logInByWechat()} />
          </View>
        )}
      </View>
    </FormPage>
  );
}

/**
 * Both halves grow by the same factor and share the spare height. The foot grows inside the lower
 * half and holds its content at the bottom. In "other" the shared button style is spread first, so
 * the height and colour given here win.
 */
const styles = StyleSheet.create({
  upper: { flexGrow: 1, justifyContent: 'center', paddingTop: 48 },
  lower: { flexGrow: 1, gap: 14 },
  mobile: { marginBottom: 8, textAlign: 'center', fontSize: 28, fontWeight: 'bold', color: CColor.CommonBlack },
  note: { textAlign: 'center', fontSize: 12, lineHeight: 18, color: CColor.CommonDarkGray },
  other: { ...CStyle.button, height: 48, backgroundColor: CColor.PalePurple },
  otherText: { fontSize: 17, color: CColor.CommonPurple },
  foot: { flexGrow: 1, justifyContent: 'flex-end', gap: 12, paddingVertical: 20 },
});
