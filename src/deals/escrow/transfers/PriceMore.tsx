/*
 * Shows an escrow account with its buyer, amounts and seller, and lays the form for an early
 * transfer over it in a modal. The screen reads what it shows from `PriceMoreModel` and hands taps
 * and typing back to it. The pill that opens the form appears while `canApply` holds, but the
 * modal follows `isFormOpen` alone, so a visit with `showInput` starts with the form open.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { FundParty } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Input } from '#/ui/form/kit/Input';
import { NumberInput } from '#/ui/form/kit/NumberInput';
import { Radio } from '#/ui/form/kit/Radio';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { Pill } from '../../blocks/Pill';
import { AmountsCard, EscrowPage, FactCard } from '../EscrowPage';
import { PriceMoreModel } from './PriceMore.model';

export default observer(function PriceMoreScreen(params: RouteParams['priceMore']) {
  // `openForm` and `apply` are handed to the pills without a wrapper, so they work only while the
  // model's methods are bound to it.
  const page = useModel((visit) => new PriceMoreModel(visit, params));
  // Before the account has loaded, the empty object leaves the three parts undefined, and the
  // cards have to cope with that.
  const { Buyer, Seller, Amount } = page.account.value ?? {};
  return (
    <EscrowPage title="资金存管明细" record={page.account}>
      <RenderScrollView showMore={false} onRefresh={page.account.reload} contentContainerStyle={cards.end}>
        <FactCard title="买方信息" facts={factsOf(Buyer)} />
        <AmountsCard items={Amount?.Items} />
        <FactCard title="卖方信息" facts={factsOf(Seller)} />
        {page.canApply && <Pill text="提前转款" isFilled isLarge onPress={page.openForm} style={styles.apply} />}
      </RenderScrollView>
      <BottomModal
        label="提前转款申请"
        show={page.isFormOpen}
        style={styles.dialog}
        onEscape={() => page.showForm(false)}
        onCloseInnerModal={Keyboard.dismiss}
        renderContent={<ApplicationForm page={page} />}
      />
    </EscrowPage>
  );
});

/**
 * The keys are the labels on the card, so renaming one changes the text the customer reads.
 */
function factsOf(party: FundParty | undefined) {
  return { 姓名: party?.Name, 转款银行: party?.BankName, 银行卡号: party?.BankAccount };
}

/**
 * It is an observer of its own because it reads `page.form` and `page.payees` in its own render.
 * Typing then renders the form again and not the account behind it.
 */
const ApplicationForm = observer(function ApplicationForm({ page }: { page: PriceMoreModel }) {
  const { receive, money, remark } = page.form;
  // The typed amount is turned back into text, as the model checks its digits. 确定 can be tapped
  // with fields still empty: the checks run in `apply`. 取消 closes the form in the same way as
  // `onEscape` and keeps the entries.
  return (
    <>
      <FieldScrollView bounces={false}>
        <Text role="heading" style={styles.title}>
          提前转款申请
        </Text>
        <Text style={[cards.note, styles.warning]}>
          由于本次申请与协议划转条件不符，需另两方授权方可生效，请谨慎操作
        </Text>
        <Radio
          label="收款人"
          required
          source={page.payees}
          value={receive}
          rightStyle={styles.payees}
          onClick={({ value }) => page.fillIn({ receive: value })}
        />
        <NumberInput
          label="转款金额"
          required
          value={money}
          extra="元"
          numberWidth={120}
          addDelBtn={false}
          onChange={(typed) => page.fillIn({ money: String(typed) })}
        />
        <Input label="转款理由" required value={remark} onChange={(typed) => page.fillIn({ remark: typed })} />
      </FieldScrollView>
      <View style={styles.buttons}>
        <Pill text="确定" isFilled isLarge onPress={page.apply} />
        <Pill text="取消" isLarge onPress={() => page.showForm(false)} />
      </View>
    </>
  );
});

/**
 * `minWidth` wins over the 80% on a narrow screen: at a width of 360 that would be 288, so the
 * dialog is 320 wide. `overflow` clips the content to the rounded corners.
 */
const styles = StyleSheet.create({
  apply: { marginHorizontal: 12, marginTop: 20 },
  dialog: {
    alignSelf: 'center',
    width: '80%',
    minWidth: 320,
    maxHeight: '100%',
    marginVertical: 'auto',
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: CColor.CommonWhite,
  },
  title: { ...CStyle.weightFont, marginTop: 18, fontSize: 17, textAlign: 'center' },
  warning: { marginHorizontal: 18, marginVertical: 8, color: CColor.CommonOrgin },
  payees: { columnGap: 10 },
  buttons: { ...CFlex.row, gap: 12, padding: 18 },
});
