/*
 * Draws the order screen from its model: trade switch, status tabs, paged order cards and the
 * panel over them. Taps call the model, which changes its trade, tab or rows, and the observer
 * draws again whatever it had read from them. The component keeps no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { CHOSEN_CITY } from '#/services/place';
import { PageList } from '#/ui/list/PageList';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { Recommended } from '../blocks/Recommended';
import { OnlineOrderCard } from './OnlineOrderCard';
import { OnlineOrderHouseModel } from './OnlineOrderHouse.model';
import { OrderModal } from './panels/OrderModal';

/**
 * The keys serve as the labels and their order here is the order on screen. The values go to
 * selectTrade and are compared with the model's tradeType.
 */
const TRADES = { 买房: SALE, 租房: RENT };

export default observer(function OnlineOrderHouseScreen(params: RouteParams['onlineOrderHouse']) {
  // The model is built from the params of the screen. Role and trade are read from them in its
  // constructor; after that the trade changes through selectTrade.
  const list = useModel((visit) => new OnlineOrderHouseModel(visit, params));
  // The current status tab is found by identity, so statusTabs has to give out the same objects
  // from one call to the next. In PageList the props after listProps win over it. The footer
  // describes the first order's deal, or the chosen city while there are no rows. OrderModal
  // stands outside the list, so a panel stays open when a reload replaces the cards.
  return (
    <RenderRoot contentStyle={cards.page}>
      <PageHeader title={list.isOwner ? '业主中心' : '线上订房'} noSplit />
      <View style={styles.bars}>
        <View role="tablist" style={styles.trades}>
          {Object.entries(TRADES).map(([name, trade]) => {
            // Drives both the look and aria-selected, so what is read aloud agrees with what is
            // seen.
            const isChosen = trade === list.tradeType;
            return (
              <Tap
                key={name}
                role="tab"
                aria-selected={isChosen}
                onPress={() => list.selectTrade(trade)}
                style={[styles.trade, isChosen && styles.chosenTrade]}
              >
                <Text style={[cards.line, isChosen && styles.chosenName]}>{name}</Text>
              </Tap>
            );
          })}
        </View>
        <View role="tablist" style={CFlex.row}>
          {list.tabs.map((tab) => (
            <UnderlinedTab
              key={tab.title}
              name={tab.title}
              isCurrent={tab === list.tab}
              onPress={() => list.selectTab(tab)}
              style={styles.tab}
              nameStyle={styles.tabName}
            />
          ))}
        </View>
      </View>
      <PageList
        {...list.paging.listProps}
        style={cards.page}
        renderItem={({ item }) => <OnlineOrderCard order={item} list={list} />}
        showEmptyComponent={<EmptyPicture text="暂无订单" style={styles.empty} />}
        showFooterComponent={
          <Recommended
            servedDeal={list.paging.rows[0] ?? CHOSEN_CITY}
            realName={{ onPress: list.checkRealName, ...(list.isRealName && { title: '已实名' }) }}
          />
        }
      />
      <OrderModal list={list} />
    </RenderRoot>
  );
});

/**
 * The tabs share the width equally through flex, without side padding, so that more titles fit
 * into one row.
 */
const styles = StyleSheet.create({
  bars: { backgroundColor: CColor.CommonWhite },
  trades: {
    ...CFlex.row,
    marginHorizontal: 12,
    padding: 3,
    borderRadius: 10,
    backgroundColor: CColor.CommonBackground,
  },
  trade: { ...CFlex.cc, flex: 1, height: 34, borderRadius: 8 },
  chosenTrade: { backgroundColor: CColor.CommonWhite },
  chosenName: { fontWeight: 'bold', color: CColor.CommonBlue },
  tab: { flex: 1, paddingHorizontal: 0 },
  empty: { paddingTop: 40, paddingBottom: 20 },
  tabName: { fontSize: 14 },
});
