/*
 * Draws the map screen: a header with the tabs and a search button, the map beneath it, a floating
 * button that opens the list and, while the model has one, a sheet of houses. The screen keeps no
 * state itself. It makes one model for the visit and hands that model's values and callbacks to
 * the parts; taps, marker presses and camera stops go back to the model, whose changes redraw the
 * observers that read them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { MapView } from '#/ui/map/MapView';
import { Picture } from '#/ui/Picture';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { HouseSheet } from './HouseSheet';
import { IconLabelButton } from './IconLabelButton';
import { MapHouseModel, ZOOMS } from './MapHouse.model';
import { MAP_TABS, type MapTab } from './tabs';

export default observer(function MapHouseScreen() {
  const search = useModel((visit) => new MapHouseModel(visit));
  // Later siblings are drawn over earlier ones, so the floating button has to follow the map to
  // stay visible.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader
        centerComponent={<Tabs current={search.tab} onChange={search.onChangeTab} />}
        rightComponent={
          <HeaderButton label="搜索" icon="search" color={CColor.CommonBlack} onPress={search.openNameSearch} />
        }
      />
      <SearchMap search={search} />
      <View style={styles.floating}>
        <IconLabelButton icon="bars" name="房源" onPress={search.listHouses} />
      </View>
      {search.sheet && <HouseSheet sheet={search.sheet} onClose={search.closeSheet} />}
    </RenderRoot>
  );
});

/** Markers come and go without the header being drawn again. */
const SearchMap = observer(function SearchMap({ search }: { search: MapHouseModel }) {
  // The zoom passed in is a constant, so it does not follow the camera; the model hears of a move
  // through onCameraStop.
  return (
    <MapView
      ref={search.attachMap}
      target={search.centre}
      zoom={ZOOMS.city}
      markers={search.markers}
      onMarkerPress={search.onMarkerPress}
      onCameraStop={search.onCameraStop}
    />
  );
});

function Tabs({ current, onChange }: { current: MapTab; onChange: (tab: MapTab) => void }) {
  // The current tab is found by identity, so the model has to hold an entry of MAP_TABS itself; an
  // equal copy would leave each title plain and without its underline.
  return (
    <View role="tablist" style={CFlex.row}>
      {MAP_TABS.map((tab) => (
        <Tap key={tab.key} role="tab" aria-selected={tab === current} onPress={() => onChange(tab)} style={styles.tab}>
          <Text style={[styles.title, tab === current && styles.currentTitle]}>{tab.title}</Text>
          {tab === current && (
            <Picture source={`${IMAGE_OTHER_URL}/app_home_choose_tag.png`} style={styles.underline} />
          )}
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  tab: { ...CFlex.cc, height: 50, paddingHorizontal: 14 },
  title: { fontSize: 16, color: CColor.CommonDarkGray },
  currentTitle: { fontWeight: 'bold', color: CColor.CommonDarkBlack },
  underline: { position: 'absolute', bottom: 6, width: 22, height: 4 },
  floating: { position: 'absolute', right: 15, bottom: 60 },
});
