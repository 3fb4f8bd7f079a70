/*
 * Draws a house as a compact row whose price sits in the cover's badge. `tradeType` chooses
 * between sale price and rent and goes along to the detail screen. A press takes one of two ways,
 * depending on `activityHouse`: a red-envelope house opens with extra parameters, any other opens
 * plainly and is then reported through `click`.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { Cover, CoverBadge } from '../row/Cover';
import { ListRow } from '../row/frames';
import { Facts } from '../row/lines';
import { MUST_SEE } from '../row/tags';
import { withUnit } from '../row/wording';
import { CColor } from '../style';
import { ActivityChips, BadgedTitle, DepositOffer, Followers } from './houseLines';
import { denseRowFacts, denseRowTitle, houseTags } from './houseTexts';
import { redEnvelopeOf } from './redEnvelopeOf';

interface HouseListRowProps {
  item: RealHouse;
  tradeType?: number;
  /** Told after a house has been opened, unless it is a red-envelope house. */
  click?: (house: RealHouse) => void;
}

/** A denser row, with the price laid over the picture. */
export const HouseListRow = memo(function HouseListRow({ item, tradeType, click }: HouseListRowProps) {
  // Whatever is not a sale counts as rent here, a missing `tradeType` included. The followers
  // below are stricter and appear for an explicit `RENT` alone.
  const price = tradeType === SALE ? withUnit(item.price, '万') : withUnit(item.rentPrice, '元/月');

  function open() {
    // Both ways share these parameters, so a field added here reaches the detail screen for either
    // kind of house.
    const house = { tradeType, guid: item.guid, ...companion() };
    if (item.activityHouse) {
      // The fields of `redEnvelopeOf` come last and replace shared ones of the same name. A caller
      // that counts openings through `click` does not hear of this one.
      push('houseDetail', { ...house, ...redEnvelopeOf(item) });
    } else {
      push('houseDetail', house);
      click?.(item);
    }
  }

  return (
    <ListRow
      style={styles.row}
      onPress={open}
      cover={
        <Cover source={item.houseImageUrl || item.coverImage} style={styles.cover}>
          <CoverBadge text={price} color={CColor.CommonBlack} style={styles.price} />
        </Cover>
      }
    >
      <BadgedTitle text={denseRowTitle(item)} mustSee={houseTags(item).includes(MUST_SEE)} style={styles.title} />
      <Facts text={denseRowFacts(item)} style={styles.facts} />
      <ActivityChips house={item} />
      <Followers count={tradeType === RENT && item.rentAttention} underLine />
      <DepositOffer house={item} />
    </ListRow>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: 10, paddingVertical: 20, borderBottomWidth: 1, borderBottomColor: CColor.CommonGray },
  cover: { width: 110, height: 80 },
  price: { fontSize: 16, lineHeight: 23 },
  title: { fontWeight: '500', color: CColor.CommonDarkBlack },
  facts: { fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
});
