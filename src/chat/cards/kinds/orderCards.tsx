/*
 * Draws order status messages and contract signing messages. The two order cards differ in the
 * name, the facts and the page behind the cover, and pass these to one shared layout, where a tap
 * outside the cover leads to the order itself. The signing card has its own layout and opens the
 * contract through the visit function of the bubble host.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { SALE } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { companion } from '#/services/herAgents';
import { Cover } from '#/ui/row/Cover';
import { Facts } from '#/ui/row/lines';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap, TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useBubbleHost } from '../../bubbles/bubbleHost';
import { Beside, CardLink, type CardProps, CardTitle, cardStyle } from '../cardParts';
import { openContract } from '../cardTaps';
import { estateOrderFacts, houseOrderFacts, noticeMinute } from '../cardTexts';
import { type OrderStatusNotice, readOrder, readSigning } from '../notices';

export function EstateOrder({ msg }: CardProps) {
  // Without an extension there is no card at all. With one from which the reader yields nothing,
  // the card is still drawn from an empty order.
  if (!msg.extension) return null;
  const order = readOrder(msg.extension) ?? {};
  // A cover tap does nothing when the order names no house type. The companion parameters are
  // collected at the moment of the tap, not when the card is drawn.
  const openType = () =>
    order.houseTypeGuid && push('newHouseTypeDetail', { guid: order.houseTypeGuid, ...companion() });
  return <OrderCard order={order} name={order.estateName} facts={estateOrderFacts(order)} onCover={openType} />;
}

export function HouseOrder({ msg }: CardProps) {
  if (!msg.extension) return null;
  const order = readOrder(msg.extension) ?? {};
  // The detail page also needs a trade type, and an order from this card is opened as a sale in
  // each case.
  const openHouse = () =>
    order.houseGuid && push('houseDetail', { guid: order.houseGuid, tradeType: SALE, ...companion() });
  return <OrderCard order={order} name={order.houseTitle} facts={houseOrderFacts(order)} onCover={openHouse} />;
}

export function SigningMsgItemView({ msg }: CardProps) {
  // The hook must stay above the early return, because React expects the same hooks in the same
  // order on each render.
  const { visit } = useBubbleHost();
  const notice = readSigning(msg.extension);
  if (!notice) return null;
  // Only the number 1 selects the words for tenant and landlord. Any other value, a missing one
  // included, gives buyer and seller.
  const [buyer, seller] = notice.contractTrade === 1 ? ['承租方', '出租方'] : ['买方', '卖方'];
  return (
    <View style={[cardStyle.card, styles.contract]}>
      <CardTitle text={msg.data} />
      <View style={styles.parties}>
        <Text style={cardStyle.sentence}>合同编号:{notice.contractNo}</Text>
        <Text style={cardStyle.sentence}>{`${buyer}:${notice.buyer ?? ''}`}</Text>
        <Text style={cardStyle.sentence}>{`${seller}:${notice.seller ?? ''}`}</Text>
      </View>
      <CardLink text="立即查看" onPress={() => openContract(visit, notice)} />
    </View>
  );
}

interface OrderCardProps {
  order: OrderStatusNotice;
  name: string | undefined;
  facts: string;
  /**
   * Called when the cover is tapped. Its result is ignored, which lets callers write a guarded
   * push as a single expression.
   */
  onCover: () => unknown;
}

function OrderCard({ order, name, facts, onCover }: OrderCardProps) {
  // The cover has a tap of its own inside the larger tap area, so it can lead to the house while
  // the rest leads to the order. Its label falls back to a general phrase when the name is missing
  // or empty.
  const cover = (
    <Tap label={name || '查看房源'} onPress={onCover}>
      <Cover source={order.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />
    </Tap>
  );
  // The order price is tested against undefined rather than for truth, so a price of 0 still
  // prints as ￥0. The quantity and the cancel reason go through labelled, so their labels appear
  // only together with a value.
  return (
    <TapArea label="查看订单" onPress={() => push('orderDetail', { guid: order.orderGuid })} style={cardStyle.card}>
      <View style={styles.spread}>
        <Text style={[cardStyle.title, styles.fill]}>{order.headerAction}</Text>
        <Text style={styles.status}>{order.statusDesc}</Text>
      </View>
      <View style={cardStyle.line} />
      <Beside cover={cover}>
        <View style={styles.spread}>
          <Text numberOfLines={1} style={[styles.name, styles.fill]}>
            {name}
          </Text>
          {order.orderPrice !== undefined && <Text style={styles.name}>￥{order.orderPrice}</Text>}
        </View>
        <Facts text={facts} lines={2} />
        <Facts text={labelled('数量：', order.quantity)} />
      </Beside>
      <Facts text={labelled('取消原因：', order.cancelRemark)} lines={0} />
      <Facts text={noticeMinute(order.updateTime)} style={cardStyle.remark} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  spread: { ...CFlex.row, ...CFlex.sb, gap: 10 },
  status: { fontSize: 14, color: CColor.CommonOrgin },
  cover: { width: 87, height: 65 },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '500', color: CColor.CommonBlack },
  contract: { paddingBottom: 0 },
  parties: { gap: 4 },
});
