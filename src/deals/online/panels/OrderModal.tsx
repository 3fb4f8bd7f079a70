/*
 * Shows the one panel that a button of an online order has opened: bidding and payment steps, the
 * correction of an owner, or a notice about the real-name check. The open panel lives in
 * list.actions, and this code merely reads it and hands user input back to the actions there.
 * Bidding closes through closeAndReload, so the list is fetched again, while the notices and the
 * cross of the owner form close without that.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { ISANDROID } from '#/platform/device';
import { Input } from '#/ui/form/kit/Input';
import { ModalBidding } from '#/ui/order/bidding/ModalBidding';
import { Picture } from '#/ui/Picture';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { SheetTitle } from '#/ui/sheet/SheetTitle';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { Pill } from '../../blocks/Pill';
import type { OnlineOrderHouseModel } from '../OnlineOrderHouse.model';
import type { Panel } from '../OrderActions';
import { MOBILE_LENGTH, type OwnerForm } from './OwnerForm';

type OfList = { list: OnlineOrderHouseModel };

/** Whatever a button of an order has opened. */
export const OrderModal = observer(function OrderModal({ list }: OfList) {
  const { panel, closeOrderModal } = list.actions;
  // An absent panel hides the sheet and leaves it without content. The key joins kind and order,
  // so opening another panel or another order mounts fresh content and nothing typed or chosen is
  // carried over.
  return (
    <BottomModal
      label="订单操作"
      show={!!panel}
      style={ISANDROID ? sheetBox : styles.box}
      onRequestClose={closeOrderModal}
      renderContent={panel && <Content key={`${panel.kind} ${panel.order.guid}`} panel={panel} list={list} />}
    />
  );
});

/**
 * Picks the content by the kind of panel, which also tells TypeScript which extra fields the panel
 * has, such as form or config. The switch has no default, so a new kind needs its own case here.
 */
function Content({ panel, list: { visit, actions, isOwner } }: OfList & { panel: Panel }) {
  const { order } = panel;
  // Shared by the three bidding panels. orderGuid names the order, whereas the guid inside
  // houseToRent names the house.
  const bidding = { visit, orderGuid: order.guid, closeModal: actions.closeAndReload };
  // The other side of the deal, whose real-name check is being waited for: an owner reads about
  // the customer, a customer about the owner.
  const party = isOwner ? '客户' : '业主';
  // The panel closes first, so that it does not cover what the press on 联系客服 brings up. The press
  // takes the same path as the button of that name on the card.
  const callService = () => {
    actions.closeOrderModal();
    actions.press(order, '联系客服');
  };

  switch (panel.kind) {
    case 'earnestMoney':
      return <ModalBidding {...bidding} step={2} houseInfo={order} />;
    // The contract is created once the owner's property facts are complete, so the order is bound
    // here and the bidding sheet supplies just the facts.
    case 'propertyFacts':
      return (
        <ModalBidding
          {...bidding}
          step={5}
          houseInfo={order}
          createContract={(facts) => actions.createSaleContract(order, facts)}
        />
      );
    // Serves both a first payment and a renewal; rentAgain is 2 for a renewal and 1 otherwise. The
    // config holds the payment modes and lease terms on offer.
    case 'rent':
      return (
        <ModalBidding
          {...bidding}
          houseInfo={houseToRent(panel)}
          rentOrderConfig={panel.config}
          rentAgain={panel.isRenewal ? 2 : 1}
          isCotenancy={!!order.isCotenancy}
          roomId={order.roomId}
        />
      );
    // The form comes with the panel and not from this component, so what is typed outlives a new
    // render. Submitting hands over that same form, whose checks belong to the form itself.
    case 'changeOwner':
      return (
        <ChangeOwner
          form={panel.form}
          onSubmit={() => actions.submitChangeOwner(order, panel.form)}
          onClose={actions.closeOrderModal}
        />
      );
    // 催一下 goes through the same press as the buttons on the card, and the notice stays open
    // meanwhile.
    case 'awaitingRealName':
      return (
        <Notice
          picture="order_real_name.png"
          heading={`${party}实名认证中`}
          text={`请等待${party}实名认证或联系客服协助${party}完成操作`}
        >
          <Pill text="联系客服" isLarge onPress={callService} />
          <Pill text="催一下" isLarge isFilled onPress={() => actions.press(order, '催一下')} />
        </Notice>
      );
    case 'urged':
      return (
        <Notice
          picture="order_pay_ok.png"
          heading="提醒认证成功"
          text={`已提醒${isOwner ? '买方' : '业主'}进行实名认证，您可联系客服跟进认证进度`}
        >
          <Pill text="关闭" isLarge isFilled onPress={actions.closeOrderModal} />
        </Notice>
      );
  }
}

/** Paying keeps the terms of the order; a renewal chooses them anew. */
function houseToRent({ order, isRenewal }: Panel & { kind: 'rent' }) {
  // Spreading false adds nothing, so on a renewal the keys for rent, payment and fees are absent,
  // not present with old values. The house and its owner are the same in both cases.
  return {
    guid: order.houseGuid,
    houseId: order.houseId,
    title: order.houseTitle,
    houseNo: order.houseNo,
    coverImage: order.houseCoverImage,
    estateName: order.estateName,
    ownerGuid: order.ownerGuid,
    orderNo: order.orderNo,
    ...(!isRenewal && {
      rentPrice: order.rentPrice,
      rentTypeSelect: order.rentHouseWay,
      rentPayTypeSelect: order.payWay,
      cashPledge: order.cashPledge,
      propertyFee: order.propertyFee,
      agencyFee: order.agencyFee,
    }),
  };
}

interface ChangeOwnerProps {
  form: OwnerForm;
  onSubmit: () => unknown;
  onClose: () => void;
}

/**
 * It observes the form, so each accepted or refused character shows at once. The name field shows
 * nameInField and not name, because Pinyin still being composed must stay visible; leaving the
 * field judges whatever is there. The methods are handed over without their object and therefore
 * have to be bound to the form.
 */
const ChangeOwner = observer(function ChangeOwner({ form, onSubmit, onClose }: ChangeOwnerProps) {
  return (
    <View>
      <SheetTitle title="更正业主" onClose={onClose} />
      <Input
        label="姓名"
        placeholder="输入姓名"
        value={form.nameInField}
        onChange={form.typeName}
        onBlur={form.judgeName}
      />
      <Input
        label="电话"
        placeholder="输入电话"
        type="number"
        maxLength={MOBILE_LENGTH}
        value={form.mobile}
        onChange={form.typeMobile}
      />
      <View style={styles.buttons}>
        <Pill text="确 定" isLarge isFilled onPress={onSubmit} />
      </View>
    </View>
  );
});

/**
 * The picture is a file name that is looked up under IMAGE_OTHER_URL. The children are the
 * buttons, laid out in one row below the text.
 */
function Notice({
  picture,
  heading,
  text,
  children,
}: Record<'picture' | 'heading' | 'text', string> & { children: ReactNode }) {
  return (
    <View>
      <View style={styles.notice}>
        <Picture source={`${IMAGE_OTHER_URL}/${picture}`} style={styles.picture} />
        <Text style={styles.heading}>{heading}</Text>
        <Text style={[cards.line, CFlex.Vcenter]}>{text}</Text>
      </View>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

/**
 * The box is used on platforms other than Android, as a centred card in place of the usual sheet:
 * 90% wide, at most 85% high, with automatic margins above and below. The notice has no padding at
 * its foot because the row of buttons brings its own 20.
 */
const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    width: '90%',
    maxHeight: '85%',
    marginVertical: 'auto',
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  notice: { ...CFlex.cc, gap: 10, padding: 20, paddingBottom: 0 },
  picture: { width: 160, height: 120 },
  heading: { ...CStyle.weightFont, fontSize: 18, color: CColor.CommonPurple },
  buttons: { ...CFlex.row, gap: 12, padding: 20 },
});
