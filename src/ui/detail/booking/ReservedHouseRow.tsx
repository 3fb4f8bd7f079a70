/*
 * Lays out one house as a row with its cover on the left and title, facts, price and terms on the
 * right. It only formats what it is given: the house supplies most of the texts, and the estate
 * adds the place.
 */
import { StyleSheet, View } from 'react-native';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { roomsAndHalls } from '#/ui/house/houseTexts';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { Chip, getTagName, readTags } from '#/ui/row/tags';
import { joined, NO_DATA } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';

/**
 * The same terms stand on each row; they are not read from the house.
 */
const TERMS = ['线上订房', '不用可退', '专属服务'];

/** The house for which earnest money is about to be paid. */
export function ReservedHouseRow({ item: house, estateInfo }: { item: RealHouse; estateInfo?: Estate | null }) {
  // Only the first tag counts, so a good-room tag further back brings no chip. The default keeps
  // `firstTag` a string when the list is empty.
  const [firstTag = ''] = readTags(house.tag);
  // Without an estate both names are undefined, since they are read through optional chaining.
  const place = joined(' / ', estateInfo?.geographicAreaName, estateInfo?.roadAreaName);
  // An area that is missing or 0 reads "--m²", while 89 reads "89m²".
  const facts = joined(' | ', roomsAndHalls(house), `${house.buildingArea || '--'}m²`, place);
  return (
    <View style={styles.row}>
      <Cover source={house.coverImage} style={styles.cover}>
        <CoverBadge text={house.onlineOrderConfigVo?.activityTitle} color={CColor.CommonRed} />
      </Cover>
      <View style={styles.lines}>
        <View style={styles.title}>
          {Constants.GOOD_ROOM_TAG.includes(firstTag) && <Chip text={firstTag} style={styles.featured} />}
          <Title text={house.title} />
        </View>
        <Facts text={facts} lines={2} />
        <Price amount={house.price} unit="万" otherwise={NO_DATA} />
        <ChipLine chips={getTagName(TERMS, TERMS.length)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, gap: 12 },
  cover: { width: 120, height: 100 },
  lines: { flex: 1, justifyContent: 'space-between' },
  title: { ...CFlex.row, ...CFlex.sc },
  featured: { marginBottom: 0, backgroundColor: CColor.CommonRed, color: CColor.CommonWhite },
});
