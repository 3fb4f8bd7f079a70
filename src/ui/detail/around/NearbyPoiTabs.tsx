/*
 * Shows the nearest few places of one kind under a row of tabs, and opens the map of the
 * surroundings when a place is tapped. A TabbedRows model, made once for the visit, loads the
 * first tab straight away and the others when chosen. It keeps the chosen tab apart from the rows
 * on show, since the two can differ while an answer is awaited. The parent hears of each switch
 * through `setState`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { type MappedPlace, openMapAround } from '#/ui/map/openMapAround';
import { Picture } from '#/ui/Picture';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ChipTabs } from '../ChipTabs';
import { TabbedRows } from '../TabbedRows';
import { placesAround } from './placesAround';
import { distanceText } from './placeTexts';

/**
 * Used for the request and again when drawing, so a longer answer cannot outgrow the fixed height.
 */
const PLACES_SHOWN = 3;
const ROW_HEIGHT = 40;

/** `onMap` is the place of the same kind among the tabs of the map of the surroundings. */
const CATEGORIES = [
  { label: '教育', searchWord: '教育', icon: 'map_icon_local_school.png', onMap: 1 },
  { label: '交通', searchWord: '公交站', icon: 'map_icon_local_bus.png', onMap: 0 },
  { label: '医疗', searchWord: '医院', icon: 'map_icon_local_medical.png', onMap: 2 },
  { label: '生活', searchWord: '商超', icon: 'map_icon_local_shop.png', onMap: 3 },
  { label: '休闲', searchWord: '运动', icon: 'map_icon_local_recreation.png', onMap: 4 },
] as const;

type Category = (typeof CATEGORIES)[number];

interface Props {
  /** Read once. */
  place: MappedPlace;
  /** Told each time the customer switches tabs. */
  setState?: (state: { mapIndex: number }) => void;
}

/** The nearest schools, stops, hospitals, shops and places of leisure. */
export const NearbyPoiTabs = observer(function NearbyPoiTabs({ place, setState }: Props) {
  const places = useModel((visit) => {
    const request = async ({ searchWord }: Category) =>
      rowsOf((await placesAround(place, searchWord, { count: PLACES_SHOWN, byCategory: true }))?.data);
    // The cast widens the first entry to the union of all categories; without it the model's type
    // could be inferred from that one tab alone.
    const tabs = new TabbedRows(visit, CATEGORIES[0] as Category, request, false);
    void tabs.load();
    return tabs;
  });
  const { chosen, shown } = places;
  // Icon and map tab follow the rows on show, not the tab just tapped, so old rows never carry the
  // new tab's icon. Before the first rows arrive the chosen tab serves.
  const { icon, onMap } = shown?.choice ?? chosen;
  const openMap = () => openMapAround(place, onMap);
  // Reads `places.chosen` at the time of the call, as the `chosen` of this render may be out of
  // date by then. The index is the place in CATEGORIES, not `onMap`: for 交通 it is 1, though its
  // `onMap` is 0.
  const report = () => setState?.({ mapIndex: CATEGORIES.indexOf(places.chosen) });

  async function choose(category: Category) {
    // Not awaited yet, so that the parent learns of the switch before the answer comes.
    const loading = places.choose(category);
    // `chosen` is still the tab of the last render, so tapping the same tab again reports nothing.
    if (category !== chosen) report();
    await loading;
    // After a failure the mark is back on the tab whose places show.
    if (places.chosen !== category) report();
  }

  // Inside the `map` the name `place` means the row's place. `openMap` was made outside it, so
  // each row opens the map around the component's own `place`.
  return (
    <View>
      <ChipTabs tabs={CATEGORIES} chosen={chosen} onChoose={choose} />
      <View role="tabpanel" style={styles.places}>
        {rowsOf(shown?.rows)
          .slice(0, PLACES_SHOWN)
          .map((place, index) => (
            <Tap key={place.id ?? index} onPress={openMap} style={styles.place}>
              <Picture source={Constants.IMAGE_URL_NAV + icon} style={styles.icon} />
              <Text numberOfLines={1} style={styles.title}>
                {place.title}
                <Text style={styles.aside}>{labelled('(', place.address, ')')}</Text>
              </Text>
              <Text style={styles.aside}>{distanceText(place)}</Text>
            </Tap>
          ))}
      </View>
    </View>
  );
});

/**
 * Three rows of 40 reserve 120 from the start, so what stands below does not move when rows arrive
 * or are fewer.
 */
const styles = StyleSheet.create({
  places: { height: PLACES_SHOWN * ROW_HEIGHT },
  place: { ...CFlex.row, ...CFlex.sc, gap: 8, height: ROW_HEIGHT },
  icon: { width: 14, height: 14 },
  title: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
  aside: { fontSize: 12, color: CColor.CommonDarkGray },
});
