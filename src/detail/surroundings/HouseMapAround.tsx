/*
 * Shows a map around a house with a panel over its lower edge, where tabs choose what to look for
 * and a list shows what was found. The map and the list read the same model, so the markers and
 * the rows belong to the same answer. The tabs and the results are observers of their own, and
 * each follows just the state it reads. The panel switches between two heights and leaves the size
 * of the map alone.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { appPictures } from '#/ui/appPictures';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { MapView } from '#/ui/map/MapView';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { HouseMapAroundModel } from './HouseMapAround.model';
import { NoPosition } from './NoPosition';
import { NearbyEstateRow, PlaceRow } from './rows';
import { housePOI } from './tabs';

/**
 * The map ends 200 - 12 = 188 above the bottom, so the lowered panel overlaps it by the radius of
 * its corners and the map shows behind the rounding. Raised to 400, the panel covers 200 more of
 * the map.
 */
const PANEL = { low: 200, high: 400, corner: 12 };

type Props = { around: HouseMapAroundModel };

export default observer(function HouseMapAroundScreen(params: RouteParams['houseMapAround']) {
  // The model takes its tab and centre from the parameters once, when it is created.
  const around = useModel((visit) => new HouseMapAroundModel(visit, params));
  const { isOpenPanel } = around;
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title={params.estateName} />
      <View style={styles.fill}>
        <View style={styles.map}>
          {around.centre ? <MapView target={around.centre} zoom={16} markers={around.markers} /> : <NoPosition />}
        </View>
        <View style={[styles.panel, { height: isOpenPanel ? PANEL.high : PANEL.low }]}>
          <Tap
            label={isOpenPanel ? '收起' : '展开'}
            hitSlop={{ top: 20 }}
            onPress={around.togglePanel}
            style={styles.handle}
          >
            <Picture source={appPictures[`mapAround_icon_${isOpenPanel ? 'down' : 'up'}.png`]} style={styles.arrow} />
          </Tap>
          <Tabs around={around} />
          <Results around={around} />
          <Text style={styles.source}>数据来自网络，更多信息请咨询经纪人</Text>
        </View>
      </View>
      <SafeBottom />
    </RenderRoot>
  );
});

/**
 * Observes the current tab itself, so the marking moves without the whole screen being drawn again
 * for it. Tabs are compared by identity, which holds because the model takes its tab from the same
 * housePOI list. A tap on the current tab is ignored by the model.
 */
const Tabs = observer(function Tabs({ around }: Props) {
  return (
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.tabs}
      contentContainerStyle={styles.tabRow}
    >
      {housePOI.map((tab) => (
        <UnderlinedTab
          key={tab.name}
          name={tab.name}
          isCurrent={tab === around.tab}
          onPress={() => around.choose(tab)}
          style={styles.tab}
          nameStyle={styles.tabName}
          barStyle={styles.bar}
        />
      ))}
    </ScrollView>
  );
});

const Results = observer(function Results({ around }: Props) {
  const { value, failure, restart } = around.found;
  // A failure takes the place of the list only when there is nothing to show. If a value is there,
  // it stays visible.
  if (!value && failure) return <Loading onRetry={restart} />;
  if (!value) return <ActivityIndicator color={CColor.CommonPurple} style={styles.fill} />;
  const { places = [], estates = [] } = value;
  // One of the two lists is absent, depending on the tab, so their sum tells whether anything was
  // found.
  if (places.length + estates.length === 0) {
    return (
      <View style={[styles.fill, CFlex.cc]}>
        <Text style={styles.nothing}>附近暂无相关信息</Text>
      </View>
    );
  }
  // Places are keyed by their index and estates by guid. With an index, a row is reused for
  // whatever place comes to stand there after a change of tab, so a row for a place should keep no
  // state of its own.
  return (
    <ScrollView style={styles.fill}>
      {places.map((place, index) => (
        <PlaceRow key={index} place={place} />
      ))}
      {estates.map((estate) => (
        <NearbyEstateRow key={estate.guid} estate={estate} />
      ))}
    </ScrollView>
  );
});

/**
 * The tabs must not grow, or the horizontal scroll view would take height from the results, which
 * fill what is left of the panel. Inside it, the row and each tab do grow, so a few tabs spread
 * over the full width and many of them scroll.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  fill: { flex: 1 },
  // The house stands in the middle of what the lowered panel leaves free.
  map: { flex: 1, marginBottom: PANEL.low - PANEL.corner },
  panel: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    borderTopLeftRadius: PANEL.corner,
    borderTopRightRadius: PANEL.corner,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 -6px 10px rgba(0,0,0,0.05)',
  },
  handle: { ...CFlex.cc, height: 24 },
  arrow: { width: 24, height: 10 },
  tabs: { ...CStyle.border_bottom, flexGrow: 0 },
  tabRow: { flexGrow: 1, paddingHorizontal: 4 },
  tab: { flexGrow: 1, height: 40, paddingHorizontal: 8 },
  tabName: { fontSize: 14, color: CColor.CommonGeneralGray },
  bar: { bottom: 2, width: 15 },
  nothing: { fontSize: 13, color: CColor.CommonDarkGray },
  source: { textAlign: 'center', fontSize: 11, lineHeight: 28, color: CColor.CommonDarkGray },
});
