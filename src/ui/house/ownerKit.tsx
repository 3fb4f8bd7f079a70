/*
 * Draws the rows for houses that concern a customer: one to choose from an agent's proposals, one
 * for a home of their own. The owned card builds its row once and then lets `type` decide what
 * goes around it: nothing, a button for promotion, or the frame for a home off the shelf. That
 * frame loads the reason for the removal, which sets both the wording of its head and whether the
 * home can be activated. The whole card props travel along, because the owner actions take the
 * card and not just the house.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import { RENT, SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import type { Accompanied } from '#/core/routes';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { OwnerService } from '#/services/api/OwnerService';
import { Icon } from '../Icon';
import { Picture } from '../Picture';
import type { Choosable } from '../row/ChoiceMark';
import { ChoiceRow } from '../row/ChoiceRow';
import { Cover } from '../row/Cover';
import { ListRow } from '../row/frames';
import { ChipLine, Facts, Title } from '../row/lines';
import { Price, PriceLine } from '../row/Price';
import { getTagName } from '../row/tags';
import { withUnit } from '../row/wording';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { AllPrices, BadgedTitle } from './houseLines';
import { helperCount, houseTags, ownerFacts, type ProposedHouse, proposedFacts } from './houseTexts';
import { type OwnerCard, offerPromotions, showDownReason } from './ownerActions';

/**
 * Shared props for an item row. Without `handleClick` the row gets no `onChoose` at all, while
 * opening the detail page still works.
 */
interface HouseItemProps<House> {
  item: House;
  handleClick?: (item: House) => void;
  /** Who proposes it. */
  cameWith: () => Required<Accompanied>;
}

/** A house that an agent proposes for a viewing. */
export function ProposedHouseItem<House extends Choosable<ProposedHouse>>(props: HouseItemProps<House>) {
  // `cameWith` is called inside the press handler, so the agent's details are gathered when the
  // page opens and not on each draw. They are spread last and would win over `tradeType` or `guid`
  // if they had such keys.
  const { item, handleClick, cameWith } = props;
  return (
    <ChoiceRow
      item={item}
      name={item.title}
      onOpen={() => push('houseDetail', { tradeType: item.tradeType, guid: item.guid, ...cameWith() })}
      onChoose={handleClick && (() => handleClick(item))}
      cover={<Cover source={item.coverImage || item.cover} style={styles.cover} />}
    >
      <Title text={item.title} />
      <Facts text={proposedFacts(item)} lines={2} />
      <Facts text={item.adrress} />
      <ChipLine chips={getTagName(houseTags(item))} />
      <AllPrices house={item} />
    </ChoiceRow>
  );
}

/**
 * These two match the `type` prop below. A card with some other value, including the default 0,
 * shows the bare row.
 */
const PROMOTE = 1;
const OFF_SHELF = 2;

/** The servers' word for a home that has been sold or let, which they do not put on offer again. */
const DEALT = '房源已成交';

interface OwnerHouseItemProps extends OwnerCard {
  showCount?: boolean;
  /**
   * Left out, a press on the row does nothing.
   */
  enterDetail?: (item: OwnerHouse) => void;
  /** 0 plain, 1 with the button that promotes the house, 2 off the shelf. */
  type?: number;
  style?: StyleProp<ViewStyle>;
  coverStyle?: StyleProp<ViewStyle>;
}

/** A house that the customer owns. */
export function OwnerHouseItem(card: OwnerHouseItemProps) {
  // `card` is kept whole beside the parts taken from it, since `offerPromotions` and `OffShelf`
  // receive it as it came.
  const { item, showCount = true, enterDetail, type = 0, style, coverStyle } = card;
  // Only an exact RENT counts as renting. A home for both sale and rent is therefore laid out as a
  // sale here, and `RentBesideSale` adds its rent below.
  const isRent = item.tradeType === RENT;
  // Holds the first count that isn't 0 or missing, not a boolean, hence the `!!` where it is used:
  // a bare 0 would otherwise be rendered as text outside a Text, which React Native refuses. With
  // 0 visits, 0 rent followers and 3 sale followers it is 3, so the line appears even for a
  // rental, whose followers are 0.
  const hasCounts = item.visitCount || item.rentAttention || item.saleAttention;
  const followers = isRent ? item.rentAttention : item.saleAttention;
  // Built before the frame is chosen, so a home off the shelf shows the same row as one on offer.
  const row = (
    <ListRow
      style={styles.body}
      onPress={() => enterDetail?.(item)}
      cover={<Cover source={item.coverImage} style={[styles.cover, coverStyle]} />}
    >
      <BadgedTitle text={item.title} mustSee={!!item.unitedSell} />
      <Facts text={ownerFacts(item)} />
      {showCount && !!hasCounts && (
        <View style={styles.counts}>
          <Facts text={`浏览量: ${helperCount(item.visitCount)}`} style={styles.grey} />
          <Facts text={`关注量: ${helperCount(followers)}`} style={styles.grey} />
        </View>
      )}
      <Facts text={`房源编号: ${item.houseNo ?? ''}`} style={styles.grey} />
      {isRent ? (
        <Price amount={item.rentPrice} unit="元/月" />
      ) : (
        <PriceLine aside={withUnit(item.unitPrice, '元/m²')}>
          <Price amount={item.price} unit="万" />
        </PriceLine>
      )}
      <RentBesideSale house={item} />
    </ListRow>
  );
  return (
    <View style={[styles.card, style]}>
      {type === OFF_SHELF ? <OffShelf card={card}>{row}</OffShelf> : row}
      {type === PROMOTE && <CardButton text="去推广" onPress={() => offerPromotions(card)} />}
    </View>
  );
}

/** For a home that its owner would sell or let. */
export function RentBesideSale({ house: { tradeType, rentPrice } }: { house: OwnerHouse }) {
  // A home with one trade type already has its price in the row, so another line would repeat it.
  // What remains are homes with a different trade type, where the row shows the sale price and
  // this adds the rent.
  if (tradeType === SALE || tradeType === RENT) return null;
  return <Price prefix="租价 " amount={rentPrice} unit="元/月" size={14} />;
}

/**
 * A component of its own so that the loader hook runs only for cards off the shelf; a hook can't
 * be called conditionally inside `OwnerHouseItem`.
 */
function OffShelf({ card, children }: { card: OwnerCard; children: ReactNode }) {
  const { guid, houseId } = card.item;
  // While there is no reason, the head falls back to 已下架 and the activation button shows, because
  // undefined differs from DEALT. An `agentGuid` takes precedence in the head: with it and a
  // reason of DEALT the head reads 核销下架, yet the button stays away.
  const { value: reason } = useLoader(() => OwnerService.getDownReason(guid), { about: [guid], reloadOn: [card.item] });
  const activate = () => push('houseDetailEdit', { isActivation: false, houseGuid: houseId });
  return (
    <>
      <View style={styles.head}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_unactivity.png`} style={styles.mark} />
        <Text numberOfLines={1} style={styles.state}>
          {reason?.agentGuid ? '核销下架' : reason?.postponementReason || '已下架'}
        </Text>
        <Tap onPress={() => showDownReason(card)} style={styles.reason}>
          <Facts text="下架原因" style={styles.grey} />
          <Icon name="right" size={12} color={CColor.CommonDarkGray} />
        </Tap>
      </View>
      {children}
      {reason?.postponementReason !== DEALT && <CardButton text="激活房源" onPress={activate} />}
    </>
  );
}

/**
 * The slop of 6 above and below brings the 32 high button to a touch height of 44.
 */
function CardButton({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Tap hitSlop={6} onPress={onPress} style={styles.button}>
      <Text style={styles.buttonText}>{text}</Text>
    </Tap>
  );
}

/**
 * `overflow: 'hidden'` on the card keeps the line under the head within the rounded corners. The
 * head has no height of its own and takes it from `reason`, which is 44 high.
 */
const styles = StyleSheet.create({
  cover: { width: 110, height: 85 },
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: CColor.CommonWhite,
  },
  body: { paddingHorizontal: 12 },
  counts: { ...CFlex.row, gap: 12 },
  grey: { color: CColor.CommonDarkGray },
  head: {
    ...CFlex.row,
    ...CFlex.sc,
    paddingLeft: 12,
    borderBottomWidth: 1,
    borderBottomColor: CColor.CommonBackground,
  },
  mark: { width: 16, height: 16, marginRight: 6 },
  state: { flex: 1, fontSize: 14, fontWeight: '500', color: CColor.CommonBlack },
  reason: { ...CFlex.row, ...CFlex.sc, height: 44, paddingHorizontal: 12, gap: 2 },
  button: {
    ...CFlex.cc,
    alignSelf: 'flex-end',
    height: 32,
    marginTop: -4,
    marginRight: 12,
    marginBottom: 12,
    paddingHorizontal: 18,
    borderRadius: 16,
    backgroundColor: CColor.CommonPurple,
  },
  buttonText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonWhite },
});
