/*
 * Draws the registration as a picture with a sheet over its lower edge, and lets the model's
 * `stage` choose what the sheet holds. The form writes every change back through the model's
 * `fill`, and the observers draw the result. Once there is an account, the sheet shows its number
 * and a download button instead, and a bar for contacting an agent appears at the bottom. The
 * components keep no state of their own, so what is shown follows from the model and from the
 * referrer in `nimStore`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { callMerchant } from '#/services/phone';
import { Artwork } from '#/ui/Artwork';
import { Arrow } from '#/ui/detail/Block';
import { AgreementLink, ConsentRow, openAgreement } from '#/ui/form/AgreementRow';
import { Field } from '#/ui/form/Field';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { PasswordField } from '#/ui/form/sms/fields';
import { Icon } from '#/ui/Icon';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BarAgent, CallButton, ChatButton, ContactBar } from '../ContactBar';
import { RegisterAgentModel } from './RegisterAgent.model';

type PageProps = { page: RegisterAgentModel };

export default observer(function RegisterAgentScreen({ cityCode }: RouteParams['registerAgent']) {
  const page = useModel((visit) => new RegisterAgentModel(visit, cityCode));
  // While `checking`, only a placeholder and the way back are drawn, as it is not yet known which
  // content applies. `form` waits for the city as well, through `WhenLoaded`; `registered` and
  // `existing` do not need it and share `Account`.
  const { stage } = page;
  // Handed over as a bare reference, as are `doSubmit`, `download` and `pickDepartment` below, so
  // the model's methods have to stay bound to the model.
  const back = <FloatingBackButton onPress={page.leave} />;
  return (
    <RenderRoot>
      <StatusBarComp />
      <AboveKeyboard>
        {stage === 'checking' ? (
          <>
            {back}
            <DetailEmpty />
          </>
        ) : (
          <FieldScrollView>
            {back}
            <Artwork source={`${IMAGE_OTHER_URL}/register_bg.png`} fit="cover" height={300} />
            <View style={styles.sheet}>
              {stage === 'form' ? (
                <WhenLoaded record={page.city} none={null}>
                  {() => <Form page={page} />}
                </WhenLoaded>
              ) : (
                <Account page={page} />
              )}
            </View>
          </FieldScrollView>
        )}
      </AboveKeyboard>
      {(stage === 'registered' || stage === 'existing') && <AgentBar page={page} />}
    </RenderRoot>
  );
});

/**
 * Number and company are plain text, because the login, the city or the referrer supplies them.
 * The department's row stays tappable even when it has a name: `pickDepartment` decides whether
 * the picker opens. The hint colour and the arrow depend on the name, not on the guid.
 */
const Form = observer(function Form({ page }: PageProps) {
  const { form, fill } = page;
  return (
    <>
      <Field placeholder="请输入姓名" value={form.name} onChangeText={(name) => fill({ name })} />
      <View style={styles.line}>
        <Text style={styles.value}>{form.mobile}</Text>
        <Icon filled name="check-circle" size={15} color={CColor.CommonGreen} />
        <Text style={styles.authorised}>已授权</Text>
      </View>
      <PasswordField placeholder="请输入密码" value={form.pwd} onChangeText={(pwd) => fill({ pwd })} />
      <PasswordField placeholder="再次验证密码" value={form.rePwd} onChangeText={(rePwd) => fill({ rePwd })} />
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.value}>
          {form.companyName}
        </Text>
      </View>
      <Tap onPress={page.pickDepartment} style={styles.line}>
        <Text style={[styles.value, !form.departmentName && styles.hint]}>{form.departmentName || '请选择部门'}</Text>
        {!form.departmentName && <Arrow />}
      </Tap>
      <ConsentRow text="我已阅读并同意" isTicked={form.read} onToggle={() => fill({ read: !form.read })}>
        <AgreementLink text="“用户注册协议”" onPress={() => openAgreement('注册协议', 'privacyPolicyUrl')} />
      </ConsentRow>
      <SubmitButton label="成为全民经纪人" onPress={page.doSubmit} style={styles.submit} />
    </>
  );
});

/**
 * Serves both outcomes. Only a new registration has a password line, with one dot for each
 * character typed, so `secret` shows six dots and never its letters. An existing account shows the
 * number alone, since the check that found it fills in no password.
 */
const Account = observer(function Account({ page }: PageProps) {
  const isNew = page.stage === 'registered';
  return (
    <View style={styles.result}>
      <Text role="heading" style={styles.congratulation}>
        {isNew ? '恭喜成为全民经纪人!!' : '您已经是全民经纪人了!!'}
      </Text>
      <Text style={styles.text}>快去下载Corvel看房</Text>
      <Text style={styles.text}>立即来赚钱吧！</Text>
      <View style={styles.account}>
        <Text style={styles.accountTitle}>{isNew ? '您的登录账号密码' : '您的登录账号'}</Text>
        <Text style={styles.text}>{`账号：${page.form.mobile}`}</Text>
        {isNew && <Text style={styles.text}>{`密码：${'•'.repeat(page.form.pwd.length)}`}</Text>}
      </View>
      <SubmitButton label="立即下载" onPress={page.download} style={styles.download} />
    </View>
  );
});

/** The customer's own agent, else the one who looks after the city's referral agents. */
const AgentBar = observer(function AgentBar({ page }: PageProps) {
  const own = nimStore.recommendAgentInfo;
  // The referrer wins over the city's agent. The two kinds of record differ: the referrer's name
  // is in `trueName`, the other's in `name`. The department is shown only for a referrer who also
  // has a company name, and the call button is left out only for a referrer without a mobile
  // number.
  const agent = own ?? page.proxyAgent.value;
  // There is no bar until the city's agent has loaded, nor when the city names none.
  if (!agent) return null;
  return (
    <ContactBar>
      <BarAgent
        agent={agent}
        name={own ? agent.trueName : agent.name}
        line={own?.companyName && own.departmentName}
        onPress={() => push('agentDetail', { guid: agent.guid })}
      />
      <ChatButton onPress={() => push('msgChat', { agentGuid: agent.guid })} />
      {(!own || !!own.mobile) && <CallButton onPress={() => callMerchant(agent)} />}
    </ContactBar>
  );
});

/**
 * The negative top margin pulls the white sheet 20 points up over the 300 point picture, so its
 * rounded corners lie on the image.
 */
const styles = StyleSheet.create({
  sheet: {
    marginTop: -20,
    paddingTop: 12,
    paddingBottom: 40,
    paddingHorizontal: 28,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: CColor.CommonWhite,
  },
  line: { ...CFlex.row, ...CFlex.sc, gap: 4, height: 52, borderBottomWidth: 1, borderBottomColor: CColor.CommonGray },
  value: { flex: 1, fontSize: 16, color: CColor.CommonBlack },
  hint: { color: '#B0B0B0' },
  authorised: { fontSize: 13, color: CColor.CommonGreen },
  submit: { marginTop: 8 },
  result: { alignItems: 'center', paddingTop: 16 },
  congratulation: { ...CStyle.weightFont, marginBottom: 8, fontSize: 22 },
  text: { fontSize: 15, lineHeight: 25, color: CColor.CommonGeneralGray },
  account: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginTop: 18,
    padding: 16,
    borderRadius: 10,
    backgroundColor: CColor.PaleGray,
  },
  accountTitle: { ...CStyle.weightFont, marginBottom: 6, fontSize: 16 },
  download: { marginTop: 22 },
});
