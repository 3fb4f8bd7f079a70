/*
 * Draws the deal list with its tabs, its menu of kinds and the part below the rows, all from one
 * model. The tab decides the body: shop orders show a fixed menu of states that leads to another
 * screen, the other tabs a paged list. The pieces that read the model are observers of their own,
 * while a card gets plain values. Presses either call the model or push a route.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Icon } from '#/ui/Icon';
import { PageList } from '#/ui/list/PageList';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { DealSummary } from '../blocks/DealSummary';
import { type AnyDeal, dayText, listedPrice, priceUnit } from '../blocks/dealTexts';
import { MoreLink, Pill } from '../blocks/Pill';
import { Recommended } from '../blocks/Recommended';
import { DealOrderListModel, LEASES, SHOP_ORDERS } from './DealOrderList.model';

type OfList = { list: DealOrderListModel };

/**
 * The labels are the keys and the values are the `status` handed to the order list. Object.entries
 * keeps this order, so the rows appear as written here.
 */
const ORDER_STATES = { 全部: '', 待支付: '0', 待使用: '1', 已使用: '2', 已取消: '4' };

export default observer(function DealOrderListScreen(params: RouteParams['dealOrderList']) {
  const list = useModel((visit) => new DealOrderListModel(visit, params));
  const isLease = list.tab === LEASES;
  const kind = list.kind.title;
  // The header's button and the back key share `handelBack`, so both lead to the same place.
  // `onRefresh` has to follow the spread of `listProps` to win over one of the same name, and it
  // loads the sign status along with the rows. The menu of kinds comes after the list within the
  // same view, so it lies over the rows but leaves the tabs free to be tapped.
  return (
    <RenderRoot contentStyle={cards.page}>
      <PageHeader
        title="交易订单"
        noSplit
        leftComponent={<HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={list.handelBack} />}
      />
      <Tabs list={list} />
      {list.tab === SHOP_ORDERS ? (
        <OrderStates />
      ) : (
        <View style={cards.grow}>
          <PageList
            {...list.paging.listProps}
            onRefresh={list.refresh}
            style={cards.page}
            showScroll={false}
            renderItem={({ item }) => <DealCard deal={item} kind={kind} isLease={isLease} />}
            showEmptyComponent={
              <EmptyPicture text={isLease ? '您还没有任何租约哦！' : '暂无交易单信息'} style={styles.empty} />
            }
            showFooterComponent={<UnderList list={list} />}
          />
          {list.areKindsOpen && <Kinds list={list} />}
        </View>
      )}
    </RenderRoot>
  );
});

/**
 * Only the chosen tab shows a caret, and only if it has kinds, because a second tap on it opens or
 * closes their menu. Shop orders have none.
 */
const Tabs = observer(function Tabs({ list }: OfList) {
  return (
    <View role="tablist" style={styles.tabs}>
      {list.tabs.map((tab) => {
        const isChosen = tab === list.tab;
        return (
          <Tap key={tab.key} role="tab" aria-selected={isChosen} onPress={() => list.changeTab(tab)} style={styles.tab}>
            <Text style={[CStyle.label, isChosen && styles.chosen]}>{tab.title}</Text>
            {isChosen && tab.kinds.length > 0 && (
              <Icon name={list.areKindsOpen ? 'caret-up' : 'caret-down'} filled size={11} color={CColor.CommonPurple} />
            )}
            {isChosen && <View style={styles.underline} />}
          </Tap>
        );
      })}
    </View>
  );
});

/**
 * The backdrop takes the room left under the rows. It chooses the kind already chosen, which
 * closes the menu and keeps the loaded pages.
 */
const Kinds = observer(function Kinds({ list }: OfList) {
  return (
    <View style={StyleSheet.absoluteFill}>
      {list.tab.kinds.map((kind) => (
        <Tap key={kind.title} feedback="shade" onPress={() => list.chooseKind(kind)} style={styles.row}>
          <Text style={[CStyle.label, kind === list.kind && styles.chosen]}>{kind.title}</Text>
        </Tap>
      ))}
      <Tap label="关闭" feedback="none" onPress={() => list.chooseKind(list.kind)} style={styles.backdrop} />
    </View>
  );
});

function DealCard({ deal, kind, isLease }: { deal: AnyDeal; kind: string; isLease: boolean }) {
  // Deals of the two services name their fields differently, so the date falls back from
  // `contractCreateDate` to `ContractDate`, and both ids are passed on though one may be
  // undefined. The tag shows `signStatusDesc`, but only where `statusDesc` is filled as well.
  return (
    <View testID="deal" style={cards.card}>
      <DealSummary
        deal={deal}
        tag={deal.statusDesc && deal.signStatusDesc}
        band={kind}
        price={[isLease ? '租价:' : '成交价:', listedPrice(deal), priceUnit(isLease)]}
      />
      <View style={cards.between}>
        <Text style={cards.note}>{`创建时间：${dayText(deal.contractCreateDate || deal.ContractDate)}`}</Text>
        <MoreLink
          text="查看详情"
          onPress={() => push('dealSchedule', { guid: deal.guid, contractId: deal.ContractId })}
        />
      </View>
    </View>
  );
}

const UnderList = observer(function UnderList({ list }: OfList) {
  const isLease = list.tab === LEASES;
  // Until a page has come or failed it is not known whether the list is empty, so neither the
  // button nor the recommendations appear yet.
  if (!list.isShowBottomView) return null;
  if (isLease && list.paging.rows.length === 0) {
    return <Pill text="去租房" isFilled isLarge onPress={() => push('rentHouseList')} style={styles.toRent} />;
  }
  // The model may find a served deal among online leases too, but it is handed on for sales only.
  // The subtitle is added once the real name is complete; before that, spreading false leaves the
  // property out.
  return (
    <Recommended
      servedDeal={isLease ? undefined : list.servedDeal.value}
      realName={{ onPress: list.checkRealName, ...(list.isRealNamed && { subtitle: '已完成实名认证' }) }}
    />
  );
});

/**
 * Returns a bare array without a view around it, so each row carries its own key.
 */
function OrderStates() {
  return Object.entries(ORDER_STATES).map(([name, status]) => (
    <Tap key={name} feedback="shade" onPress={() => push('orderList', { status })} style={styles.row}>
      <Text style={CStyle.label}>{name}</Text>
      <Icon name="right" size={13} color={CColor.CommonWhiteGray} />
    </Tap>
  ));
}

/**
 * `row` serves both the kinds and the order states. Three kinds take 150 of the height, and the
 * backdrop's flex fills the rest. The underline is positioned absolutely, so it does not push the
 * title or the caret aside.
 */
const styles = StyleSheet.create({
  tabs: { ...CFlex.row, ...CStyle.border_bottom, backgroundColor: CColor.CommonWhite },
  tab: { ...CFlex.row, ...CFlex.cc, flex: 1, height: 46, gap: 3 },
  chosen: { fontWeight: 'bold', color: CColor.CommonPurple },
  underline: {
    position: 'absolute',
    bottom: 3,
    width: 20,
    height: 3,
    borderRadius: 2,
    backgroundColor: CColor.CommonPurple,
  },
  row: {
    ...CFlex.row,
    ...CFlex.sb,
    ...CStyle.border_bottom,
    height: 50,
    paddingHorizontal: 20,
    backgroundColor: CColor.CommonWhite,
  },
  backdrop: { flex: 1, backgroundColor: 'rgba(0,0,0,0.4)' },
  empty: { paddingTop: 40, paddingBottom: 20 },
  toRent: { alignSelf: 'center', width: 180 },
});
