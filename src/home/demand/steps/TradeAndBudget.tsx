/*
 * Renders the wizard's opening page, where the trade, the way of paying and the budget depend on
 * each other. Taps and slider moves go to the wizard model, while what is shown is computed from
 * its demand form on each render. Colours, wording and the buying-only parts all follow isRent, so
 * a change of trade redraws the whole page.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT, SALE } from '#/core/records/house';
import { RangeSlider } from '#/ui/form/controls/RangeSlider';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { affordableText, budgetScale, budgetText, handlesOf, PayType } from '../budgets';
import type { DemandHouseModel } from '../DemandHouse.model';
import { Banner, tradeColors } from './Banner';
import { FirstOrSecondHome } from './choices';
import { Question } from './Question';

/**
 * The tradeType is the key, the value compared with the form and the argument of chooseTrade, so
 * it has to be unique in the list.
 */
const TRADES = [
  { tradeType: SALE, title: '我要买房', promise: '精选好房' },
  { tradeType: RENT, title: '我要租房', promise: '品质房源' },
] as const;

/**
 * These matter to buyers only; the switch that shows them is not rendered for renting.
 */
const PAY_TYPES = [
  { payType: PayType.downPayment, title: '按首付' },
  { payType: PayType.totalPrice, title: '按总价' },
];

/** The first page of a demand: to buy or to rent, and for how much. */
export const TradeAndBudget = observer(function TradeAndBudget({ wizard }: { wizard: DemandHouseModel }) {
  const { form, isRent } = wizard.demand;
  // The ground colour is reused for the chosen trade's border, the budget text and the slider,
  // which keeps them in step with the banner.
  const { ground, ink } = tradeColors(isRent);
  // The scale, the handles and the budget text all derive from the same form. They have to change
  // together, or the handles would be placed on a scale that their values do not belong to.
  const scale = budgetScale(form);

  // First or second home is asked only of a buyer who pays by down payment, while the affordable
  // total is shown to buyers in both modes. The slider gets moveHandles without its receiver, so
  // that method has to work as a plain function.
  return (
    <>
      <Banner withPicture isRent={isRent} title="轻松3步" subtitle="专属经纪人帮你找房">
        <Text style={[styles.slogan, { color: ink }]}>定制推荐/极速响应/专属推荐</Text>
      </Banner>
      <Question title="你要买房还是租房？">
        <View style={styles.trades}>
          {TRADES.map(({ tradeType, title, promise }) => (
            <Tap
              key={tradeType}
              role="radio"
              aria-checked={tradeType === form.tradeType}
              onPress={() => wizard.chooseTrade(tradeType)}
              style={[styles.trade, tradeType === form.tradeType && [styles.chosenTrade, { borderColor: ground }]]}
            >
              <Text style={styles.tradeTitle}>{title}</Text>
              <Text style={styles.promise}>{promise}</Text>
            </Tap>
          ))}
        </View>
      </Question>
      <Question title={isRent ? '您的租房预算：' : '你的首付预算是多少'}>
        {!isRent && <PayTypeSwitch wizard={wizard} />}
        <View>
          <Text style={[styles.range, { color: ground }]}>{budgetText(form)}</Text>
          <RangeSlider
            scale={scale}
            range={handlesOf(form)}
            labels={['最低预算', '最高预算']}
            color={ground}
            onChange={wizard.moveHandles}
          />
        </View>
        {!isRent && form.payType === PayType.downPayment && <FirstOrSecondHome demand={wizard.demand} />}
        {!isRent && (
          <Text style={styles.affordable}>
            您可以购买的房子的总价为<Text style={styles.total}>{affordableText(form)}</Text>
          </Text>
        )}
      </Question>
    </>
  );
});

/**
 * An observer of its own, so it follows payType by itself. It takes the whole wizard because a tap
 * goes through choosePayType and does not write the form directly.
 */
const PayTypeSwitch = observer(function PayTypeSwitch({ wizard }: { wizard: DemandHouseModel }) {
  return (
    <View style={styles.switch}>
      {PAY_TYPES.map(({ payType, title }) => {
        // Compared with the form on every render; the switch holds no selection itself.
        const isChosen = payType === wizard.demand.form.payType;
        return (
          <Tap
            key={payType}
            role="radio"
            aria-checked={isChosen}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => wizard.choosePayType(payType)}
            style={[styles.payType, isChosen && styles.chosenPayType]}
          >
            <Text style={[styles.payTypeText, isChosen && styles.chosenPayTypeText]}>{title}</Text>
          </Tap>
        );
      })}
    </View>
  );
});

/**
 * The switch is 32 + 2 * 3 = 38 high, so its radius of 19 gives round ends, and 16 does the same
 * for the 32 high halves inside. The chosen half can be plain purple because the switch appears
 * only for buying. A trade's height of 68 includes its border, so choosing one does not shift the
 * layout.
 */
const styles = StyleSheet.create({
  slogan: { fontSize: 12, opacity: 0.8 },
  trades: { ...CFlex.row, gap: 16 },
  trade: { ...CFlex.cc, flex: 1, gap: 2, height: 68, borderRadius: 8, backgroundColor: CColor.CommonBackground },
  chosenTrade: { borderWidth: 2, backgroundColor: CColor.CommonWhite },
  tradeTitle: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  promise: { fontSize: 12, color: CColor.CommonDarkGray },
  switch: { ...CFlex.row, padding: 3, borderRadius: 19, backgroundColor: CColor.CommonBackground },
  payType: { ...CFlex.cc, flex: 1, height: 32, borderRadius: 16 },
  chosenPayType: { backgroundColor: CColor.CommonPurple },
  payTypeText: { fontSize: 14, color: CColor.CommonGeneralGray },
  chosenPayTypeText: { fontWeight: 'bold', color: CColor.CommonWhite },
  range: { height: 36, textAlign: 'center', fontSize: 26, lineHeight: 36, fontWeight: 'bold' },
  affordable: { textAlign: 'center', fontSize: 14, color: CColor.CommonGeneralGray },
  total: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonPurple },
});
