/*
 * Provides the rows that list blocks on the estate page are built from: a frame for loaded lists,
 * and one row each for a house, a nearby estate and a new home. The three rows share one layout
 * and fill missing figures with '--'. A tap opens the matching detail page, with whatever
 * companion() returns added to the route parameters.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { Constants } from '#/core/settings/Constants';
import { companion } from '#/services/herAgents';
import { BLOCK_PADDING } from '#/ui/detail/Block';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Loading } from '#/ui/page/states/Loading';
import { Cover } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { chosen, withUnit } from '#/ui/row/wording';

/** The rows under a block's tabs, from edge to edge of its card. */
export function Rows<Row>(props: ComponentProps<typeof LoadedRows<Row>>) {
  // The props are spread after waiting, so a caller that passes its own waiting element replaces
  // the Loading default.
  return (
    <View role="tabpanel" style={styles.rows}>
      <LoadedRows waiting={<Loading />} {...props} />
    </View>
  );
}

/**
 * The tradeType decides between a monthly rent and a sale price in 万, and goes on to the detail
 * page so that it opens for the same kind of trade.
 */
export function HouseRow({ house, tradeType }: { house: RealHouse; tradeType: number }) {
  const { guid, room, hall, buildingArea, orientation, estateName } = house;
  // Three rooms, two halls and 89 give "3室2厅/89m²/". A count of 0 is kept by ??, while an area of
  // 0 becomes '--' through ||. The closing slash leads into the orientation and the estate's name.
  const size = `${room ?? '--'}室${hall ?? '--'}厅/${buildingArea || '--'}m²/`;
  return (
    <ListRow
      style={styles.row}
      cover={<Cover source={house.coverImage} listSize style={styles.cover} />}
      onPress={() => push('houseDetail', { guid, tradeType, ...companion() })}
    >
      <Title text={house.title} lines={2} />
      <Facts text={`${size}${withUnit(chosen(orientation), '/')}${estateName ?? ''}`} />
      <ChipLine chips={getTagName(house.tag)} />
      <PriceLine aside={withUnit(house.unitPrice, '元/m²')}>
        {tradeType === RENT ? (
          <Price amount={house.rentPrice || '--'} unit="元/月" />
        ) : (
          <Price amount={house.price || '--'} unit="万" />
        )}
      </PriceLine>
    </ListRow>
  );
}

export function NearbyEstateRow({ estate }: { estate: Estate }) {
  // The first name that is not empty wins, tried from area3 back to area1 and then
  // geographicAreaName.
  const district = estate.area3 || estate.area2 || estate.area1 || estate.geographicAreaName || '--';
  // Sale and rent counts use ??, so an estate with nothing on offer honestly reads 0套, whereas 0
  // households or a year of 0 reads '--'.
  return (
    <ListRow
      style={styles.row}
      cover={<Cover source={estate.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />}
      onPress={() => push('estateDetail', { guid: estate.guid, ...companion() })}
    >
      <Title text={estate.name} />
      <Facts text={`${district}/${estate.roomNum || '--'}户/${estate.completeYear || '--'}年`} />
      <Facts text={`在售${estate.saleCount ?? '--'}套/在租${estate.rentCount ?? '--'}套`} />
      <Price amount={estate.price || '--'} unit="元/平" />
    </ListRow>
  );
}

/**
 * The project's guid travels as estateGuid here, unlike in the other two rows, because
 * newEstateDetail takes its parameters under that name together with the city.
 */
export function NewHomeRow({ project }: { project: NewEstate }) {
  return (
    <ListRow
      style={styles.row}
      cover={<Cover source={project.coverImage} style={styles.cover} />}
      onPress={() => push('newEstateDetail', { estateGuid: project.guid, cityCode: project.cityCode, ...companion() })}
    >
      <Title text={project.name} />
      <Facts text={project.address} />
      <Facts text={`建面${project.minBuildingArea || '--'}-${project.maxBuildingArea || '--'}m²`} />
      <Price amount={project.averagePrice || '--'} unit="元/平" />
    </ListRow>
  );
}

/**
 * The negative margin cancels the padding of the block, and each row puts the same amount back
 * inside itself. Both must use BLOCK_PADDING, or the text of the rows would no longer line up with
 * the rest of the card.
 */
const styles = StyleSheet.create({
  rows: { marginHorizontal: -BLOCK_PADDING },
  row: { paddingHorizontal: BLOCK_PADDING, paddingVertical: 12 },
  cover: { width: 108, height: 84 },
});
