/*
 * Draws two kinds of card, one for a house and one for an estate, through a shared inner card that
 * fixes the layout: cover, title, one line of facts, then the price as children. The outer
 * components pick the fields, word the price and choose the detail page that a tap opens.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceAside, PriceLine } from '#/ui/row/Price';
import { labelled, withUnit } from '#/ui/row/wording';
import { Tap } from '#/ui/Tap';

/**
 * Applied as a minimum, so taller text can still stretch a card. The cover takes 110 and its
 * margin 4, which leaves 64 for title, facts, price and gaps.
 */
export const CARD_HEIGHT = 178;

/**
 * The trade type picks the price wording and also travels on to the detail page. A numeric 0
 * counts as missing here: room 2 with hall 0 reads "2室--厅".
 */
export function SameEstateHouseCard({ item, tradeType }: { item: RealHouse; tradeType: number }) {
  const { guid, room, hall, buildingArea } = item;
  return (
    <Card
      cover={item.coverImage}
      title={item.title}
      facts={`${room || '--'}室${hall || '--'}厅 ${labelled('/', buildingArea, '㎡')}`}
      onPress={() => push('houseDetail', { guid, tradeType, ...companion() })}
    >
      {tradeType === RENT ? (
        <Price prefix="租价" amount={item.rentPrice} unit="元/月" />
      ) : (
        <PriceLine aside={withUnit(item.unitPrice, '元/平')}>
          <Price amount={item.price} unit="万" />
        </PriceLine>
      )}
    </Card>
  );
}

export function NearbyEstateCard({ item }: { item: Estate }) {
  return (
    <Card
      cover={item.coverImage}
      title={item.name}
      facts={item.address}
      onPress={() => push('estateDetail', { guid: item.guid, ...companion() })}
    >
      <PriceLine>
        <PriceAside text={withUnit(item.completeYear, '年')} />
        <Price amount={item.price} unit="元/平" />
      </PriceLine>
    </Card>
  );
}

interface CardProps {
  cover?: string;
  title?: string;
  facts?: string;
  onPress: () => void;
  /** The price. */
  children: ReactNode;
}

function Card({ cover, title, facts, onPress, children }: CardProps) {
  return (
    <Tap onPress={onPress} style={styles.card}>
      <Cover source={cover} style={styles.cover} />
      <Title text={title} style={styles.title} />
      <Facts text={facts} />
      {children}
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { width: 150, minHeight: CARD_HEIGHT, gap: 2 },
  cover: { height: 110, marginBottom: 4 },
  title: { fontSize: 14 },
});
