/*
 * Shows one order with its houses and its state, with nothing to edit. The screen reads the
 * route's guid with `text`, loads the order through a Loader bound to the visit, and draws the
 * houses above the state line once a value is there.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Loader } from '#/core/loader';
import { text } from '#/core/readers';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { type ScreenVisit, useModel } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { ViewLogService } from '#/services/api/ViewLogService';
import { companion } from '#/services/herAgents';
import { HouseItem } from '#/ui/house/listKit';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/** By `statusCode`. */
const STATES = ['未处理', '处理中', '带看完成'];

export default observer(function AppointmentDetailScreen({ orderGuid }: RouteParams['appointmentDetail']) {
  const order = useModel((visit) => loadOrder(visit, text(orderGuid)));
  // statusCode is the index into STATES: 1 gives 处理中, and 0 is kept by `??` and gives 未处理. A
  // missing code becomes -1, which like a code beyond the table leaves the text after the colon
  // blank. The waiting view can be empty because withLoading announces the load with 加载中···.
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="我的订单" />
      <WhenLoaded record={order} waiting={<View />} none={null}>
        {({ realHouseVos, realHouseOrderVo }) => (
          <ScrollView>
            <View style={styles.card}>
              {rowsOf(realHouseVos).map((house, index) => (
                <View key={index} style={CStyle.border_bottom}>
                  <HouseItem item={house} tradeType={SALE} cameWith={companion} />
                </View>
              ))}
              <Text style={styles.state}>{`订单状态: ${STATES[realHouseOrderVo?.statusCode ?? -1] ?? ''}`}</Text>
            </View>
            <SafeBottom />
          </ScrollView>
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});

/**
 * The loading notice belongs to the fetch function, so it accompanies a repeated load as well as
 * the first. An undefined guid is not held back here; the request goes out with it.
 */
function loadOrder(visit: ScreenVisit, orderGuid: string | undefined) {
  return new Loader(visit, () => withLoading('加载中···', ViewLogService.getOrderDetail({ orderGuid }), { visit }), {
    required: true,
    ages: 'slowly',
  });
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  card: { margin: 10, borderRadius: 10, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  state: { padding: 15, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
});
