import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Place } from '#/core/records/map';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Strip } from '../Strip';
import { useLoaded } from '../useLoaded';
import { placesAround } from './placesAround';

const PLACES_SHOWN = 3;
const ROW_HEIGHT = 40;

/** `onMap` is the place of the same kind among the tabs of the map of the surroundings. */
const CATEGORIES = [
  { name: '教育', searchWord: '教育', icon: 'map_icon_local_school.png', onMap: 1 },
  { name: '交通', searchWord: '公交站', icon: 'map_icon_local_bus.png', onMap: 0 },
  { name: '医疗', searchWord: '医院', icon: 'map_icon_local_medical.png', onMap: 2 },
  { name: '生活', searchWord: '商超', icon: 'map_icon_local_shop.png', onMap: 3 },
  { name: '休闲', searchWord: '运动', icon: 'map_icon_local_recreation.png', onMap: 4 },
] as const;

interface Props {
  /** As the server gives them. Read once. */
  lng?: number;
  lat?: number;
  name?: string;
  /** Told each time the customer switches tabs. */
  setState?: (state: { mapIndex: number }) => void;
}

/** The nearest schools, stops, hospitals, shops and places of leisure. */
export function NearbyPoiTabs({ lng, lat, name, setState }: Props) {
  const [centre] = useState({ lat, lng });
  const [chosen, setChosen] = useState(0);
  const { searchWord, icon, onMap } = CATEGORIES[chosen] ?? CATEGORIES[0];
  const { reply } = useLoaded(
    () => placesAround(centre, searchWord, { count: PLACES_SHOWN, byCategory: true }),
    [chosen],
  );
  const openMap = () => push('houseMapAround', { estateName: name, latitude: lat, longitude: lng, position: onMap });

  function choose(mapIndex: number) {
    if (mapIndex === chosen) return;
    setChosen(mapIndex);
    setState?.({ mapIndex });
  }

  return (
    <View>
      <View role="tablist">
        <Strip gap={8}>
          {CATEGORIES.map((category, index) => (
            <Tap
              key={category.name}
              role="tab"
              aria-selected={index === chosen}
              onPress={() => choose(index)}
              style={styles.tab}
            >
              <Text style={[styles.chip, index === chosen && styles.chosenChip]}>{category.name}</Text>
            </Tap>
          ))}
        </Strip>
      </View>
      <View role="tabpanel" style={styles.places}>
        {reply?.data?.slice(0, PLACES_SHOWN).map((place, index) => (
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
}

/** Next door is still 0.1 km. */
function distanceText({ _distance: metres }: Place): string {
  return metres == null ? '' : `直线 ${Math.max(metres / 1000, 0.1).toFixed(1)} km`;
}

const styles = StyleSheet.create({
  tab: { paddingTop: 12, paddingBottom: 6 },
  chip: {
    paddingHorizontal: 15,
    overflow: 'hidden',
    borderRadius: 14,
    fontSize: 13,
    lineHeight: 28,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.CommonBackground,
  },
  chosenChip: { fontWeight: 'bold', color: CColor.CommonPurple, backgroundColor: '#F5F5FF' },
  places: { height: PLACES_SHOWN * ROW_HEIGHT },
  place: { ...CFlex.row, ...CFlex.sc, gap: 8, height: ROW_HEIGHT },
  icon: { width: 14, height: 14 },
  title: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
  aside: { fontSize: 12, color: CColor.CommonDarkGray },
});
