/*
 * Lays out the terms of a joint-sale agreement as rows the owner can correct and confirm. The
 * values come from CommissionConfirmModel and go back to it at each change, so the inputs show
 * what the model has accepted and not the raw typing. If the terms are locked, the inputs turn
 * read-only, the step buttons and the usage row are disabled, and the edit button, the arrow and
 * the hint disappear; confirming remains possible. The form appears once the terms have loaded.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { useWindow } from '#/platform/device';
import { yuanToWan } from '#/services/money';
import { Button } from '#/ui/Button';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { useIsKeyboardShown } from '#/ui/form/page/useIsKeyboardShown';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { noControlLook } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex, CForm } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput, type TextInputHandle } from '#/ui/Text';
import { ButtonBar } from '../parts/ButtonBar';
import { FloatingAgent } from '../parts/FloatingAgent';
import { OwnerPage } from '../parts/OwnerPage';
import { firstPicture } from './activity';
import { CommissionConfirmModel } from './CommissionConfirm.model';

/**
 * Label and model field for the two price rows. The const assertion keeps the field names as
 * literal types, which typePrice and form[field] need; with plain strings the calls would not
 * compile.
 */
const PRICES = [
  ['售价', 'Price'],
  ['售底价', 'MinPrice'],
] as const;

export default observer(function CommissionConfirmScreen(params: RouteParams['commissionConfirm']) {
  const page = useModel((visit) => new CommissionConfirmModel(visit, params));
  // Lets the edit button put the cursor in the address field. It is null until the form is
  // mounted, hence the optional call there.
  const address = useRef<TextInputHandle>(null);
  // A short screen gets less of the picture, or its last row would lie under the agent.
  const height = Math.min(173, useWindow().HEIGHT / 5);
  // The floating agent is taken away while the keyboard is up, when there is less room for the
  // form.
  const isKeyboardShown = useIsKeyboardShown();
  const { form, isEditable } = page;
  // Shared by the address and the two prices. The commission has its own properties because it
  // takes three characters at most, enough for 9.5 or 10, and has a narrower, centred field.
  const input = { readOnly: !isEditable, maxLength: 50, placeholder: '请输入', style: [styles.value, noControlLook] };
  // An empty result falls back to the default picture as well as a missing one, because the test
  // is for a falsy value.
  const head = firstPicture(params.citySellAgreementBrokerageObj) || `${IMAGE_OTHER_URL}/app_city_commission_bg.png`;

  // The picture takes a fifth of the window up to 173: a window 800 high gives 160, one of 900
  // gives 173. Prices are held and sent in yuan, and the amount in 万 is just a reading aid beside
  // the field. The commission box turns red as soon as the text is out of range, so typing 10
  // shows red at 1 and clears at the second digit. Neither this nor an empty field disables the
  // confirm button; the model explains what is wrong.
  return (
    <OwnerPage title="协议参数确认">
      <WhenLoaded record={page.terms} waiting={<View />} none={null}>
        {() => (
          <>
            <AboveKeyboard>
              <FieldScrollView>
                <Picture source={head} photo style={{ height }} />
                <View style={styles.form}>
                  <Row label="房源地址">
                    <TextInput
                      {...input}
                      ref={address}
                      aria-label="房源地址"
                      value={form.HouseAddress}
                      onChangeText={page.typeAddress}
                    />
                  </Row>
                  <Tap disabled={!isEditable} onPress={page.chooseUsage}>
                    <Row label="房源用途">
                      <Text style={styles.label}>{form.HouseUsage || '请选择 '}</Text>
                      {isEditable && <Icon name="right" size={13} color={CColor.CommonWhiteGray} />}
                    </Row>
                  </Tap>
                  {PRICES.map(([label, field]) => (
                    <Row key={field} label={label}>
                      <TextInput
                        {...input}
                        aria-label={label}
                        keyboardType="numeric"
                        value={form[field]}
                        onChangeText={(text) => page.typePrice(field, text)}
                      />
                      <Text style={styles.label}>元</Text>
                      {/* Everywhere else an owner reads and types 万. */}
                      <Text style={styles.wan}>{`= ${yuanToWan(form[field])}万`}</Text>
                    </Row>
                  ))}
                  <Row label="佣金">
                    <Step label="降低佣金" sign="-" disabled={!isEditable} onPress={() => page.stepCommission(-1)} />
                    <View style={[styles.box, !page.isCommissionValid && styles.wrong]}>
                      <TextInput
                        aria-label="佣金"
                        readOnly={!isEditable}
                        maxLength={3}
                        keyboardType="numeric"
                        value={form.Commission}
                        onChangeText={page.typeCommission}
                        style={[styles.percent, noControlLook]}
                      />
                      <Text style={styles.label}>%</Text>
                    </View>
                    <Step label="提高佣金" sign="+" disabled={!isEditable} onPress={() => page.stepCommission(1)} />
                  </Row>
                  {isEditable && <Text style={styles.note}>温馨提醒：尊敬的业主，点击输入框即可修改房屋信息</Text>}
                </View>
              </FieldScrollView>
            </AboveKeyboard>
            <ButtonBar>
              {isEditable && <Button pale text="修改信息" onPress={() => address.current?.focus()} />}
              <Button text="确认信息" onPress={page.confirm} />
            </ButtonBar>
          </>
        )}
      </WhenLoaded>
      {!isKeyboardShown && <FloatingAgent agent={params.agent} />}
    </OwnerPage>
  );
});

/**
 * One line of the form. The automatic margin on the name pushes the children to the right edge, so
 * a row may hold an input, a unit or several controls without further layout.
 */
function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={[styles.label, styles.name]}>{label}</Text>
      {children}
    </View>
  );
}

/**
 * Takes out the sign, which is drawn, and passes the rest to Tap. The label is therefore not
 * visible text here, and disabled both reaches Tap and dims the button. The limits are not known
 * here: at 10 the plus still looks active, and the model ignores the tap.
 */
function Step({ sign, ...tap }: { label: string; sign: string; disabled: boolean; onPress: () => void }) {
  return (
    <Tap {...tap} hitSlop={6} style={[styles.step, tap.disabled && styles.inert]}>
      <Text style={styles.sign}>{sign}</Text>
    </Tap>
  );
}

/**
 * A minimum width of 0 lets a value field shrink, so that a long price leaves room for its unit
 * and the amount in 万. The large bottom padding of the form lets its last row scroll clear of the
 * floating agent.
 */
const styles = StyleSheet.create({
  form: { paddingHorizontal: 15, paddingBottom: 90 },
  row: { ...CFlex.row, ...CFlex.sc, ...CForm.form_item_line, height: 52, gap: 6 },
  label: { fontSize: 15, color: CColor.CommonBlack },
  name: { marginRight: 'auto', paddingRight: 10 },
  value: { flex: 1, minWidth: 0, height: 50, fontSize: 15, textAlign: 'right', color: CColor.CommonBlack },
  wan: { fontSize: 13, color: CColor.CommonRed },
  box: {
    ...CFlex.row,
    ...CFlex.sc,
    height: 32,
    paddingRight: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: CColor.CommonWhiteGray,
  },
  wrong: { borderColor: CColor.CommonRed },
  percent: { width: 44, height: 30, fontSize: 15, textAlign: 'center', color: CColor.CommonBlack },
  step: { ...CFlex.cc, width: 32, height: 32, borderRadius: 6, backgroundColor: CColor.PalePurple },
  inert: { opacity: 0.4 },
  sign: { fontSize: 20, lineHeight: 24, color: CColor.CommonPurple },
  // Beside it floats the agent.
  note: { marginTop: 14, marginRight: 60, fontSize: 12, color: CColor.CommonRed },
});
