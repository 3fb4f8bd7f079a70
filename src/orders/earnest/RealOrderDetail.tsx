/*
 * Draws the page of one order from the state of `RealOrderDetailModel`. The header, the agent bar
 * and the voucher stand outside `WhenLoaded`, and the blocks about the order inside it, where they
 * are handed a loaded order. `actionsOnDetail` turns the order's status into buttons, and a tap
 * hands the action's own label back to `page.act`, which branches on the same words. The small
 * components further down only draw what they are given.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ShopOrder } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { STATUS } from '../orderStatus';
import { RenderView } from '../pageFrame';
import { actionsOnDetail, homeFacts, homePrice, isForHouseType, type OrderAction } from './earnestOrder';
import { RealOrderDetailModel } from './RealOrderDetail.model';
import { Voucher } from './Voucher';

/**
 * Partial, because 取消订单 has no picture and shows its text alone. The value is part of a file name:
 * 'refund' becomes app_icon_order_refund.png. Both ways of paying share one.
 */
const ICONS: Partial<Record<OrderAction, string>> = {
  去支付: 'pay',
  重新支付: 'pay',
  申请退款: 'refund',
  使用券包: 'voucher',
};

export default observer(function RealOrderDetailScreen({ id = '' }: RouteParams['realOrderDetail']) {
  const page = useModel((visit) => new RealOrderDetailModel(visit, id));
  // Read here as well as inside `WhenLoaded`, since the frame and the agent bar need the agent;
  // until an order has come both are undefined.
  const order = page.order.value;
  const agent = order?.agentSimpleInfoVo;
  // Appears only when a number is known, which is later than the order, as the configuration is
  // loaded after it.
  const service = !!page.customerServicePhone && (
    <Tap onPress={page.offerCall} style={styles.service}>
      <Icon name="customer-service" size={17} />
      <Text style={styles.text}>客服</Text>
    </Tap>
  );
  // The agent bar keeps its own distance from the lower edge.
  return (
    <RenderView style={!!agent?.guid && styles.toTheEdge}>
      <PageHeader title="订单详情" rightComponent={service} />
      <WhenLoaded record={page.order} waiting={<DetailEmpty />} none={null}>
        {(order) => (
          <ScrollView style={styles.page} contentContainerStyle={styles.blocks}>
            <Status order={order} timeLeft={page.timeLeft} />
            <Home order={order} />
            <Figures order={order} />
            <Actions actions={actionsOnDetail(order)} onPress={page.act} />
          </ScrollView>
        )}
      </WhenLoaded>
      {!!agent?.guid && <DetailAgentBar agent={agent} />}
      <Voucher show={page.showsVoucher} onClose={page.closeVoucher} />
    </RenderView>
  );
});

function Status({ order, timeLeft }: { order: ShopOrder; timeLeft: string }) {
  // The time left is worked out when the order arrives and does not count down while the page is
  // open. An order in another status shows no badge, whatever `timeLeft` holds.
  return (
    <View style={styles.status}>
      <Picture source={getCompanyConfig().bgLogo} style={styles.logo} />
      <Text style={styles.statusText}>{`订单${order.statusDesc ?? ''}`}</Text>
      {order.statusCode === STATUS.unpaid && (
        <View style={styles.badge}>
          <Text style={[styles.badgeText, styles.filled]}>等待付款</Text>
          <Text style={styles.badgeText}>{timeLeft}</Text>
        </View>
      )}
    </View>
  );
}

function Home({ order }: { order: ShopOrder }) {
  // An order for a house type is headed 适用新盘户型, the others 适用房源. `||` lets an empty title fall
  // back to the estate's name too.
  return (
    <Block title={`适用${isForHouseType(order) ? '新盘户型' : '房源'}`}>
      <View style={frames.beside}>
        <Cover source={order.coverImage} style={styles.cover}>
          <CoverBadge text={order.onlineOrderConfigVo?.activityTitle} />
        </Cover>
        <View style={frames.lines}>
          <Title text={order.title || order.estateName} lines={2} />
          <Facts text={homeFacts(order)} />
          <PriceLine aside={withUnit(order.averagePrice, '元/平')}>
            <Price amount={homePrice(order)} unit="万" />
          </PriceLine>
        </View>
      </View>
    </Block>
  );
}

function Figures({ order: { onlineOrderConfigVo: offer, orderNo, time, statusCode } }: { order: ShopOrder }) {
  // Statuses 0 and 4 count as not paid, so the amount is called 诚意金; the other statuses call it
  // 诚意金实付.
  const isUnpaid = statusCode === STATUS.unpaid || statusCode === STATUS.cancelled;
  // Objects keep text keys like these in the order they are written, so this is also the order of
  // the rows. Without an offer both amounts read ￥0.
  const lines = {
    [isUnpaid ? '诚意金：' : '诚意金实付：']: `￥${offer?.paymentAmount ?? 0}`,
    '成交可抵扣：': `￥${offer?.discountAmount ?? 0}`,
    '订单编号：': orderNo,
    '下单时间：': time,
  };
  return (
    <Block title="订单信息">
      {Object.entries(lines).map(([label, value]) => (
        <View key={label} style={CStyle.form_item}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.text}>{value}</Text>
        </View>
      ))}
    </Block>
  );
}

function Actions({ actions, onPress }: { actions: OrderAction[]; onPress: (action: OrderAction) => unknown }) {
  // A used order, for one, offers nothing, and without this line a block with only its heading
  // would remain.
  if (actions.length === 0) return null;
  // An action occurs once in a list, so it can be the key. The buttons share the row equally: two
  // get half each, a single one the full width.
  return (
    <Block title="客户服务">
      <View style={styles.actions}>
        {actions.map((action) => (
          <Tap key={action} onPress={() => onPress(action)} style={styles.action}>
            {ICONS[action] && (
              <Picture source={`${IMAGE_ICON_URL}/app_icon_order_${ICONS[action]}.png`} style={styles.icon} />
            )}
            <Text style={styles.actionText}>{action}</Text>
          </Tap>
        ))}
      </View>
    </Block>
  );
}

function Block({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

/**
 * `toTheEdge` is laid over the frame's own lower margin of 20 or 10 and takes it away. `filled`
 * follows `badgeText` in its array, so white on red replaces the red text.
 */
const styles = StyleSheet.create({
  toTheEdge: { marginBottom: 0 },
  page: { backgroundColor: CColor.CommonBackground },
  // The agent bar's tip must not cover the last button for good.
  blocks: { gap: 10, padding: 10, paddingBottom: 40 },
  service: { ...CFlex.row, ...CFlex.cc, gap: 3, width: 70, height: 50 },
  status: { ...CFlex.row, ...CFlex.sc, gap: 8, paddingHorizontal: 6, paddingVertical: 10 },
  logo: { width: 24, height: 24, borderRadius: 12 },
  statusText: { ...CStyle.weightFont, flex: 1, fontSize: 20 },
  badge: { ...CFlex.row, overflow: 'hidden', borderWidth: 1, borderRadius: 4, borderColor: CColor.CommonOrginRed },
  badgeText: { paddingHorizontal: 6, fontSize: 12, lineHeight: 22, color: CColor.CommonOrginRed },
  filled: { color: CColor.CommonWhite, backgroundColor: CColor.CommonOrginRed },
  block: { gap: 12, padding: 15, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  title: { ...CStyle.weightFont, fontSize: 16 },
  cover: { width: 100, height: 70 },
  label: { fontSize: 14, color: CColor.CommonDarkGray },
  text: { fontSize: 14, color: CColor.CommonBlack },
  actions: { ...CFlex.row, gap: 12 },
  action: { ...CStyle.button, flex: 1, gap: 6, backgroundColor: CColor.PalePurple },
  icon: { width: 20, height: 20 },
  actionText: { fontSize: 15, fontWeight: '500', color: CColor.CommonPurple },
});
