/*
 * Draws a sale order as a step bar with at most one form beneath it, picked by `sale.orderStep`.
 * One SaleOrderModel holds the state: the step, the offer, the property facts and whether the
 * offer is placed. The forms keep nothing themselves; they read the model, hand edits back to it
 * and leave moving on to its actions. The price and validity fields serve both the offer and the
 * order step, so both steps show the same values.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isMainEdition } from '#/core/nimStore';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import type { BiddingProps } from '../biddingProps';
import { Buttons, Choices, Figure, Heading, Line, SmallPrint, StepButton } from '../parts';
import { StepBar } from '../StepBar';
import { SaleOrderModel, STEP } from './SaleOrder.model';

/**
 * Ends in a full stop because `supervision()` is appended directly; outside the main edition these
 * terms stand alone.
 */
const REFUND = '还价时间到期或业主不同意此价出售则诚意金原路返回，不收取手续费。业主同意出售后该诚意金自动转为定金。';
/** The two groups watch over the money of the main edition alone. */
const supervision = () => (isMainEdition() ? '本诚意金由Halvern集团和Ostrel科技共同监管保障你的资金权益。' : '');

/**
 * `name` is both the key into `sale.facts` and the first argument of `sale.typeFact`; `as const`
 * keeps it a literal type so that both uses type-check. The order here is the order on the form.
 */
const FACTS = [
  { name: 'CertificateNo', label: '产权证号', placeholder: '输入产权证号' },
  { name: 'AliasName', label: '楼盘地址', placeholder: '输入楼盘地址' },
  { name: 'no', label: '门牌号', placeholder: '输入门牌号' },
  { name: 'Square', label: '产权面积', placeholder: '输入面积' },
] as const;

type Props = { sale: SaleOrderModel };

/** The step bar, and the form of the step under way. Steps that wait for somebody else have none. */
export const SaleSteps = observer(function SaleSteps(props: BiddingProps) {
  const sale = useModel((modal) => new SaleOrderModel(modal, props));
  const { houseInfo } = props;
  // Runs after the first render, then again when `houseInfo` or the model is another object. A
  // change in other props alone does not hand them over.
  useEffect(() => sale.takeProps(props), [sale, houseInfo]);
  return (
    <>
      <StepBar orderStep={sale.orderStep} />
      {sale.orderStep === STEP.offer && <CounterOffer sale={sale} />}
      {sale.orderStep === STEP.order && <OrderDetails sale={sale} />}
      {sale.orderStep === STEP.realName && <RealNamePrompt sale={sale} />}
      {sale.orderStep === STEP.property && <PropertyForm sale={sale} />}
    </>
  );
});

/**
 * Needs no observer: it just passes the model on, and the two fields observe it themselves.
 */
function CounterOffer({ sale }: Props) {
  return (
    <>
      <Heading text="线上购房更省钱" />
      <PriceField label="我的购房价" sale={sale} />
      <Validity label="还价有效期" sale={sale} />
      <Buttons>
        <StepButton text="下一步" onPress={sale.next} />
      </Buttons>
    </>
  );
}

/**
 * Price, validity, payment and tax choices stay open here until the offer is placed; `isPlaced`
 * then fixes all four together.
 */
const OrderDetails = observer(function OrderDetails({ sale }: Props) {
  const { offer, isPlaced } = sale;
  return (
    <>
      <Heading text="订单详情" />
      <Text style={styles.centred}>
        当前房屋 已有 <Text style={styles.count}>{sale.dickerCount.value}</Text>人还价
      </Text>
      <Line label="房原价：" unit="万">
        <Figure value={sale.listedPrice} />
      </Line>
      <PriceField label="我还价：" sale={sale} />
      <Validity label="我还价有效期：" sale={sale} />
      <Choices
        label="支付方式："
        options={['一次性', '商贷', '公积金贷款']}
        chosen={offer.payWay}
        isFixed={isPlaced}
        onChoose={(payWay) => sale.choose({ payWay })}
      />
      <Choices
        label="过户税费承担方式："
        options={['买方', '卖方']}
        chosen={offer.taxationWay}
        isFixed={isPlaced}
        onChoose={(taxationWay) => sale.choose({ taxationWay })}
      />
      <Line label="需支付购房诚意金：" unit="元">
        <Figure value={sale.handsel} strong />
      </Line>
      <SmallPrint lead="交易保障：" text={REFUND + supervision()} />
      <Buttons>
        <StepButton text="考虑一下" pale onPress={sale.postpone} />
        <StepButton text="诚意金支付" onPress={sale.pay} />
      </Buttons>
    </>
  );
});

const PriceField = observer(function PriceField({ label, sale }: Props & { label: string }) {
  if (sale.isPlaced) {
    return (
      <Line label={label} unit="万">
        <Figure value={sale.offer.myPrice} />
      </Line>
    );
  }
  // The field is in 万, so a step of 1 stands for 10,000 yuan. `maxLength` counts characters, the
  // decimal point among them, and `inputMode` just picks the keyboard: refusing other text is left
  // to `typePrice`.
  return (
    <Line label={label} unit="万">
      <View style={styles.stepper}>
        <Tap label="减一万" hitSlop={5} onPress={() => sale.stepPrice(-1)} style={styles.step}>
          <Icon name="minus" size={14} />
        </Tap>
        <TextInput
          aria-label="意向价格"
          placeholder="意向价格"
          inputMode="decimal"
          maxLength={10}
          value={sale.offer.myPrice}
          onChangeText={sale.typePrice}
          style={styles.price}
        />
        <Tap label="加一万" hitSlop={5} onPress={() => sale.stepPrice(1)} style={styles.step}>
          <Icon name="plus" size={14} />
        </Tap>
      </View>
    </Line>
  );
});

/**
 * Despite its name, `orderDate` takes a number of hours from the three options, not a date.
 */
const Validity = observer(function Validity({ label, sale }: Props & { label: string }) {
  return (
    <Choices
      label={label}
      unit="小时"
      options={[12, 24, 48]}
      chosen={sale.offer.orderDate}
      isFixed={sale.isPlaced}
      onChoose={(orderDate) => sale.choose({ orderDate })}
    />
  );
});

function RealNamePrompt({ sale }: Props) {
  return (
    <>
      <Heading text="实名认证" />
      <Text style={styles.centred}>去完成实名信息为签约做准备</Text>
      <Picture source={`${IMAGE_OTHER_URL}/order_real_name.png`} style={styles.picture} />
      <Buttons>
        <StepButton text="立即认证" onPress={sale.verifyName} />
      </Buttons>
      <SmallPrint lead="温馨提示：" text="实名信息分为两步：1.准备好身份证或者身份证号；2.根据提示 进行人脸识别。" />
    </>
  );
}

/**
 * `Square` alone gets a unit and the decimal keyboard. The warning follows `showMsg` in the model,
 * not a check made here.
 */
const PropertyForm = observer(function PropertyForm({ sale }: Props) {
  return (
    <>
      <Heading text="确认产权信息" />
      {FACTS.map(({ name, label, placeholder }) => (
        <Line key={name} label={`*${label}：`} labelWidth={80} unit={name === 'Square' ? 'm²' : undefined}>
          <TextInput
            aria-label={label}
            placeholder={placeholder}
            inputMode={name === 'Square' ? 'decimal' : 'text'}
            value={sale.facts[name]}
            onChangeText={(text) => sale.typeFact(name, text)}
            style={styles.fact}
          />
        </Line>
      ))}
      {sale.showMsg && <Text style={[styles.centred, styles.count]}>请完善产权信息</Text>}
      <Buttons>
        <StepButton text="确 定" onPress={sale.confirmFacts} />
      </Buttons>
      <SmallPrint text={supervision()} />
    </>
  );
});

/**
 * The step buttons and the price share a height of 34, so the stepper forms one even bar, 38 + 92
 * + 38 = 168 wide. `minWidth: 0` lets a property field shrink beside its label and unit.
 */
const styles = StyleSheet.create({
  centred: { textAlign: 'center', fontSize: 13, color: CColor.CommonDarkGray },
  count: { color: CColor.CommonRed },
  stepper: { ...CFlex.row, borderRadius: 6, backgroundColor: CColor.PaleGray },
  step: { ...CFlex.cc, width: 38, height: 34 },
  price: { width: 92, height: 34, textAlign: 'center', fontSize: 16, fontWeight: 'bold', color: CColor.CommonRed },
  picture: { alignSelf: 'center', width: 200, height: 130, marginTop: 12 },
  fact: {
    flex: 1,
    minWidth: 0,
    height: 34,
    paddingHorizontal: 10,
    borderRadius: 6,
    fontSize: 14,
    color: CColor.CommonBlack,
    backgroundColor: CColor.PaleGray,
  },
});
