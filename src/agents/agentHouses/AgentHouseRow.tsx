/*
 * Draws one house of an agent's list as cover, title, facts, tags and price. It keeps no state and
 * leaves the press to its caller.
 */
import { StyleSheet } from 'react-native';
import { type RealHouse, SALE } from '#/core/records/house';
import { houseTags, roomsAndHalls } from '#/ui/house/houseTexts';
import { Cover } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { joined, labelled, withUnit } from '#/ui/row/wording';

interface Props {
  house: RealHouse;
  /** The list's trade, which chooses the price. */
  tradeType: number;
  /**
   * Takes effect for sales alone; the rent branch ignores it.
   */
  showsUnitPrice?: boolean;
  onPress: () => unknown;
}

/**
 * The price follows the list's trade and not house.tradeType, so all rows of a list agree.
 * Anything but SALE is shown as monthly rent, where a missing or zero amount becomes '--'.
 */
export function AgentHouseRow({ house, tradeType, showsUnitPrice, onPress }: Props) {
  // The two floor texts are added into one string, so joined treats them as a single part and puts
  // no slash between them.
  const floors = withUnit(house.currentFloor, '楼层') + labelled('(共', house.totalFloor, '层)');
  return (
    <ListRow onPress={onPress} style={frames.divided} cover={<Cover source={house.coverImage} style={styles.cover} />}>
      <Title text={joined(' ', house.title, roomsAndHalls(house))} lines={2} />
      <Facts text={joined('/', withUnit(house.buildingArea, 'm²'), house.orientation, floors)} />
      <ChipLine chips={getTagName(houseTags(house))} />
      {tradeType === SALE ? (
        <PriceLine aside={showsUnitPrice && withUnit(house.unitPrice, '元/平')}>
          <Price amount={house.price} unit="万" />
        </PriceLine>
      ) : (
        <Price prefix="租价" amount={house.rentPrice || '--'} unit="元/月" />
      )}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  cover: { width: 110, height: 85 },
});
