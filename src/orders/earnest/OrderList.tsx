/*
 * Draws the list of earnest-money orders and hands taps to the model or to navigation. The screen
 * builds an `OrderListModel` from the route's parameters; its tab feeds the tab row, its paging
 * the list and the footer, and its voucher flag the sheet. A card gets the model along with its
 * order, so its buttons call `contactAgent` and `act` directly. The components keep no state of
 * their own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { ShopOrder } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { formatServerTime } from '#/services/dates';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { RenderView } from '../pageFrame';
import { actionInList, homeFacts, homePrice } from './earnestOrder';
import { ORDER_TABS, OrderListModel } from './OrderList.model';
import { Voucher } from './Voucher';

/**
 * The same for each order, whatever its kind or status.
 */
const TERMS = ['线上订房', '不用可退', '专属服务'];

export default observer(function OrderListScreen(params: RouteParams['orderList']) {
  const list = useModel((visit) => new OrderListModel(visit, params));
  const { paging } = list;
  return (
    <RenderView>
      <PageHeader title="诚意金订单列表" />
      <ListTabs tabs={ORDER_TABS} current={list.tab} onChoose={list.selectTab} />
      <PageList
        {...paging.listProps}
        style={styles.list}
        emptyComponentText="您暂时没有相关订单"
        renderItem={({ item }) => <OrderCard order={item} list={list} />}
        showFooterComponent={<PagingFooter paging={paging} text="我是有底线的" />}
      />
      <Voucher show={list.showsVoucher} onClose={list.closeVoucher} />
    </RenderView>
  );
});

function OrderCard({ order, list }: { order: ShopOrder; list: OrderListModel }) {
  // May be missing: the badge then gets no text and the amount is a bare ￥.
  const offer = order.onlineOrderConfigVo;
  // Undefined for a used or ended order and for a cancelled deposit, and then the button is left
  // out.
  const action = actionInList(order);
  // Only the upper part opens the detail page; the footer buttons lie outside that `Tap`, so
  // pressing one does not navigate as well. An empty title falls back to the estate's name,
  // because `||` also skips ''.
  return (
    <View role="article" style={styles.card}>
      <View style={CStyle.form_item}>
        <Text style={styles.small}>{`订单编号: ${order.orderNo ?? ''}`}</Text>
        <Text style={styles.status}>{order.statusDesc}</Text>
      </View>
      <Tap onPress={() => push('realOrderDetail', { id: order.guid })} style={frames.beside}>
        <Cover source={order.coverImage} style={styles.cover}>
          <CoverBadge text={offer?.activityTitle} />
        </Cover>
        <View style={frames.lines}>
          <Title text={order.title || order.estateName} />
          <Facts text={homeFacts(order)} />
          <View style={CStyle.form_item}>
            <Price amount={homePrice(order)} unit="万" />
            <Text style={styles.amount}>{`￥${offer?.paymentAmount ?? ''}`}</Text>
          </View>
          <ChipLine chips={getTagName(TERMS, TERMS.length)} />
        </View>
      </Tap>
      <View style={styles.foot}>
        <Text style={styles.time}>{`下单时间:${formatServerTime(order.time, 'yyyy-MM-dd hh:mm')}`}</Text>
        {!!order.agentSimpleInfoVo && <CardButton text="联系经纪人" onPress={() => list.contactAgent(order)} />}
        {action && <CardButton text={action} strong onPress={() => list.act(order)} />}
      </View>
    </View>
  );
}

function CardButton({ text, strong, onPress }: { text: string; strong?: boolean; onPress: () => unknown }) {
  // The button is 30 high; 7 more above and below make 44 that react to a finger. `strong` comes
  // after `button` in the array, so its purple border wins over the grey one.
  return (
    <Tap hitSlop={{ top: 7, bottom: 7 }} onPress={onPress} style={[styles.button, strong && styles.strong]}>
      <Text style={[styles.buttonText, strong && styles.white]}>{text}</Text>
    </Tap>
  );
}

/**
 * Cards have no lower margin: the 10 between two of them is the upper margin of the next. `time`
 * takes the free width and so pushes the buttons to the right, and the button's radius of 15 is
 * half its height, which rounds its ends fully.
 */
const styles = StyleSheet.create({
  list: { backgroundColor: CColor.CommonBackground },
  card: { gap: 12, margin: 10, marginBottom: 0, padding: 12, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  small: { fontSize: 12, color: CColor.CommonGeneralGray },
  status: { fontSize: 13, fontWeight: '500', color: CColor.CommonRed },
  cover: { width: 110, height: 84 },
  amount: { ...CStyle.weightFont, fontSize: 15 },
  foot: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    paddingTop: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
  },
  time: { flex: 1, fontSize: 11, color: CColor.CommonDarkGray },
  button: {
    ...CFlex.cc,
    height: 30,
    paddingHorizontal: 9,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: CColor.CommonWhiteGray,
  },
  strong: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  buttonText: { fontSize: 12, color: CColor.CommonBlack },
  white: { color: CColor.CommonWhite },
});
