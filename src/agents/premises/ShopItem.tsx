/*
 * Draws one shop or office as a list row that opens its details. The text lines come from the
 * record through shared wording helpers, and the same `tradeType` that selects the price travels
 * on to the details page. The row keeps no state.
 */
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Note, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { withUnit } from '#/ui/row/wording';
import { askingPrice, detailLine } from './premisesTexts';

/** A shop or an office in a list, whose `tradeType` chooses the price. */
export function ShopItem({ item, tradeType }: { item: RealHouse; tradeType: number | undefined }) {
  const { guid, activityHouse, activityHouseGuid } = item;
  const pin = <Picture source={`${IMAGE_ICON_URL}/app_icon_location_gray.png`} style={styles.pin} />;
  // `companion()` is called on the press, not while drawing, so it reflects the moment of opening.
  // Spread last, it wins over fields of the same name. The address line is left out when there is
  // no address.
  return (
    <ListRow
      style={styles.row}
      onPress={() => push('shopDetails', { guid, activityHouse, activityHouseGuid, tradeType, ...companion() })}
      cover={<Cover source={item.coverImage} listSize style={styles.cover} />}
    >
      <Title text={item.title} />
      <Facts text={detailLine(item)} />
      {!!item.address && <Note sign={pin} text={item.address} />}
      <ChipLine chips={getTagName(item.tag, Infinity)} />
      <PriceLine aside={withUnit(item.buildingArea, 'm²')}>
        <Price {...askingPrice(item, tradeType)} />
      </PriceLine>
    </ListRow>
  );
}

/**
 * The cover's 108 by 81 is a 4:3 frame.
 */
const styles = StyleSheet.create({
  row: { ...frames.divided, gap: 15 },
  cover: { width: 108, height: 81, borderRadius: 3 },
  pin: { width: 12, height: 12 },
});
