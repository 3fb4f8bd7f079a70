/*
 * Shows two blocks of other listings on a listing's page: cards from the same estate, and rows of
 * recommended ones. Both observe loaders of the page's model, so they fill in by themselves once
 * the records come; neither starts a request. Prices follow the trade of the page through
 * askingPrice, and a tap opens houseDetail with that same trade, so it is carried on from page to
 * page.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { type RealHouse, SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { companion } from '#/services/herAgents';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { Strip } from '#/ui/detail/Strip';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Cover } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { chosen, joined, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { askingPrice } from '../premisesTexts';
import type { ShopDetailsModel } from './ShopDetails.model';

type PageProps = { page: ShopDetailsModel };
/**
 * The trade is the page's, not the listing's own; it picks the price shown and travels on to the
 * next page.
 */
type ListingProps = { listing: RealHouse; tradeType: number };

export const SameEstate = observer(function SameEstate({ page }: PageProps) {
  const listings = rowsOf(page.sameEstate.value);
  const { agent, tradeType } = page;
  // Without rows the whole block goes, title and contact line included, even if the agent has a
  // telephone number.
  if (listings.length === 0) return null;
  return (
    <Block>
      <BlockTitle title="所在楼盘" />
      <Strip gap={10}>
        {listings.map((listing) => (
          <ListingCard key={listing.guid} listing={listing} tradeType={tradeType} />
        ))}
      </Strip>
      {!!(agent?.fixTel || agent?.mobile || agent?.phone) && (
        <Tap onPress={page.consultationDetails} style={styles.expert}>
          <Text style={styles.expertText}>楼盘专家带你了解更多</Text>
          <Text style={styles.ask}>我要咨询</Text>
        </Tap>
      )}
    </Block>
  );
});

/**
 * For a sale the area stands beside the price; for a rent `aside` is false, so the card names no
 * area at all.
 */
function ListingCard({ listing, tradeType }: ListingProps) {
  return (
    <Tap onPress={() => push('houseDetail', { guid: listing.guid, tradeType, ...companion() })} style={styles.card}>
      <Cover source={listing.coverImage} listSize style={styles.cardCover} />
      <Title text={listing.title} style={styles.cardTitle} />
      <Facts text={joined(' ', chosen(listing.orientation), listing.currentFloor)} />
      <PriceLine aside={tradeType === SALE && withUnit(listing.buildingArea, 'm²')}>
        <Price {...askingPrice(listing, tradeType)} />
      </PriceLine>
    </Tap>
  );
}

/**
 * Rows are keyed by their place, so two records with the same guid do not clash. That suits
 * ListingRow, which keeps no state of its own that could end up with another listing.
 */
export const MoreListings = observer(function MoreListings({ page }: PageProps) {
  return (
    <Block>
      <BlockTitle title="发现更多优质房源" style={styles.moreTitle} />
      <LoadedRows record={page.recommended} none={<EmptyText text="暂无数据" />}>
        {(listings) =>
          listings.map((listing, index) => <ListingRow key={index} listing={listing} tradeType={page.tradeType} />)
        }
      </LoadedRows>
    </Block>
  );
});

function ListingRow({ listing, tradeType }: ListingProps) {
  // Used twice, among the facts and beside the price, and for sale and rent alike, unlike on the
  // cards.
  const area = withUnit(listing.buildingArea, 'm²');
  // Price gets exactly one space before the unit in either trade: ' 元/月' is trimmed and spaced
  // again to the same text, while '万' becomes ' 万'.
  const { amount, unit } = askingPrice(listing, tradeType);
  // A houseGuid on the record wins over its guid when the house is opened; guid serves when
  // houseGuid is missing or empty.
  return (
    <ListRow
      style={styles.row}
      onPress={() => push('houseDetail', { tradeType, guid: listing.houseGuid || listing.guid, ...companion() })}
      cover={<Cover source={listing.coverImage} listSize style={styles.rowCover} />}
    >
      <Title text={listing.title} />
      <Facts text={joined('/', area, chosen(listing.orientation), listing.currentFloor)} />
      <PriceLine aside={area}>
        <Price amount={amount} unit={` ${unit.trim()}`} />
      </PriceLine>
      <ChipLine chips={getTagName(listing.tag)} />
    </ListRow>
  );
}

const styles = StyleSheet.create({
  card: { gap: 2, width: 140 },
  cardCover: { height: 105, marginBottom: 4 },
  cardTitle: { fontSize: 14 },
  expert: {
    ...CFlex.row,
    ...CFlex.sb,
    height: 44,
    marginTop: 14,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: CColor.PalePurple,
  },
  expertText: { fontSize: 14, color: CColor.CommonBlack },
  ask: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonPurple },
  moreTitle: { marginBottom: 4 },
  row: { paddingHorizontal: 0, paddingVertical: 10 },
  rowCover: { width: 108, height: 81 },
});
