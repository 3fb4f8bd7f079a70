/*
 * Draws new-home estates as list rows, comparison rows, feed cards and layout blocks, each built
 * from the same covers, titles, prices, facts and chips. The components keep no state: the record
 * comes in as a prop, and its longer texts are put together by the estate text helpers. A tap on
 * an estate ends in `openEstate`, which pushes the detail page; the layout block goes through
 * `openLayoutEstate` instead. Where a row takes a callback, it differs by row whether that runs
 * before or after the page is pushed.
 */
import { compareStructural } from 'mobx';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import type { LayoutItem } from '#/core/records/layout';
import { type NewEstate, SOLD_OUT } from '#/core/records/newHome';
import { companion } from '#/services/herAgents';
import { openLayoutEstate } from '../layout/layoutTargets';
import { ChoiceMark, type Choosable } from '../row/ChoiceMark';
import { Cover, CoverBadge, CoverPlace, GoneBadge, MediaMarks } from '../row/Cover';
import { FeedCard, frames, ListRow } from '../row/frames';
import { ChipLine, Facts, LetterSign, Note, RedEnvelopeSign, Title } from '../row/lines';
import { Price, PriceLine } from '../row/Price';
import { Chip, getTagName, shownTags } from '../row/tags';
import { chosen, labelled, NO_DATA, withUnit } from '../row/wording';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { EstateName } from './EstateName';
import { comparisonFacts, feedCardFacts, feedCardPlace, openingDay, totalPriceRange } from './estateTexts';

/**
 * `companion()` is called at the tap and not while drawing, so its fields are those of that
 * moment. Being spread last, they would win over a guid or city of the same name.
 */
function openEstate({ guid, cityCode }: NewEstate) {
  push('newEstateDetail', { estateGuid: guid, cityCode, ...companion() });
}

/** A row of the estates on sale, with their activities. */
export function EstateListItemView({ source: { item, cityCode } }: { source: { item: NewEstate; cityCode?: string } }) {
  // Positions serve as keys, so two tags with the same text do not clash. For tags other than
  // "VR看房" the style is `false`, which React Native ignores.
  const chips = shownTags(item.tag, 3).map((tag, index) => (
    <Chip key={index} text={tag} style={tag === 'VR看房' && [styles.redChip, styles.white]} />
  ));
  // With neither field set this is the empty field itself and not an element, so the row gets no
  // notes.
  const activities = (item.activityEstate || item.activityTypeDesc) && (
    <>
      {!!item.activityEstate && <Note sign={<RedEnvelopeSign />} text="立即领红包" />}
      {!!item.activityTypeDesc && (
        <Note sign={<LetterSign letter="团" color={CColor.CommonYellow} round />} text="点击马上参与团购" />
      )}
    </>
  );
  // The page opens with the city that came beside the item, not with `item.cityCode`. The kind is
  // shown only if `propertyType` is set as well, even when a description is there.
  return (
    <ListRow
      notes={activities}
      style={[frames.divided, styles.greyLine]}
      onPress={() => openEstate({ guid: item.guid, cityCode })}
      cover={
        <Cover source={item.coverImage} style={styles.listCover}>
          <CoverBadge text={item.activityTypeDesc} color={CColor.CommonOrginRed} />
        </Cover>
      }
    >
      <EstateName name={item.name} kind={item.propertyType ? item.propertyTypeDesc : undefined} look="violet" />
      <PriceLine aside={labelled('建面', item.areas, 'm²')}>
        <Price amount={item.averagePrice} unit=" 元/m²" />
      </PriceLine>
      <Facts text={item.address} />
      <Facts text={openingDay(item.firstTime)} />
      <ChipLine chips={chips} />
    </ListRow>
  );
}

interface ListEstateItemViewProps {
  source: NewEstate;
  /** Told after a tap, so that a panel can close. */
  callBack?: () => void;
}

/**
 * Reads other fields than `EstateListItemView`: `regionDesc` and `firstSellTime` where that one
 * has `address` and `firstTime`, and `title` when the name is empty. The two rows cannot be
 * swapped without checking which fields the list's records fill.
 */
export function ListEstateItemView({ source, callBack }: ListEstateItemViewProps) {
  // Worked out once, so that the chip's text and its look go by the same value: "住宅" is purple,
  // any other kind blue.
  const kind = chosen(source.propertyTypeDesc);

  // The page is pushed before the caller is told, the reverse of the order in
  // `ComparisonEstateItem`.
  function open() {
    openEstate(source);
    callBack?.();
  }

  return (
    <ListRow
      style={frames.divided}
      onPress={open}
      cover={
        <Cover source={source.coverImage} listSize style={styles.listCover}>
          <SoldOutBadge estate={source} />
        </Cover>
      }
    >
      <EstateName name={source.name || source.title} kind={kind} look={kind === '住宅' ? 'purple' : 'blue'} />
      <PriceLine aside={labelled('建面：', source.areas, 'm²')}>
        <Price amount={source.averagePrice} unit=" 元/m²" otherwise={NO_DATA} />
      </PriceLine>
      <Facts text={source.regionDesc} />
      <Facts text={openingDay(source.firstSellTime)} />
      <ChipLine chips={getTagName(source.tags, 3)} />
    </ListRow>
  );
}

/**
 * Gives `false` for an estate that is not sold out, which React draws as nothing, so a cover can
 * hold the badge without a check of its own.
 */
function SoldOutBadge({ estate }: { estate: NewEstate }) {
  return estate.sellState === SOLD_OUT && <GoneBadge text="售罄" />;
}

/**
 * The type parameter lets `handleLeftIcon` hand back the caller's own type, choice included, and
 * not a bare `NewEstate`.
 */
interface EstateItemProps<Estate> {
  estate: Estate;
  /**
   * Only passed on to `handleLeftIcon`; it is 0 when left out.
   */
  index?: number;
  /** Replaces the row's own spacing and its line. */
  style?: StyleProp<ViewStyle>;
  /** Told before the estate opens. */
  callback?: () => void;
  /** With it the row offers to pick the estate for a comparison. */
  handleLeftIcon?: (estate: Estate, index: number) => void;
}

/**
 * The checkbox and the body are separate touch areas side by side, so picking an estate does not
 * open it. The mark follows `estate.type`, which this row only reads: the tick changes when the
 * caller passes an estate with another state.
 */
export function ComparisonEstateItem<Estate extends Choosable<NewEstate>>(props: EstateItemProps<Estate>) {
  const { estate, index = 0, style, callback, handleLeftIcon } = props;

  function open() {
    callback?.();
    openEstate(estate);
  }

  // Only a missing `style` brings in the usual frames; an empty object already counts as a
  // replacement. In the price line the total range is the main figure and the price per square
  // metre stands aside.
  return (
    <View style={[styles.comparisonRow, style ?? [frames.row, frames.divided]]}>
      {handleLeftIcon && (
        <Tap
          role="checkbox"
          label={estate.name}
          aria-checked={!!estate.type}
          hitSlop={{ left: 16 }}
          onPress={() => handleLeftIcon(estate, index)}
          style={styles.choice}
        >
          <ChoiceMark state={estate.type} size={16} />
        </Tap>
      )}
      <Tap onPress={open} style={[frames.beside, styles.comparisonBody]}>
        <Cover source={estate.coverImage} style={styles.comparisonCover}>
          <SoldOutBadge estate={estate} />
          <MediaMarks of={estate} />
        </Cover>
        <View style={frames.lines}>
          <EstateName name={estate.name} kind={estate.propertyTypeDesc} look="grey" />
          <PriceLine aside={withUnit(estate.averagePrice, '元/m²')}>
            <Price amount={totalPriceRange(estate)} unit="万/套" otherwise={NO_DATA} color={CColor.CommonDarkRed} />
          </PriceLine>
          <Facts text={comparisonFacts(estate)} lines={2} />
        </View>
      </Tap>
    </View>
  );
}

interface EstateItemCardProps {
  estate: NewEstate;
  /** 0 in the feed that mixes sale, rent and new homes, where a card says which it is. */
  weight?: number;
  /**
   * Compared by content like the other props, so a style object written inline does not cause a
   * redraw. The same goes for the estate: an equal copy is not drawn again, and a change made in
   * place escapes the comparison, since both sides are then the same object.
   */
  style?: StyleProp<ViewStyle>;
}

/** The card of the two-column feeds. */
export const EstateItemCard = memo(function EstateItemCard({ estate, weight, style }: EstateItemCardProps) {
  // Without a place the whole strip is left out, and the "新房" mark with it, even when `weight` is
  // 0. With any other weight, or none, the place stands without the mark.
  const place = feedCardPlace(estate);
  return (
    <FeedCard
      style={style}
      onPress={() => openEstate(estate)}
      cover={
        <Cover source={estate.coverImage} listSize style={frames.cardCover}>
          <CoverBadge text="效果图" color="rgba(80,80,80,0.55)" style={styles.cardBadge} />
          <MediaMarks of={estate} corner="topRight" />
          {!!place && <CoverPlace kind={weight === 0 ? '新房' : undefined} place={place} />}
        </Cover>
      }
    >
      <Title text={estate.name} style={styles.cardTitle} />
      <Facts text={feedCardFacts(estate)} lines={2} />
      <ChipLine chips={getTagName(estate.tags)} />
      <Price amount={estate.averagePrice} unit="元/平" otherwise={NO_DATA} color={CColor.CommonDarkRed} />
    </FeedCard>
  );
}, compareStructural);

/** The small card of a layout block. */
export function EstateItemView({ source }: { source: LayoutItem }) {
  // Takes a layout item and not an estate. Its price is printed as it comes, with no unit or
  // substitute text added here.
  return (
    <Tap onPress={() => openLayoutEstate(source)} style={styles.blockCard}>
      <Cover source={source.image} style={styles.blockCover}>
        <CoverBadge text={source.tag} color={CColor.CommonOrginRed} />
        {!!source.estateType && <Chip text={source.estateType} style={[styles.pill, styles.white]} />}
      </Cover>
      <Title text={source.title} style={styles.cardTitle} />
      <Facts text={source.region} />
      <Text numberOfLines={1} style={styles.blockPrice}>
        {source.price}
      </Text>
    </Tap>
  );
}

/**
 * `listCover` serves both list rows, and `cardTitle` both the feed card and the layout block, so a
 * change to either shows in two places.
 */
const styles = StyleSheet.create({
  white: { color: CColor.CommonWhite },
  redChip: { backgroundColor: CColor.CommonOrginRed },
  greyLine: { borderBottomColor: CColor.CommonGray },
  listCover: { width: 130, height: 100 },
  comparisonRow: CFlex.row,
  choice: { width: 28, justifyContent: 'center' },
  comparisonBody: { flex: 1 },
  comparisonCover: { width: 120, height: 84 },
  cardBadge: { lineHeight: 20, paddingHorizontal: 8, borderBottomRightRadius: 10 },
  cardTitle: { fontSize: 14, lineHeight: 20 },
  blockCard: { width: 120, borderRadius: 6, backgroundColor: CColor.CommonWhite },
  blockCover: { height: 90, marginBottom: 6, borderRadius: 6 },
  pill: {
    position: 'absolute',
    left: 5,
    bottom: 0,
    paddingHorizontal: 6,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  blockPrice: { fontSize: 13, lineHeight: 20, fontWeight: 'bold', color: CColor.CommonOrginRed },
});
