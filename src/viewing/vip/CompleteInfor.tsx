/*
 * Draws the form in which a customer gives surname, form of address and identity number, under a
 * banner and a row of four privileges. The screen keeps no state: the fields show `page.form`,
 * each change goes through `page.edit`, and the observer draws the result. 提交 calls `doSubmit`,
 * the back button calls `leave`, and both the checks and the way on lie in the model. `type`
 * changes just the title and the tip about past deals.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { FloatingHeader } from '#/ui/detail/sections/FloatingHeader';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { LabelledField } from '#/ui/form/report';
import { Icon, type IconName } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { SafeBottom, SafeTop } from '#/ui/page/RenderRoot';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { CColor, CFlex, CForm, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CompleteInforModel, ESTATE_DEALS, NOTHING } from './CompleteInfor.model';

/**
 * The labels double as React keys, so two entries must not share one.
 */
const PRIVILEGES: [label: string, icon: IconName][] = [
  ['品质经纪人', 'user'],
  ['速配好房', 'home'],
  ['法律咨询', 'safety-certificate'],
  ['专车看房', 'car'],
];
/**
 * `sexCode` is what goes to the server with the form. The model starts with 1, so 先生 is chosen
 * from the outset and the form cannot be sent without a choice.
 */
const FORMS_OF_ADDRESS = [
  { sexCode: 1, name: '先生' },
  { sexCode: 2, name: '女士' },
];

/**
 * The whole params object goes to the model, callbacks included, because `unlock` reads them after
 * the form has been sent.
 */
export default observer(function CompleteInforScreen(params: RouteParams['completeInfor']) {
  const page = useModel((visit) => new CompleteInforModel(visit, params));
  // Read here, inside the observer, so that a replaced `form` redraws the fields. `edit` puts a
  // new object in place of the old one instead of changing it.
  const { form, type } = page;
  // `page.leave` and `page.doSubmit` are passed without a wrapper and use `this`, so they work
  // only as long as the model's methods stay bound. The field limits complete the model's checks:
  // a surname typed here has 1 to 6 characters, an identity number 4 to 18. `Number(...)` turns
  // the comparison into the 0 or 1 that ChoiceMark takes, while `aria-checked` gives the same fact
  // to screen readers as a boolean.
  return (
    <AboveKeyboard style={styles.page}>
      <FieldScrollView>
        <Head title={type === NOTHING ? '完善信息' : 'VIP看房'} onBack={page.leave} />
        <Text style={styles.heading}>{'立享4项特权  买房又快又省心'}</Text>
        <View style={styles.privileges}>
          {PRIVILEGES.map(([label, icon]) => (
            <View key={label} style={styles.privilege}>
              <View style={styles.disc}>
                <Icon name={icon} size={22} color={CColor.CommonPurple} />
              </View>
              <Text style={styles.privilegeText}>{label}</Text>
            </View>
          ))}
        </View>
        <View style={styles.form}>
          <LabelledField
            label="姓氏"
            placeholder="请输入您的姓氏"
            maxLength={6}
            value={form.lastName}
            onChangeText={(lastName) => page.edit({ lastName })}
          />
          <View role="radiogroup" aria-label="称呼" style={styles.row}>
            <Text style={[CStyle.label, styles.grow]}>称呼</Text>
            {FORMS_OF_ADDRESS.map(({ sexCode, name }) => (
              <Tap
                key={name}
                role="radio"
                label={name}
                aria-checked={sexCode === form.sexCode}
                onPress={() => page.edit({ sexCode })}
                style={styles.radio}
              >
                <ChoiceMark state={Number(sexCode === form.sexCode)} size={18} />
                <Text style={[styles.radioText, sexCode === form.sexCode && styles.purple]}>{name}</Text>
              </Tap>
            ))}
          </View>
          <LabelledField
            label="证件号码"
            placeholder="请输入证件号码"
            maxLength={18}
            isNumber
            autoCapitalize="characters"
            value={form.idCard}
            onChangeText={(idCard) => page.edit({ idCard })}
          />
        </View>
        {type === ESTATE_DEALS && (
          <Text style={[styles.tip, styles.purple]}>{'—   完善证件信息即可查看该小区历史成交价格  —'}</Text>
        )}
        <Tap onPress={page.doSubmit} style={styles.submit}>
          <Text style={[styles.submitText, styles.white]}>提交</Text>
        </Tap>
        <SafeBottom />
      </FieldScrollView>
    </AboveKeyboard>
  );
});

/**
 * Order makes the layers: the cover picture fills the box, the half-transparent veil with the
 * texts lies over it, and FloatingHeader comes last so that the back button stays on top. The box
 * takes its height from the veil, since the absolutely placed picture adds none.
 */
const Head = observer(function Head({ title, onBack }: { title: string; onBack: () => void }) {
  // The default keeps the word "undefined" out of the sentence below when the company has no
  // `firstName`; the sentence then simply starts without a name.
  const { firstName = '', miniLogo } = nimStore.companyConfig;
  return (
    <View>
      <Picture
        source={`${IMAGE_OTHER_URL}/app_customer_edit_default_cover.png`}
        fit="cover"
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.veil}>
        <SafeTop />
        <View style={styles.head}>
          <View style={styles.titleRow}>
            <Picture source={miniLogo} style={styles.logo} />
            <Text role="heading" style={[styles.title, styles.white]}>
              {title}
            </Text>
          </View>
          <Text style={[styles.slogan, styles.white]}>完善证件信息 尊享VIP服务</Text>
          <Text style={[styles.promise, styles.white]}>{`${firstName}重视公民隐私保护，决不泄漏您的信息`}</Text>
        </View>
      </View>
      <FloatingHeader onBack={onBack} />
    </View>
  );
});

/**
 * Later styles win, both in the arrays above and in the spreads here. `purple` must therefore
 * follow `radioText`, whose grey it replaces for the chosen option, and the 100 by 40 of `submit`
 * must follow `CStyle.button`. A `disc` is round because its radius of 22 is half of its side of
 * 44.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  veil: { backgroundColor: 'rgba(44,40,130,0.78)' },
  head: { ...CFlex.cc, gap: 8, height: 180, paddingTop: 20 },
  titleRow: { ...CFlex.row, ...CFlex.cc, gap: 6 },
  logo: { width: 14, height: 13 },
  title: { fontSize: 16, fontWeight: 'bold' },
  slogan: { fontSize: 22, fontWeight: 'bold' },
  promise: { fontSize: 12, opacity: 0.8 },
  heading: { marginTop: 20, fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  privileges: { ...CFlex.row, padding: 15, borderBottomWidth: 8, borderBottomColor: CColor.CommonBackground },
  privilege: { flex: 1, alignItems: 'center', gap: 6 },
  disc: { ...CFlex.cc, width: 44, height: 44, borderRadius: 22, backgroundColor: CColor.PalePurple },
  privilegeText: { fontSize: 12, color: CColor.CommonGeneralGray },
  form: { paddingHorizontal: 20 },
  row: { ...CFlex.row, ...CFlex.sc, ...CForm.form_item_line },
  grow: { flex: 1 },
  radio: { ...CFlex.row, ...CFlex.sc, gap: 6, height: 52, paddingLeft: 22 },
  radioText: { fontSize: 15, color: CColor.CommonWhiteGray },
  tip: { marginTop: 18, fontSize: 12, textAlign: 'center' },
  submit: { ...CStyle.button, alignSelf: 'center', width: 100, height: 40, marginVertical: 22 },
  submitText: { fontSize: 16, fontWeight: 'bold' },
  purple: { color: '#706EF6' },
  white: { color: CColor.CommonWhite },
});
