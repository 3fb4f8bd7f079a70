/*
 * Lets the customer pick a city: the located one, a hot one, or one from a long list grouped by
 * letter. The blocks share one picker, which supplies the lists and the chosen code and receives
 * the choices. A column of letters over the right edge scrolls the page. Its targets add the GPS
 * and hot blocks' heights, reported on layout, to the height of the groups above, worked out from
 * fixed row heights.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import type { City, CityGroup } from '#/core/records/city';
import { useModel } from '#/core/screen';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { type CityPurpose, LocationModel } from './LocationScreen.model';

/**
 * These three heights serve both the styles and `heightOf`. A row that took its height from
 * elsewhere, or gained a margin, would make the letters scroll to the wrong place.
 */
const LETTER_HEIGHT = 40;
const CITY_HEIGHT = 50;
const RULE_HEIGHT = 0.5;

/**
 * `onLayout` is optional because the city list passes none: its height is calculated, not
 * measured.
 */
interface BlockProps {
  picker: LocationModel;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** The city picker: a screen of its own, or the content of a form's sheet. */
export const LocationScreen = observer(function LocationScreen(props: CityPurpose & { leftComponent?: ReactNode }) {
  const picker = useModel((visit) => new LocationModel(visit, props));
  const page = useRef<ScrollView>(null);
  // Kept in a ref, so that a new measurement causes no render. Both start at 0, and a block that
  // is not shown goes on counting as 0.
  const heights = useRef({ gps: 0, hot: 0 }).current;
  // Without a company the GPS block and the letter column appear; with one, only the lists remain.
  const offersAllCities = !picker.companyGuid;

  const measure = (block: keyof typeof heights) => (event: LayoutChangeEvent) => {
    heights[block] = event.nativeEvent.layout.height;
  };
  // The offsets are functions, so that they read the heights at the moment of the tap. Plain
  // numbers would keep what was known at render, which is 0 before the first layout.
  const index = [
    { letter: '#', offset: () => 0 },
    { letter: '热', offset: () => heights.gps },
    ...picker.citys.map(({ pinYin }, place) => ({
      letter: pinYin,
      // Sums the groups before this one. With 56 for GPS, 200 for the hot block and earlier groups
      // of 3 and 1 cities, the third letter scrolls to 56 + 200 + 191.5 + 90.5 = 538.
      offset: () => heights.gps + heights.hot + heightOf(picker.citys.slice(0, place)),
    })),
  ];

  // The GPS block stands outside `WhenLoaded`, so it is there while the lists are awaited. The
  // letter column is a sibling of the scroll view, so it stays put while the page moves.
  return (
    <RenderRoot style={styles.root}>
      <PageHeader title="城市选择" leftComponent={props.leftComponent} />
      <View style={styles.fill}>
        <ScrollView ref={page} showsVerticalScrollIndicator={false}>
          {offersAllCities && <GpsBlock picker={picker} onLayout={measure('gps')} />}
          <WhenLoaded record={picker.cities} waiting={<View />} none={null}>
            {({ hot }) => (
              <>
                {hot.length > 0 && <HotBlock picker={picker} hot={hot} onLayout={measure('hot')} />}
                <CityList picker={picker} />
              </>
            )}
          </WhenLoaded>
          <SafeBottom />
        </ScrollView>
        {offersAllCities && (
          <View style={styles.index}>
            {index.map(({ letter, offset }, place) => (
              <Tap key={place} onPress={() => page.current?.scrollTo({ y: offset() })} style={styles.indexEntry}>
                <Text style={styles.indexLetter}>{letter}</Text>
              </Tap>
            ))}
          </View>
        )}
      </View>
    </RenderRoot>
  );
});

const GpsBlock = observer(function GpsBlock({ picker, onLayout }: BlockProps) {
  return (
    <View onLayout={onLayout} style={styles.gps}>
      <Tap onPress={picker.chooseLocated} style={styles.place}>
        <Icon name="environment" size={18} color={CColor.CommonPurple} />
        <Text numberOfLines={1} style={styles.placeName}>
          {picker.gpsText}
        </Text>
        {picker.isLocated && <Text style={styles.caption}>GPS定位</Text>}
      </Tap>
      <Tap onPress={picker.getLocation} style={styles.locateAgain}>
        <Text style={[styles.hotName, styles.purple]}>重新定位</Text>
      </Tap>
    </View>
  );
});

const HotBlock = observer(function HotBlock({ picker, hot, onLayout }: BlockProps & { hot: City[] }) {
  // The outermost view reports the layout, so the height includes the block's own padding, which
  // the letter offsets need.
  return (
    <View onLayout={onLayout} style={styles.hot}>
      <Text style={styles.caption}>热门</Text>
      <View style={styles.hotCities}>
        {hot.map((city) => (
          <Tap key={city.cityCode} hitSlop={4} onPress={() => picker.chooseListed(city)} style={styles.hotCity}>
            <Text numberOfLines={1} style={[styles.hotName, city.cityCode === picker.chosenCode && styles.purple]}>
              {city.city}
            </Text>
          </Tap>
        ))}
      </View>
    </View>
  );
});

const CityList = observer(function CityList({ picker }: BlockProps) {
  // A group with an empty `pinYin` gets no letter row, as with a company's single group. City
  // codes serve as keys, so they must differ within a group.
  return picker.citys.map(({ pinYin, cities }, place) => (
    <View key={place}>
      {!!pinYin && (
        <View style={styles.letterRow}>
          <Text style={styles.caption}>{pinYin}</Text>
        </View>
      )}
      {cities?.map((city) => (
        <View key={city.cityCode}>
          <Tap feedback="shade" onPress={() => picker.chooseListed(city)} style={styles.cityRow}>
            <Text style={[styles.cityName, city.cityCode === picker.chosenCode && styles.purple]}>{city.city}</Text>
          </Tap>
          <View style={styles.rule} />
        </View>
      ))}
    </View>
  ));
});

/**
 * Each group counts one letter row, and 50.5 for each city with its rule: 3 cities give 40 + 151.5
 * = 191.5. No groups give 0, and missing `cities` count as none.
 */
function heightOf(groups: CityGroup[]): number {
  return groups.reduce(
    (sum, { cities }) => sum + LETTER_HEIGHT + (CITY_HEIGHT + RULE_HEIGHT) * (cities?.length ?? 0),
    0,
  );
}

/**
 * The letter column starts at 56, the height of the GPS row, so it leaves the button there free.
 * `box-none` lets touches beside the letters reach the list, and `flexShrink` squeezes the entries
 * when there are too many for 28 each. At 27% wide, three hot cities fit in a row; four would need
 * 108%.
 */
const styles = StyleSheet.create({
  root: { backgroundColor: CColor.CommonWhite },
  fill: { flex: 1 },
  purple: { color: CColor.CommonPurple },
  caption: { fontSize: 13, color: CColor.CommonDarkGray },
  gps: { ...CFlex.row, height: 56 },
  place: { ...CFlex.row, ...CFlex.sc, flex: 1, paddingLeft: 16, gap: 8 },
  placeName: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  locateAgain: { ...CFlex.cc, paddingHorizontal: 16 },
  hot: { padding: 16, paddingTop: 6, gap: 12 },
  hotCities: { ...CFlex.row, ...CFlex.warp, gap: 10 },
  hotCity: { ...CFlex.cc, width: '27%', height: 36, borderRadius: 6, backgroundColor: CColor.CommonBackground },
  hotName: { fontSize: 14, color: CColor.CommonBlack },
  letterRow: { ...CFlex.cs, height: LETTER_HEIGHT, paddingLeft: 16, backgroundColor: '#F7F7FA' },
  cityRow: { ...CFlex.cs, height: CITY_HEIGHT, paddingLeft: 16 },
  cityName: { fontSize: 15, color: CColor.CommonBlack },
  rule: { height: RULE_HEIGHT, marginLeft: 16, backgroundColor: CColor.CommonGray },
  index: { ...CFlex.cc, position: 'absolute', top: 56, right: 0, bottom: 40, pointerEvents: 'box-none' },
  indexEntry: { ...CFlex.cc, flexShrink: 1, width: 36, height: 28 },
  indexLetter: { fontSize: 12, fontWeight: '500', color: CColor.CommonPurple },
});
