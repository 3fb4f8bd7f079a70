/*
 * Draws one house of a list as a pressable row, with its texts taken from `houseTexts` and its
 * price, followers and deposit offer from `houseLines`. `tradeType` picks the price and the
 * follower count and is passed on to the detail screen. A press opens that screen first and then
 * calls `click`.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { ListedHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { companion } from '#/services/herAgents';
import { Cover, CoverBadge, GoneBadge } from '../row/Cover';
import { ListRow } from '../row/frames';
import { ChipLine, Facts, Title } from '../row/lines';
import { getTagName } from '../row/tags';
import { DepositOffer, Followers, TradePrice } from './houseLines';
import { houseTags, listCardBadge, listCardFacts } from './houseTexts';

interface HouseListCardProps {
  item: ListedHouse;
  tradeType?: number;
  /** Told after the house has been opened. */
  click?: () => void;
}

/** The standard row of the house lists. */
export const HouseListCard = memo(function HouseListCard(props: HouseListCardProps) {
  const { item, tradeType, click } = props;
  // Without a known trade type this is undefined or false, and `Followers` draws nothing.
  // `TradePrice` differs: it shows the rent for whatever is not a sale.
  const followers = tradeType === SALE ? item.saleAttention : tradeType === RENT && item.rentAttention;

  function open() {
    // `companion()` is asked at the press, not at drawing, and is spread last, so its fields win
    // over others of the same name.
    push('houseDetail', { tradeType, guid: item.guid, houseNo: item.houseNo, ...companion() });
    click?.();
  }

  return (
    <ListRow
      style={styles.row}
      onPress={open}
      cover={
        <Cover source={item.houseImageUrl || item.coverImage} listSize style={styles.cover}>
          {item.status ? <GoneBadge text="已下架" /> : <CoverBadge text={listCardBadge(item)} />}
        </Cover>
      }
    >
      <Title text={item.title} />
      <Facts text={listCardFacts(item)} />
      <ChipLine chips={getTagName(houseTags(item))} />
      <TradePrice house={item} tradeType={tradeType} color="#FF0000" />
      <Followers count={followers} underLine />
      <DepositOffer house={item} />
    </ListRow>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: 10, paddingVertical: 20, borderBottomWidth: 1, borderBottomColor: '#f7f7f7' },
  cover: { width: 120, height: 100 },
});
