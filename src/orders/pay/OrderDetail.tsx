/*
 * Shows one order with its form, time, status and the buttons that the status allows. The model
 * holds the order and the state of the QR sheet; this screen observes both and passes presses back
 * to the model. Deposits and house products are drawn here, while other kinds leave the body
 * empty.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { SALE } from '#/core/records/house';
import type { ShopOrder } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { formatServerTime } from '#/services/dates';
import { companion } from '#/services/herAgents';
import { Button, type ButtonProps } from '#/ui/Button';
import { OrderFormItem, OrderHouseFormItem } from '#/ui/order/orderForms';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { IframeWebView } from '#/ui/web/IframeWebView';
import { KIND, STATUS } from '../orderStatus';
import { OrderDetailModel, orderFormOf } from './OrderDetail.model';

/**
 * A route without a guid gives the model an empty string, never undefined.
 */
export default observer(function OrderDetailScreen({ guid = '' }: RouteParams['orderDetail']) {
  const page = useModel((visit) => new OrderDetailModel(visit, guid));
  // A failure is shown just while there is no order, so a failed reload does not cover one that is
  // already on view.
  const { value: order, failure } = page.order;
  // Keeps an earnest money order from being drawn before the model has replaced the page. It also
  // tells TypeScript that the order exists, which works because both names are constants.
  const isShown = order?.orderTypeCode === KIND.deposit || order?.orderTypeCode === KIND.houseProduct;
  // An order to be used gets the QR button, an unpaid one gets cancel and pay, and another status
  // gets none. The model's methods are passed bare, so they must stay bound to the model.
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="订单详情" />
      {!order && failure && <LoadFailure failure={failure} onRetry={page.order.restart} />}
      {isShown && (
        <ScrollView>
          <OrderBlock order={order} />
          <View style={styles.status}>
            <Text style={styles.time}>{formatServerTime(order.time, 'yyyy-MM-dd hh:mm:ss')}</Text>
            {!!order.statusDesc && <Text style={styles.badge}>{order.statusDesc}</Text>}
          </View>
          <View style={styles.buttons}>
            {order.statusCode === STATUS.toUse && <OrderButton text="去使用" onPress={page.openQrCode} />}
            {order.statusCode === STATUS.unpaid && (
              <>
                <OrderButton
                  text="取消订单"
                  ground={CColor.CommonWhite}
                  color={CColor.CommonBlack}
                  onPress={page.cancel}
                />
                <OrderButton text="继续付款" onPress={page.payForOrder} />
              </>
            )}
          </View>
          <SafeBottom />
        </ScrollView>
      )}
      <BottomModal
        label="订单二维码"
        show={page.showsQrCode}
        style={styles.qrBox}
        positionStyle={CFlex.cc}
        onRequestClose={page.setShowsQrCode}
        renderContent={
          <View style={styles.qrFrame}>
            <IframeWebView label="订单二维码" url={page.qrPageAddress} />
          </View>
        }
      />
    </RenderRoot>
  );
});

/**
 * A deposit is plain; a house product can be tapped to open its house, unless it carries no
 * houseGuid.
 */
function OrderBlock({ order }: { order: ShopOrder }) {
  const source = orderFormOf(order);
  if (order.orderTypeCode === KIND.deposit) return <OrderFormItem source={source} />;
  const { houseGuid: guid } = order;
  // companion() is called on the press, not while drawing, so it reflects that moment.
  return (
    <Tap disabled={!guid} onPress={() => push('houseDetail', { guid, tradeType: SALE, ...companion() })}>
      <OrderHouseFormItem source={source} />
    </Tap>
  );
}

/**
 * The order of attributes decides: a caller may override the green ground, as the cancel button
 * does, but not the style.
 */
function OrderButton(props: ButtonProps) {
  return <Button ground={CColor.CommonGreen} {...props} style={styles.button} />;
}

/**
 * The badge hides its overflow so that the rounded corners clip its background on iOS too. The QR
 * frame is 240 wide with 3 of padding and 2 of border on both sides, which leaves 230 for the web
 * view.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  status: { ...CStyle.form_item, marginTop: 1, padding: 15, backgroundColor: CColor.CommonWhite },
  time: { fontSize: 12, color: CColor.CommonDarkGray },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 12,
    lineHeight: 24,
    color: CColor.CommonPurple,
    backgroundColor: CColor.PalePurple,
  },
  buttons: { ...CFlex.row, gap: 12, padding: 15 },
  button: { flex: 1, height: 48 },
  qrBox: { padding: 16, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  qrFrame: { width: 240, height: 240, padding: 3, borderWidth: 2, borderRadius: 8, borderColor: CColor.CommonGreen },
});
