/*
 * Collects the lines that the house rows and cards share: titles with a badge, chips, prices,
 * followers and the deposit offer. The components keep no state and work from the house or values
 * handed to them. Followers and deposit offer decide for themselves whether they appear, so a row
 * can place them without asking first.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { isMainEdition } from '#/core/nimStore';
import type { RealHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import { appPictures } from '../appPictures';
import { Picture } from '../Picture';
import { ChipLine, LetterSign, Note, RedEnvelopeSign, Title } from '../row/lines';
import { Price, PriceAside, PriceLine } from '../row/Price';
import { Chip, getTagName, MUST_SEE } from '../row/tags';
import { withUnit } from '../row/wording';
import { CColor } from '../style';
import { houseTags, unitOfPayMode } from './houseTexts';

/**
 * Pushes the first line of the title aside, since the badge is laid over the text and takes no
 * room itself. The number of spaces depends on the badge's width of 53 and the font size, so these
 * have to change together.
 */
const ROOM_FOR_BADGE = ' '.repeat(15);

/** A title of two lines that flows around the must-see badge. */
export function BadgedTitle(props: { text: string | undefined; mustSee: boolean; style?: StyleProp<TextStyle> }) {
  const { text, mustSee, style } = props;
  return (
    <View>
      <Title text={mustSee ? ROOM_FOR_BADGE + (text ?? '') : text} lines={2} style={[styles.badgedTitle, style]} />
      {mustSee && <Picture source={appPictures['must_see.png']} label={MUST_SEE} style={styles.mustSee} />}
    </View>
  );
}

/** The chips of a house, after the red one of a red-envelope house. */
export function ActivityChips({ house }: { house: RealHouse }) {
  // The chip goes into an array and needs its own key. For other houses a falsy value takes its
  // place, and `ChipLine` receives that too.
  const redChip = house.activityHouse && <Chip key="activity" text="红包房源" style={styles.redChip} />;
  return <ChipLine chips={[redChip, ...getTagName(houseTags(house))]} />;
}

/** Whichever of its three prices a house has, for rows that do not know how it is traded. */
export function AllPrices({ house }: { house: RealHouse }) {
  // The rent is drawn smaller, at 12, beside a sale price, and at 16 when it is the main figure.
  return (
    <PriceLine>
      <Price amount={house.price} unit="万" />
      <PriceAside text={withUnit(house.unitPrice, '元/m²')} />
      <Price amount={house.rentPrice} unit={unitOfPayMode(house.miniRentPayModeType)} size={house.price ? 12 : 16} />
    </PriceLine>
  );
}

export function TradePrice({ house, tradeType, color }: { house: RealHouse; tradeType?: number; color?: string }) {
  // A missing `tradeType` shows the rent, as does any value other than `SALE`.
  return tradeType === SALE ? (
    <PriceLine aside={withUnit(house.unitPrice, '元/平')}>
      <Price amount={house.price} unit="万" color={color} />
    </PriceLine>
  ) : (
    <Price prefix="租价" amount={house.rentPrice} unit="元/月" color={color} />
  );
}

export function Followers({ count, underLine }: { count: number | false | undefined; underLine?: boolean }) {
  // Covers false, undefined, 0 and negative counts, so callers may pass the result of a condition
  // directly.
  if (!count || count < 0) return null;
  const note = <Note sign={<LetterSign letter="荐" color={CColor.CommonOrgin} />} text={`${count}人关注该房源`} />;
  return underLine ? <View style={styles.underLine}>{note}</View> : note;
}

/**
 * Exported so that a row can know beforehand whether `DepositOffer` will draw something. A missing
 * status counts as 0, which means no offer.
 */
export const takesDeposit = ({ depositStatus = 0 }: RealHouse) => isMainEdition() && depositStatus > 0;

export function DepositOffer({ house }: { house: RealHouse }) {
  return takesDeposit(house) ? <Note sign={<RedEnvelopeSign />} text="在线下定立享限时优惠" /> : null;
}

const styles = StyleSheet.create({
  badgedTitle: { fontSize: 16, lineHeight: 22 },
  mustSee: { position: 'absolute', top: 2, width: 53, height: 18 },
  redChip: { backgroundColor: CColor.CommonOrginRed, fontSize: 11, color: CColor.CommonWhite },
  underLine: { marginTop: 1, paddingTop: 4, borderTopWidth: 0.5, borderTopColor: CColor.CommonGray },
});
