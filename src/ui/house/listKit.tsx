/*
 * Draws a house as a compact row, a large rent card or a small rent card. Tags are read from the
 * record and decide the decorations, `houseTexts` supplies the wording, and a tap pushes
 * 'houseDetail' with the house's guid and the accompanying agent's fields. The two rent cards
 * share their price line, chips, bookable band and managed sign. Both are memoized by the content
 * of their props, so a reloaded list redraws just the cards whose data changed.
 */
import { compareStructural } from 'mobx';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import type { Accompanied } from '#/core/routes';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { Picture } from '../Picture';
import { Cover, CoverBadge, CoverPlace } from '../row/Cover';
import { FeedCard, frames, ListRow } from '../row/frames';
import { ChipLine, Facts, Note, Title } from '../row/lines';
import { Price } from '../row/Price';
import { Chip, getTagName, readTags, shownTags } from '../row/tags';
import { CColor, CFlex } from '../style';
import { Text } from '../Text';
import { AllPrices } from './houseLines';
import { BOOKABLE_ONLINE, compactFacts, MANAGED_RENTAL, rentFacts, rentTitle, rentUnit } from './houseTexts';

interface HouseItemProps {
  item: RealHouse;
  /**
   * Wins over the trade type in the record when given.
   */
  tradeType?: number;
  /** `companion`, or on the page of an agent or of his viewing whoever that is. */
  cameWith: () => Required<Accompanied>;
  /** Words over the cover. */
  status?: string;
  statusStyle?: StyleProp<TextStyle>;
  /** Runs instead of opening the house. */
  callback?: () => void;
}

/** The compact row of viewings and agents' pages. */
export function HouseItem({ item, tradeType, cameWith, status, statusStyle, callback }: HouseItemProps) {
  // Records carry the trade type under either name. The type check lets a numeric 0 stand and
  // sends null or a missing value on to `tradeTypeCode`.
  const ownTradeType = typeof item.tradeType === 'number' ? item.tradeType : item.tradeTypeCode;
  // `houseGuid` comes first because a viewing's own `guid` names the entry and not the house.
  // `cameWith` is called on the tap, not while drawing, so it gives the agent of that moment.
  const open = () =>
    push('houseDetail', { guid: item.houseGuid || item.guid, tradeType: tradeType ?? ownTradeType, ...cameWith() });
  return (
    <ListRow
      onPress={callback ?? open}
      cover={
        <Cover source={item.coverImage} style={styles.compactCover}>
          <CoverBadge text={status} color="#706EF6" style={[styles.status, statusStyle]} />
        </Cover>
      }
    >
      <Title text={item.title} />
      <Facts text={compactFacts(item)} lines={2} />
      <ChipLine chips={getTagName(item.tag)} />
      <AllPrices house={item} />
    </ListRow>
  );
}

interface RentCardProps {
  item: RealHouse;
  tradeType?: number;
  style?: StyleProp<ViewStyle>;
}

/** The large rent card, with its cover on top. */
export const HouseItemVertical = memo(function HouseItemVertical({ item, style, tradeType = SALE }: RentCardProps) {
  // The memo around this card compares props by content: a fresh record with equal fields does not
  // redraw it, one with a new price does. A record changed in place would equal itself and leave
  // the old drawing, so pass a new object.
  const tags = readTags(item.tag);
  // The first area that is filled in wins. The `!!` where it is used keeps an empty string from
  // landing in a View, where React Native accepts no bare text.
  const district = item.area2 || item.area3;
  // A bookable house gets a taller frame, 232 instead of the cover's 202, so 30 points of the band
  // show below. The cover loses its lower round corners to meet the band, and is drawn after it so
  // as to lie on top.
  const isBookable = tags.includes(BOOKABLE_ONLINE);
  return (
    <FeedCard
      style={style}
      onPress={() => push('houseDetail', { tradeType, guid: item.guid, ...companion() })}
      cover={
        <View style={isBookable && styles.largeBookable}>
          {isBookable && <BookableBand picture="app_other_rent_item_bg_1.png" />}
          <Cover source={item.coverImage} listSize style={[styles.largeCover, isBookable && styles.squareFoot]}>
            {tags.includes(MANAGED_RENTAL) && <ManagedSign style={styles.managedLeft} />}
            {!!district && <CoverPlace place={district} />}
          </Cover>
        </View>
      }
    >
      <Title text={rentTitle(item)} lines={2} />
      <Facts text={rentFacts(item, 'large')} />
      <RentAndTags house={item} />
    </FeedCard>
  );
}, compareStructural);

/** The rent card with its cover on the left. */
export const HouseItemHorizontal = memo(function HouseItemHorizontal({ item, tradeType }: RentCardProps) {
  const tags = readTags(item.tag);
  const district = item.area2 || item.area3;
  // The square stays 116 high either way, so rows keep their height. The cover shrinks to 96 for a
  // bookable house, which uncovers 20 points of the band.
  const isBookable = tags.includes(BOOKABLE_ONLINE);
  // Drawn in front of the district name, and used only when there is a district.
  const pin = <Picture source={`${IMAGE_ICON_URL}/app_icon_location_gray.png`} style={styles.pin} />;
  return (
    <ListRow
      style={[frames.card, styles.smallCard]}
      onPress={() => push('houseDetail', { tradeType, guid: item.guid, ...companion() })}
      cover={
        <View style={styles.square}>
          {isBookable && <BookableBand picture="app_other_rent_item_bg_2.png" />}
          <Cover source={item.coverImage} listSize style={[styles.smallCover, { height: isBookable ? 96 : 116 }]}>
            {tags.includes(MANAGED_RENTAL) && (
              <View style={styles.managedRight}>
                <ManagedSign />
                <Text style={styles.quality}>品质</Text>
              </View>
            )}
          </Cover>
        </View>
      }
    >
      <Title text={rentTitle(item)} lines={2} />
      <Facts text={rentFacts(item, 'small')} />
      {!!district && <Note sign={pin} text={district} />}
      <RentAndTags house={item} />
    </ListRow>
  );
}, compareStructural);

function RentAndTags({ house }: { house: RealHouse }) {
  // At most three chips. The index serves as key because the same tag may occur twice in a record,
  // and equal keys would clash.
  const chips = shownTags(house.tag, 3).map((tag, index) => <Chip key={index} text={tag} style={styles.outlined} />);
  return (
    <>
      <Price amount={house.rentPrice} unit={rentUnit(house)} color={CColor.CommonDarkRed} />
      <ChipLine chips={chips} />
    </>
  );
}

/** Lies behind the cover; only its foot shows. */
function BookableBand({ picture }: { picture: string }) {
  // Takes its size from the frame and no room in the layout. Filling the frame may crop the
  // picture, and the bottom position makes sure that its foot, the part left visible, is kept.
  return <Picture source={`${IMAGE_OTHER_URL}/${picture}`} fit="cover" contentPosition="bottom" style={styles.band} />;
}

/**
 * The word is a picture, so the label carries it as text. The large card passes a style that pins
 * the sign to a corner; the small card places it through a surrounding view, next to 品质.
 */
function ManagedSign({ style }: { style?: ViewStyle }) {
  const source = `${IMAGE_ICON_URL}/app_icon_rent_house_shengxin_black.png`;
  return (
    <View style={[styles.managed, style]}>
      <Picture source={source} label={MANAGED_RENTAL} style={styles.managedWord} />
    </View>
  );
}

/**
 * Some sizes depend on each other. The gaps between `largeBookable` and `largeCover`, and between
 * `square` and the small cover's 96, are the visible strip of the band. `managed` is 18 high like
 * the line of `quality`, so the two halves of the small card's sign align. `smallCover` has no
 * radius of its own because `square` clips it.
 */
const styles = StyleSheet.create({
  compactCover: { width: 110, height: 85 },
  status: { fontSize: 12 },
  largeCover: { height: 202, borderRadius: 10 },
  largeBookable: { height: 232 },
  squareFoot: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  smallCard: { marginHorizontal: 12, marginBottom: 10, paddingHorizontal: 10, paddingVertical: 10 },
  square: { width: 116, height: 116, borderRadius: 6, overflow: 'hidden' },
  smallCover: { borderRadius: 0 },
  band: { position: 'absolute', width: '100%', height: '100%' },
  managed: { ...CFlex.cc, height: 18, paddingHorizontal: 5, backgroundColor: CColor.CommonYellow },
  managedWord: { width: 36, height: 12 },
  managedLeft: { position: 'absolute', height: 22, paddingHorizontal: 8, borderBottomRightRadius: 10 },
  managedRight: { ...CFlex.row, position: 'absolute', right: 0, borderBottomLeftRadius: 6, overflow: 'hidden' },
  quality: {
    paddingHorizontal: 5,
    fontSize: 10,
    lineHeight: 18,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonPurple,
  },
  pin: { width: 12, height: 12 },
  outlined: {
    borderWidth: 0.5,
    borderColor: CColor.CommonWhiteGray,
    backgroundColor: 'transparent',
    fontSize: 8,
    lineHeight: 15,
    color: '#656565',
  },
});
