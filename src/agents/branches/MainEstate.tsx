/*
 * Sums up one estate of a shop: its name, the number of houses for sale there and a strip with a
 * few of them. Everything about the estate is read from the first house, and the cards from the
 * houses themselves. Pressing the title opens the estate and pressing a card opens the house, both
 * with the fields of companion() added to the route.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { type MainEstateHouse, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { BlockTitle } from '#/ui/detail/Block';
import { Strip } from '#/ui/detail/Strip';
import { roomsAndHalls } from '#/ui/house/houseTexts';
import { Cover } from '#/ui/row/Cover';
import { Facts } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { joined, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/**
 * Limits the cards, not the count: with five houses and a count of 12, three cards stand under
 * "12套".
 */
const HOUSES_SHOWN = 3;

/** An estate in which a shop sells, for the inside of a block. Its first house carries the estate's own fields. */
export function MainEstate({ houses }: { houses: MainEstateHouse[] }) {
  // Undefined for an empty list. The title is then empty and cannot be pressed, the count reads
  // "0套" and the strip has no cards.
  const [first] = houses;
  return (
    <>
      <BlockTitle
        minor
        title={first?.estateName ?? ''}
        onPress={first && (() => push('estateDetail', { guid: first.estateGuid, ...companion() }))}
      />
      <View style={styles.band}>
        <Facts text="本小区在售房源量" />
        <Facts text={`${first?.count ?? 0}套`} style={styles.count} />
      </View>
      <Strip gap={10}>
        {houses.slice(0, HOUSES_SHOWN).map((house) => (
          <HouseCard key={house.guid} house={house} />
        ))}
      </Strip>
    </>
  );
}

function HouseCard({ house }: { house: MainEstateHouse }) {
  // companion() is called at the press and not while drawing, so the route gets what it returns at
  // that moment.
  return (
    <Tap onPress={() => push('houseDetail', { guid: house.guid, tradeType: SALE, ...companion() })} style={styles.card}>
      <Cover source={house.coverImage} listSize style={styles.cover} />
      <Facts text={joined('/', roomsAndHalls(house), withUnit(house.buildingArea, 'm²'), house.orientation)} />
      <Price amount={house.price} unit="万" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  band: {
    ...CFlex.row,
    ...CFlex.sb,
    height: 34,
    marginBottom: 12,
    paddingHorizontal: 10,
    borderRadius: 4,
    backgroundColor: CColor.PaleGray,
  },
  count: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonBlack },
  card: { gap: 3, width: 155 },
  cover: { height: 117, marginBottom: 3 },
});
