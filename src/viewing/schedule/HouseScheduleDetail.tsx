/*
 * Shows one viewing appointment: a head with its status and agent, then the houses or projects to
 * be seen. The model, built from `orderGuid`, holds the order, its stops, the agent and the flag
 * that opens PlayPhone. WhenLoaded keeps the list back until the order is there and then passes it
 * to Head and to the rows. A press on 联系TA in Head sets the flag, PlayPhone at the foot of the
 * screen reads it, and closing PlayPhone clears it again.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { jump, push } from '#/core/navigation';
import type { ViewingOrder } from '#/core/records/viewing';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { agentFields } from '#/services/herAgents';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { FootButton } from '#/ui/Button';
import { EstateItem } from '#/ui/estate/listKit';
import { HouseItem } from '#/ui/house/listKit';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { SkeletonList } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { AgentHead, FootBar, Heading, InfoLine, openEntrust, PillButton } from '../parts';
import { projectRow, viewingRow } from '../viewingRow';
import { HouseScheduleDetailModel } from './HouseScheduleDetail.model';

export default observer(function HouseScheduleDetailScreen({
  orderGuid,
  entrustUrl,
}: RouteParams['houseScheduleDetail']) {
  const page = useModel((visit) => new HouseScheduleDetailModel(visit, orderGuid));
  const list = useRef<PageListHandle>(null);
  // Undefined until the record has loaded, hence the `?.` in `cameWith` and the check before the
  // foot bar. Inside WhenLoaded a parameter of the same name hides it, and that one is known to be
  // there.
  const order = page.order.value;

  // Both kinds of row get this function, so a house and a project carry the same agent guid.
  const cameWith = () => agentFields({ guid: order?.agentGuid });

  // The spinner has to be switched on before the reload and off after it, so the `await` between
  // the two calls matters: without it the list would report the end while the order is still on
  // its way.
  async function pull() {
    list.current?.setRefreshing();
    await page.order.reload();
    list.current?.setRefreshDone();
  }

  // `houseVos` decides for the whole list, not for a single row: with at least one house the stops
  // are drawn as houses with a viewed or not viewed mark, otherwise as projects without one.
  // `stopsOf` makes the same test, and the two must agree, or projects would be drawn as houses.
  return (
    <RenderRoot>
      <PageHeader title="看房日程详情" />
      <WhenLoaded record={page.order} waiting={<SkeletonList />} none={null}>
        {(order) => (
          <PageList
            isLoaded
            data={page.stops}
            onRef={(handle) => (list.current = handle)}
            onRefresh={pull}
            header={<Head order={order} page={page} />}
            showEmptyComponent={<AllSold />}
            showFooterComponent={null}
            renderItem={({ item }) =>
              order.houseVos?.length ? (
                <HouseItem
                  item={viewingRow(item)}
                  cameWith={cameWith}
                  status={item.finishStatus ? '已带看' : '未带看'}
                />
              ) : (
                <EstateItem item={projectRow(item)} cameWith={cameWith} />
              )
            }
          />
        )}
      </WhenLoaded>
      {!!order && !!entrustUrl && (
        <FootBar>
          <FootButton text="查看委托" onPress={() => openEntrust(entrustUrl)} />
        </FootBar>
      )}
      <SafeBottom />
      <PlayPhone agent={page.agent.value} showAgent={page.showAgent} onClose={() => page.setShowAgent(false)} />
    </RenderRoot>
  );
});

/**
 * The two bands are independent: an order without a status still shows its agent, and without an
 * agent guid the shop link, the time and the place are left out together. `||` turns a score or
 * customer count of 0 into '--', just like a missing one.
 */
const Head = observer(function Head({ order, page }: { order: ViewingOrder; page: HouseScheduleDetailModel }) {
  const { statusDesc } = order;
  const { finishTime } = page;
  const agent = page.agent.value;
  return (
    <>
      {!!statusDesc && (
        <View style={styles.band}>
          <Heading text={statusDesc} />
          {!!finishTime && <InfoLine text={`带看完成时间: ${finishTime}`} />}
        </View>
      )}
      {!!agent?.guid && (
        <TapArea
          label={`${agent.name ?? ''}的店铺`}
          onPress={() => push('agentDetail', { guid: agent.guid })}
          style={styles.band}
        >
          <AgentHead agent={agent}>
            <PillButton text="联系TA" onPress={() => page.setShowAgent(true)} />
          </AgentHead>
          <View style={styles.lines}>
            <InfoLine text={`综合评分:${agent.score || '--'}   服务人数:${agent.servingCustomer || '--'}`} />
            <InfoLine text={`约看时间: ${order.appointDate || '--'}`} />
            <InfoLine text={`约看地点: ${order.address || '--'}`} />
          </View>
        </TapArea>
      )}
    </>
  );
});

/**
 * Takes the place of the rows when the order has no stops; the head above it stays.
 */
function AllSold() {
  return (
    <View style={styles.empty}>
      <EmptyPicture text="房源已被他人成交~要不要看看其他房源~" />
      <PillButton text="查看其它房源" isFilled onPress={() => jump('homePage')} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { gap: 6, padding: 15, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  lines: { gap: 3, marginTop: 4 },
  empty: { alignItems: 'center', gap: 18, paddingVertical: 24 },
});
