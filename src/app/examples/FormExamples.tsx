/*
 * Lays out the rows of the form kit with their values held in this component, so that typing and
 * choosing work as in a real form. A row gets its value from state and hands the change back to
 * the matching setter. The submit button only shows a notice and reads none of the values.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { showInfo } from '#/platform/dialogs';
import { FORM } from '#/ui/form/kit/FORM';
import { RenderVerify } from '#/ui/form/sms/RenderVerify';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { SafeBottom } from '#/ui/page/RenderRoot';

/**
 * Serves both radio rows, the plain one and the one with showList. They also share the `payer`
 * state, so a choice in one moves the other.
 */
const PAYERS = [
  { key: '买方', value: 1 },
  { key: '卖方', value: 2 },
];

/** Every row of the form kit, in a form that can be filled in. */
export default function FormExamples() {
  const [payee, setPayee] = useState('');
  const [bank, setBank] = useState('');
  // Matches a `value` in PAYERS, not a position: 1 selects 买方.
  const [payer, setPayer] = useState(1);
  const [instalments, setInstalments] = useState<string | number>(1);
  // Starts as text, which keeps the two decimals: the number 35.50 would print as 35.5.
  const [amount, setAmount] = useState<string | number>('35.50');
  const [reason, setReason] = useState('');
  // Input and NumberInput hand over the bare value, while Option and Radio hand over an object
  // from which `value` is taken.
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="申请转款" showSplit />
      <LAYOUT.HeaderToast title="转款申请提交后，需买卖双方确认方可划转" />
      <ScrollView keyboardShouldPersistTaps="handled">
        <FORM.FormRow label="监管余额" value="680,000" extra="元" />
        <FORM.Input label="收款人" required value={payee} onChange={setPayee} />
        <FORM.Option
          label="开户行"
          required
          value={bank}
          option={['工商银行', '建设银行']}
          onChange={({ value }) => setBank(value)}
        />
        <FORM.NumberInput label="分期" extra="期" maxValue={10} value={instalments} onChange={setInstalments} />
        <FORM.NumberInput label="金额" extra="万" inputType="DIGIT" fixedLen={2} value={amount} onChange={setAmount} />
        <FORM.Radio label="付款方" source={PAYERS} value={payer} onClick={({ value }) => setPayer(value)} />
        <FORM.Radio
          label="手续费承担"
          showList
          source={PAYERS}
          value={payer}
          onClick={({ value }) => setPayer(value)}
        />
        <FORM.TextAreaInput label="转款理由" value={reason} onChange={setReason} />
        <RenderVerify style={styles.check} />
        <FORM.Button label="提交" onClick={() => showInfo('这只是示例')} style={styles.submit} />
        <SafeBottom />
      </ScrollView>
    </LAYOUT.RenderView>
  );
}

const styles = StyleSheet.create({
  check: { marginHorizontal: 18 },
  submit: { margin: 18 },
});
