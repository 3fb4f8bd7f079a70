/*
 * Loads one page of rentals similar to the house on show and sets them out as a strip of cards,
 * each opening the detail page of its own house. The block takes no space while the list is
 * loading or when it comes back empty.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { Block, BlockTitle } from '#/ui/detail/Block';
import type { RecommendHouseCotenancyProps } from '#/ui/detail/blockProps';
import { WHOLE_RENTAL } from '#/ui/detail/media/priceHeader';
import { Strip } from '#/ui/detail/Strip';
import { MANAGED_RENTAL, unitOfPayMode } from '#/ui/house/houseTexts';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** Managed rentals with as many rooms, beside a house that is not let whole. */
export const RecommendHouseCotenancy = memo(function RecommendHouseCotenancy({ data }: RecommendHouseCotenancyProps) {
  // The guid says which house the rows are about, and a new data object asks for them again.
  const houses = rowsOf(useLoader(() => loadManagedRentals(data), { about: [data.guid], reloadOn: [data] }).value);
  // Comes after the loader because a hook may not be skipped on some renders. A house with no rent
  // type code still passes this check and gets the strip.
  if (data.rentTypeCode === WHOLE_RENTAL || houses.length === 0) return null;
  return (
    <Block>
      <BlockTitle title="附近好房推荐" />
      <Strip>
        {houses.map(({ guid, coverImage, title, trueRentPrice, miniRentPayModeType }) => (
          <Tap
            key={guid}
            onPress={() => push('houseDetail', { tradeType: RENT, guid, ...companion() })}
            style={styles.card}
          >
            <Cover source={coverImage} style={styles.cover}>
              <CoverBadge text="同居室好房" color={CColor.CommonPurple} />
            </Cover>
            <Title text={title} lines={2} style={styles.title} />
            <Price
              amount={trueRentPrice || '--'}
              unit={unitOfPayMode(miniRentPayModeType)}
              color={CColor.CommonDarkRed}
            />
          </Tap>
        ))}
      </Strip>
    </Block>
  );
});

/**
 * Asks for ten rows at most. The room count goes out as a list of one, so a house with 2 rooms
 * sends [2] and one without a count sends [0]. The guid of the current house goes along with the
 * query.
 */
function loadManagedRentals({ guid, room, cityCode }: RealHouse) {
  if (!guid) return undefined;
  return RealHouseService.listRealHouseV2({
    page: 1,
    itemsPerPage: 10,
    tradeType: RENT,
    tags: [MANAGED_RENTAL],
    room: [room || 0],
    houseGuid: guid,
    cityCode,
  });
}

/**
 * The title takes up any spare height in a card, which pushes the price to its foot whether the
 * title runs to one line or two.
 */
const styles = StyleSheet.create({
  card: { width: 136, gap: 4 },
  cover: { height: 136, marginBottom: 2 },
  title: { flexGrow: 1 },
});
