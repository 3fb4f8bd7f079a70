/*
 * Holds two house cards for the home feeds: a row and a card for two columns. Both open the detail
 * screen with the same parameters, and both take their follower count from `followersOf` and their
 * sale price from `SalePrice`, so a change to either helper shows in both. They differ in which
 * texts they draw and in how they treat a missing trade type, which the branches on `SALE` and
 * `RENT` settle.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { transforNumber } from '#/services/money';
import { Cover, CoverBadge, CoverPlace } from '../row/Cover';
import { FeedCard, frames, ListRow } from '../row/frames';
import { ChipLine, Facts, Title } from '../row/lines';
import { Price, PriceLine } from '../row/Price';
import { getTagName } from '../row/tags';
import { NO_DATA, withUnit } from '../row/wording';
import { ActivityChips, DepositOffer, Followers, takesDeposit } from './houseLines';
import { feedCardBadge, feedCardFacts, feedCardPlace, goodRoomBadge, homeRowFacts, houseTags } from './houseTexts';

interface HomeHouseProps {
  item: RealHouse;
  tradeType?: number;
  /** The agent's own house, which does not tell its followers. */
  isAgentHouse?: boolean;
}

export const HomeHouseItem = memo(function HomeHouseItem(props: HomeHouseProps & { style?: StyleProp<ViewStyle> }) {
  const { item, tradeType, isAgentHouse, style } = props;
  // False for an agent's own house, which keeps the count out of the notes while a deposit offer
  // can still appear.
  const followers = !isAgentHouse && followersOf(item);
  // Tested beforehand because a fragment is truthy even when both its children draw nothing; this
  // way `ListRow` gets false instead of empty notes. The condition has to match what `Followers`
  // and `DepositOffer` draw.
  const notes = (followers || takesDeposit(item)) && (
    <>
      <Followers count={followers} />
      <DepositOffer house={item} />
    </>
  );
  return (
    <ListRow
      style={style}
      notes={notes}
      onPress={() => push('houseDetail', { tradeType, guid: item.guid, ...companion() })}
      cover={
        <Cover source={item.coverImage} style={styles.rowCover}>
          <CoverBadge text={goodRoomBadge(houseTags(item))} />
        </Cover>
      }
    >
      <Title text={item.title} />
      <Facts text={homeRowFacts(item)} />
      <ActivityChips house={item} />
      {tradeType === SALE ? (
        <SalePrice house={item} unit="元/m²" />
      ) : (
        <Price prefix="租价" amount={item.rentPrice} unit="元/月" otherwise={NO_DATA} />
      )}
    </ListRow>
  );
});

interface HouseItemCardProps extends HomeHouseProps {
  /** 0 in the feed that mixes sale, rent and new homes, where a card says which it is. */
  weight?: number;
  /**
   * Told before the house is opened, the other way round from the list rows.
   */
  click?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The card of the two-column feeds. */
export const HouseItemCard = memo(function HouseItemCard(props: HouseItemCardProps) {
  const { item, tradeType, isAgentHouse, weight, click, style } = props;
  // Whatever is not rent is drawn as a sale here, even without a `tradeType`, whereas
  // `HomeHouseItem` falls back to the rent.
  const isRent = tradeType === RENT;
  // The comparison is strict, so a card without a `weight` does not count as one of the mixed feed
  // and its place carries no kind.
  const isMixedFeed = weight === 0;
  const kind = isRent ? '租房' : '二手';
  const place = feedCardPlace(item, isRent, isMixedFeed);

  function open() {
    click?.();
    push('houseDetail', { tradeType, guid: item.guid, ...companion() });
  }

  return (
    <FeedCard
      style={style}
      onPress={open}
      cover={
        <Cover source={item.coverImage} listSize style={frames.cardCover}>
          <CoverBadge text={feedCardBadge(item, isRent)} style={styles.cardBadge} />
          {!!place && <CoverPlace kind={isMixedFeed ? kind : undefined} place={place} />}
        </Cover>
      }
    >
      <Title text={item.title} lines={2} style={styles.cardTitle} />
      <Facts text={feedCardFacts(item)} />
      <ChipLine chips={getTagName(item.tag)} />
      {isRent ? (
        <Price amount={item.rentPrice} unit="元/月" otherwise={NO_DATA} />
      ) : (
        <SalePrice house={item} unit="元/平" />
      )}
      <Followers count={!isAgentHouse && followersOf(item)} />
    </FeedCard>
  );
});

/**
 * The unit belongs to the price per area and is passed in because the two cards word it
 * differently. The total is in 万, with `NO_DATA` given as its substitute.
 */
function SalePrice({ house, unit }: { house: RealHouse; unit: string }) {
  return (
    <PriceLine aside={withUnit(transforNumber(house.unitPrice), unit)}>
      <Price amount={house.price} unit="万" otherwise={NO_DATA} />
    </PriceLine>
  );
}

/**
 * The rent count comes first, and 0 falls through to the sale count: 0 and 7 give 7, but 3 and 7
 * give 3. The two are not added up.
 */
function followersOf(house: RealHouse): number | undefined {
  return house.rentAttention || house.saleAttention;
}

const styles = StyleSheet.create({
  rowCover: { width: 100, height: 80 },
  cardBadge: { maxWidth: 120, lineHeight: 20, paddingHorizontal: 8, borderBottomRightRadius: 10 },
  cardTitle: { fontSize: 14, lineHeight: 20 },
});
