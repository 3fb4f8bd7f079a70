/*
 * Provides the lower part of the order page: a bar with the deposit and its button, the order form
 * that unfolds above them, and the sheet for choosing a room. All three read and change the same
 * DepositOrder, so a room picked in the sheet shows up in the form without being passed between
 * them. The bar and the form take the whole page model, because the form's fields are merged
 * there; the sheet needs just the order.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { ConsentRow } from '#/ui/form/AgreementRow';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { OrderFormItem } from '#/ui/order/orderForms';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { SheetTitle } from '#/ui/sheet/SheetTitle';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { DepositOrder } from './DepositOrder';
import type { HouseTypeDetailOrderModel } from './HouseTypeDetailOrder.model';
import { RoomGrid } from './RoomGrid';

type Props = { page: HouseTypeDetailOrderModel };

/** The deposit with its button, and above them the order form while it is open. */
export const OrderBar = observer(function OrderBar({ page }: Props) {
  const { order } = page;
  // One button serves two steps. With the form closed it reads 立即抢 and leads to the form; with the
  // form open it reads 提交订单 and submits. Both go through goOn, which picks the step from the
  // order's stage.
  const hasForm = order.stage === 'form';
  // Grey is a matter of looks alone: the button still takes taps, so goOn can tell the customer to
  // confirm the notice first.
  const isGrey = hasForm && !order.hasReadNotice;
  return (
    <AboveKeyboard style={[styles.bar, hasForm && styles.raised]}>
      {hasForm && <OrderForm page={page} />}
      <View style={styles.row}>
        <Text style={styles.deposit}>
          定金 <Text style={styles.amount}>{`￥${order.activity.value?.deposit ?? ''}`}</Text>
        </Text>
        <Tap onPress={order.goOn} style={[styles.button, isGrey && styles.greyButton]}>
          <Text style={[styles.buttonText, isGrey && styles.grey]}>{hasForm ? '提交订单' : '立即抢'}</Text>
        </Tap>
      </View>
      <SafeBottom />
    </AboveKeyboard>
  );
});

/**
 * Shows who is ordering, the editable fields and the consent row. The form reports its changes
 * through one callback: a remark is stored, and a change of another type is taken as a request to
 * choose a room, so a new editable field would need its own branch here.
 */
const OrderForm = observer(function OrderForm({ page }: Props) {
  const { order } = page;
  const { avatar, name, nickName, phone } = nimStore.currentUserInfo;
  return (
    <>
      <View style={styles.head}>
        <Picture source={avatar} fallback={Constants.DEFAULT_AVATAR} style={styles.avatar} />
        <Text numberOfLines={1} style={styles.name}>
          {name || nickName}
        </Text>
        <Text style={styles.phone}>{phone}</Text>
        <HeaderButton label="关闭" icon="close" color={CColor.CommonDarkGray} onPress={order.closeForm} />
      </View>
      <FieldScrollView style={styles.form}>
        <OrderFormItem
          source={page.orderForm}
          updateStateByType={(change) => (change.type === 'remark' ? order.setRemark(change.data) : order.openRooms())}
        />
      </FieldScrollView>
      <ConsentRow text="我已阅读并同意用户需知" isTicked={order.hasReadNotice} onToggle={order.toggleNotice}>
        {null}
      </ConsentRow>
    </>
  );
});

/**
 * The sheet stays mounted and follows isPicking. A tap on the title strip closes it too, but that
 * wrapper is hidden from assistive technology and the tab order, since the title has a close
 * control of its own. Taps on rooms go to checkEvent, which decides whether the room is accepted.
 */
export const RoomSheet = observer(function RoomSheet({ order }: { order: DepositOrder }) {
  return (
    <BottomModal
      label="请选择商品"
      show={order.isPicking}
      style={[sheetBox, styles.rooms]}
      onRequestClose={order.closeRooms}
      renderContent={
        <>
          <Tap role="none" accessible={false} tabIndex={-1} feedback="none" onPress={order.closeRooms}>
            <SheetTitle title="请选择商品" onClose={order.closeRooms} />
          </Tap>
          <RoomGrid rooms={order.rooms} chosenGuid={order.room?.guid} onPress={order.checkEvent} />
        </>
      }
    />
  );
});

/**
 * The raised bar moves up by 30, as much as its corner radius, so the page and not an empty strip
 * shows behind the rounded corners. The form has a height of 350, and flexShrink lets the bar give
 * way when there is less space.
 */
const styles = StyleSheet.create({
  bar: { flexShrink: 1, backgroundColor: CColor.CommonWhite, boxShadow: '0 -2px 12px rgba(0,0,0,0.1)' },
  raised: { marginTop: -30, borderTopLeftRadius: 30, borderTopRightRadius: 30 },
  row: { ...CStyle.form_item, height: 62, paddingHorizontal: 15 },
  deposit: { fontSize: 14, color: CColor.CommonBlack },
  amount: { fontSize: 22, fontWeight: 'bold', color: CColor.CommonRed },
  button: { ...CStyle.button, width: 150, backgroundColor: CColor.CommonRed },
  greyButton: { backgroundColor: CColor.CommonGray },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  grey: { color: CColor.CommonDarkGray },
  head: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, gap: 8, paddingTop: 4, paddingLeft: 20, paddingRight: 6 },
  avatar: { width: 30, height: 30, borderRadius: 15 },
  name: { ...CStyle.weightFont, flexShrink: 1, fontSize: 15 },
  phone: { flex: 1, fontSize: 13, color: CColor.CommonDarkGray },
  form: { ...CStyle.border_bottom, height: 350 },
  rooms: { height: 300, borderTopLeftRadius: 15, borderTopRightRadius: 15 },
});
