/*
 * Draws two kinds of list row for the surroundings of a place: a point from the map, which is
 * plain text, and an estate, which opens its detail page when tapped. Both start from the same row
 * style and add their own height or padding.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import type { Place } from '#/core/records/map';
import { Constants } from '#/core/settings/Constants';
import { companion } from '#/services/herAgents';
import { addressText, distanceText } from '#/ui/detail/around/placeTexts';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Title and address are nested in one Text, so they share a single line and are cut off together
 * when too long. That Text takes the free width, which keeps the distance and the icon at the
 * right edge.
 */
export function PlaceRow({ place }: { place: Place }) {
  return (
    <View style={[styles.row, styles.place]}>
      <Text numberOfLines={1} style={styles.words}>
        <Text style={CStyle.weightFont}>{place.title}</Text>
        {addressText(place)}
      </Text>
      <Facts text={distanceText(place)} />
      <Picture source={`${Constants.IMAGE_URL_APP}app_icon_position_gray.png`} style={styles.position} />
    </View>
  );
}

/**
 * A missing count is shown as 0, so an estate with no saleCount and a rentCount of 3 reads "0套在售 |
 * 3套在租". `companion()` is called on the press and not while drawing, so the route gets its result
 * of that moment.
 */
export function NearbyEstateRow({ estate }: { estate: Estate }) {
  const { guid, name, coverImage, saleCount, rentCount, price } = estate;
  return (
    <Tap
      feedback="shade"
      onPress={() => push('estateDetail', { guid, ...companion() })}
      style={[styles.row, styles.estate]}
    >
      <Cover source={coverImage} listSize style={styles.cover} />
      <View style={styles.lines}>
        <Title text={name} style={styles.name} />
        <Facts text={`${saleCount ?? 0}套在售 | ${rentCount ?? 0}套在租`} />
      </View>
      <Price amount={price} unit="元/平" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, paddingHorizontal: 15 },
  place: { height: 36, gap: 4 },
  words: { flex: 1, fontSize: 12, color: CColor.CommonDarkGray },
  position: { width: 13, height: 13 },
  estate: { paddingVertical: 8, gap: 12 },
  cover: { width: 65, height: 65, borderRadius: 6 },
  lines: { flex: 1, gap: 6 },
  name: { fontSize: 16 },
});
