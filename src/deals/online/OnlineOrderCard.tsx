/*
 * Draws one online order as a card: cover and facts, links, a step bar for sales, and the buttons
 * its state allows. `orderState` works out from the order and its list what may be shown, and the
 * card only lays it out. Sales and leases differ in their facts, which two functions return as
 * lines of label and value. Each press goes back to the list's actions with the order and a text
 * that names the action.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT } from '#/core/records/house';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { formatServerTime } from '#/services/dates';
import { StepBar } from '#/ui/order/bidding/StepBar';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { dayText } from '../blocks/dealTexts';
import { MoreLink, Pill } from '../blocks/Pill';
import type { OnlineOrderHouseModel } from './OnlineOrderHouse.model';
import { LEASE_SIGNED, orderState } from './orderStates';

/**
 * An undefined value is written as '--' while a 0 stays 0. The unit follows in either case, so a
 * missing deposit reads '--元'.
 */
type Fact = { label: string; value: string | number | undefined; unit?: string; isStressed?: boolean };

interface Props {
  order: OnlineHouseOrder;
  list: OnlineOrderHouseModel;
}

export const OnlineOrderCard = observer(function OnlineOrderCard({ order, list }: Props) {
  const { step, badge, buttons, congratulates, showsExpiry, needsRealName } = orderState(order, list);
  // The trade type belongs to the list, so the cards of one list are all leases or all sales.
  const isLease = list.tradeType === RENT;
  // Taken off its object here, so `press` must work without being called on `actions`.
  const { press } = list.actions;
  // The text given to `press` is what tells the actions apart, so rewording a button also changes
  // what is asked for. The link 客服电话 therefore sends 联系客服, and it is left out when a button of
  // that name is present. Texts serve as keys too and must not repeat within a card. The
  // congratulation sits in the row of buttons, so it appears only when there is at least one.
  return (
    <View testID="order" style={cards.card}>
      <View style={styles.summary}>
        <Cover source={order.houseCoverImage} style={styles.cover}>
          {!!badge && (
            <View style={styles.badge}>
              <Picture source={`${IMAGE_ICON_URL}/app_icon_entrust.png`} style={styles.badgeIcon} />
              <Text style={styles.badgeText}>{badge}</Text>
            </View>
          )}
        </Cover>
        <View style={cards.grow}>
          <Text numberOfLines={1} style={[cards.title, styles.title]}>
            {order.houseTitle}
          </Text>
          {(isLease ? leaseFacts(order) : saleFacts(order, showsExpiry)).map((line, index) => (
            <View key={index} style={styles.facts}>
              {line.map(({ label, value, unit = '', isStressed }) => (
                <Text key={label} style={styles.fact}>
                  {`${label}：`}
                  <Text style={isStressed ? styles.stressed : styles.value}>{`${value ?? '--'}${unit}`}</Text>
                </Text>
              ))}
            </View>
          ))}
        </View>
      </View>
      <View style={[cards.buttons, styles.links]}>
        {isLease && order.status === LEASE_SIGNED && (
          <MoreLink text="合同详情" onPress={() => press(order, '合同详情')} />
        )}
        {!buttons.some(({ text }) => text === '联系客服') && (
          <MoreLink text="客服电话" onPress={() => press(order, '联系客服')} />
        )}
        <MoreLink text="更多详情" onPress={() => press(order, '更多详情')} />
      </View>
      {!isLease && <StepBar orderStep={step} />}
      {buttons.length > 0 && <View style={CStyle.split} />}
      {buttons.length > 0 && (
        <View style={cards.buttons}>
          {congratulates && <Text style={[cards.grow, styles.fact, styles.stressed]}>恭喜你业主已同意出售</Text>}
          {buttons.map(({ text, isFilled }) => (
            <Pill key={text} text={text} isFilled={isFilled} onPress={() => press(order, text)} />
          ))}
        </View>
      )}
      {needsRealName && <Text style={cards.note}>注：根据国家相关法律法规，房屋交易需完成实名认证。</Text>}
    </View>
  );
});

// biome-ignore format: one row for each line
function saleFacts(order: OnlineHouseOrder, showsExpiry: boolean): Fact[][] {
  const expiry = formatServerTime(order.expiredTime, 'yyyy-MM-dd hh:mm');
  // Earnest money is given in 元 but both prices in 万, so a listed price of 90.5 reads 90.5万.
  // Without an expiry the third line stays as an empty array: each line keeps its place, which the
  // card uses as its key.
  return [
    [{ label: '诚意金', value: order.payPrice, unit: '元' }, { label: '税费', value: order.tax }],
    [{ label: '挂牌价', value: order.listedPrice, unit: '万' }, { label: '还价', value: order.dealPrice, unit: '万', isStressed: true }],
    showsExpiry ? [{ label: '到期时间', value: expiry, isStressed: true }] : [],
  ];
}

// biome-ignore format: one row for each line
function leaseFacts(order: OnlineHouseOrder): Fact[][] {
  // The unit is part of the text here, because the wording for shared flats takes none. A missing
  // fee becomes 0元 and so does not reach the '--' of other facts.
  const propertyFee = order.isCotenancy ? '线下商议' : `${order.propertyFee ?? 0}元`;
  // The expiry appears only on a signed lease, the same state that brings the link to the
  // contract.
  return [
    [{ label: '租金', value: order.rentPrice, unit: '元/月' }, { label: '押金', value: order.cashPledge, unit: '元' }],
    [{ label: '租房方式', value: order.rentHouseWay }, { label: '支付方式', value: order.payWay }],
    [{ label: '物业费', value: propertyFee }, { label: '中介费', value: order.agencyFee, unit: '元' }],
    order.status === LEASE_SIGNED ? [{ label: '到期时间', value: dayText(order.houseExpireTime), isStressed: true }] : [],
  ];
}

/**
 * The cover clips what it holds, so the badge in its corner follows the rounding of 8. Facts stand
 * at both ends of a line and wrap when two do not fit side by side.
 */
const styles = StyleSheet.create({
  summary: { ...CFlex.row, gap: 10 },
  cover: { width: 100, height: 84, overflow: 'hidden', borderRadius: 8 },
  badge: {
    ...CFlex.row,
    ...CFlex.cc,
    alignSelf: 'flex-start',
    height: 20,
    gap: 2,
    paddingHorizontal: 4,
    borderBottomRightRadius: 8,
    backgroundColor: CColor.CommonPurple,
  },
  badgeIcon: { width: 11, height: 11 },
  badgeText: { fontSize: 11, color: CColor.CommonWhite },
  title: { marginBottom: 3 },
  facts: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', columnGap: 6 },
  fact: { fontSize: 12, lineHeight: 20, color: CColor.CommonDarkGray },
  value: { color: CColor.CommonBlack },
  stressed: { color: CColor.CommonOrgin },
  links: { gap: 18 },
});
