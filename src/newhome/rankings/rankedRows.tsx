/*
 * Draws houses and estates as ranked list rows, and a house as an upright card without a rank. The
 * two ranked rows supply their own fact lines, price and destination, and pass the place on to one
 * shared row, which adds the TOP badge, the metric and the preview look. A tap pushes the detail
 * page, with the fields of `companion()` joined to the route's parameters.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { type RealHouse, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { joined, labelled, withUnit } from '#/ui/row/wording';
import { Tap } from '#/ui/Tap';

/**
 * Compared with an index that starts at 0, so indexes 0 to 2, shown as TOP1 to TOP3, get the red
 * badge and index 3 is the first grey one.
 */
const PODIUM = 3;

interface Place {
  /** From 0. */
  index: number;
  metric?: string;
  /** On the page of all boards, with a lower cover. */
  isPreview?: boolean;
}

/**
 * `companion()` runs at the tap and not while drawing, so its fields are those of that moment.
 */
const openHouse = ({ guid }: RealHouse) => push('houseDetail', { guid, tradeType: SALE, ...companion() });
/**
 * The slashes are part of the units. `after` closes the area: a slash where the estate's name
 * follows on the same line, nothing on the upright card.
 */
const roomsAndArea = ({ room, hall, buildingArea }: RealHouse, after: string) =>
  withUnit(room, '室') + withUnit(hall, '厅/') + withUnit(buildingArea, `m²${after}`);

export function RankedHouse({ house, ...place }: Place & { house: RealHouse }) {
  return (
    <RankedRow {...place} cover={house.coverImage} title={house.title} onPress={() => openHouse(house)}>
      <Facts text={roomsAndArea(house, '/') + (house.estateName ?? '')} />
      <HousePrice house={house} />
    </RankedRow>
  );
}

export function RankedEstate({ estate, ...place }: Place & { estate: Estate }) {
  // The first area that is neither empty nor zero is shown, tried in the order area3, area2,
  // area1.
  const { guid, area1, area2, area3, estateUsage, completeYear, saleCount, rentCount } = estate;
  return (
    <RankedRow
      {...place}
      cover={estate.coverImage}
      title={estate.name}
      onPress={() => push('estateDetail', { guid, ...companion() })}
    >
      <Facts text={joined('/', area3 || area2 || area1, estateUsage, withUnit(completeYear, '年建成'))} />
      <Facts text={joined('/', labelled('在售', saleCount, '套'), labelled('在租', rentCount, '套'))} />
      <Price amount={estate.price} unit="元/平" />
    </RankedRow>
  );
}

export function UprightHouse({ house }: { house: RealHouse }) {
  return (
    <Tap onPress={() => openHouse(house)} style={styles.upright}>
      <Cover source={house.coverImage} listSize style={styles.uprightCover} />
      <Title text={house.title} style={styles.uprightTitle} />
      <Facts text={roomsAndArea(house, '')} />
      <HousePrice house={house} />
    </Tap>
  );
}

function HousePrice({ house }: { house: RealHouse }) {
  return (
    <PriceLine aside={withUnit(house.unitPrice, '元/m²')}>
      <Price amount={house.price} unit="万" />
    </PriceLine>
  );
}

interface RowProps extends Place {
  cover: string | undefined;
  title: string | undefined;
  onPress: () => void;
  children: ReactNode;
}

/**
 * The metric and the title come before the caller's children. A preview row swaps the divided
 * frame for its own padding and the 100 by 130 cover for one of 125 by 90.
 */
function RankedRow({ index, metric, isPreview, cover, title, onPress, children }: RowProps) {
  return (
    <ListRow
      onPress={onPress}
      style={[styles.row, isPreview ? styles.previewRow : frames.divided]}
      cover={
        <Cover source={cover} listSize style={isPreview ? styles.previewCover : styles.cover}>
          <CoverBadge text={`TOP${index + 1}`} color={index < PODIUM ? '#F75842' : '#55555C'} />
        </Cover>
      }
    >
      <Facts text={metric} style={styles.metric} />
      <Title text={title} />
      {children}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center' },
  previewRow: { paddingHorizontal: 12, paddingVertical: 7 },
  cover: { width: 100, height: 130 },
  previewCover: { width: 125, height: 90 },
  metric: { marginBottom: 4, fontSize: 13, fontWeight: 'bold', color: '#9A6423' },
  upright: { width: 130, gap: 2 },
  uprightCover: { height: 90, marginBottom: 4 },
  uprightTitle: { fontSize: 14 },
});
