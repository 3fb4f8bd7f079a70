/*
 * Offers other houses under two tabs, nearby or similarly priced, and below them the estates
 * around. The chosen tab picks the load function, and one loader serves both tabs. The estates
 * have a loader of their own that waits for estateInfo, so changing tabs leaves them alone.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import type { RecommedAroundProps } from '#/ui/detail/blockProps';
import { Strip } from '#/ui/detail/Strip';
import { HouseItem } from '#/ui/house/listKit';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { frames } from '#/ui/row/frames';
import { NearbyEstateCard } from './cards';
import { samePriceSpan } from './samePriceSpan';

/**
 * Shared by the three requests, so each asks for at most five rows.
 */
const FIRST_FIVE = { page: 1, itemsPerPage: 5 };

/** Other houses, nearby or of the same price, and the estates around. */
export const RecommedAround = memo(function RecommedAround({
  houseInfo,
  estateInfo,
  isRentHouse,
}: RecommedAroundProps) {
  const tradeType = isRentHouse ? RENT : SALE;
  // The order matters: index 0 goes with loadNearbyHouses below, and the same index picks the name
  // in the empty wording.
  const titles = [isRentHouse ? '附近推荐' : '推荐二手房', '同价位房源'];
  const [tab, chooseTab] = useState(0);
  const loadHouses = tab === 0 ? loadNearbyHouses : loadSamePriceHouses;
  // about ties the rows to their tab: after a change the old rows are not shown under the new
  // title, and an answer for the tab left behind is dropped.
  const houses = useLoader(() => loadHouses(houseInfo, tradeType), {
    about: [tab],
    reloadOn: [houseInfo],
  });
  const loadEstates = () => (estateInfo ? loadEstatesAround(estateInfo, houseInfo.estateGuid) : undefined);
  const estates = rowsOf(useLoader(loadEstates, { reloadOn: [estateInfo] }).value);

  const none = (
    <View style={styles.noHouses}>
      <EmptyText text={`暂无${titles[tab]}`} />
    </View>
  );

  // companion is handed to the rows uncalled, which leaves it to them when to ask for it.
  return (
    <Block style={styles.card}>
      <BlockTitle title="周边推荐" />
      <BlockTabs titles={titles} chosen={tab} onChoose={chooseTab} />
      <View role="tabpanel" style={styles.houses}>
        <LoadedRows record={houses} none={none}>
          {(rows) =>
            rows.map((house) => <HouseItem key={house.guid} item={house} tradeType={tradeType} cameWith={companion} />)
          }
        </LoadedRows>
      </View>
      <BlockTitle title="周边小区" style={styles.estatesTitle} />
      <Strip>
        {estates.map((estate) => (
          <NearbyEstateCard key={estate.guid} item={estate} />
        ))}
      </Strip>
    </Block>
  );
});

/**
 * Passes the house's own guid along with its estate, so the request says which house the others
 * are meant to accompany.
 */
function loadNearbyHouses({ guid = '', estateGuid }: RealHouse, tradeType: number) {
  return RealHouseService.loadSecondHouse({ ...FIRST_FIVE, estateGuid, tradeType, houseGuid: guid });
}

function loadSamePriceHouses(house: RealHouse, tradeType: number) {
  const span = samePriceSpan(house, tradeType);
  // With no span to ask for, no request is made and the tab shows its empty wording.
  if (!span) return undefined;
  const { page, itemsPerPage } = FIRST_FIVE;
  return RealHouseService.getSameHouseByEstate('', tradeType, span.min, span.max, page, itemsPerPage, house.guid);
}

/**
 * The coordinates come from the estate but the guid from the house record. A missing coordinate is
 * sent as 0.
 */
function loadEstatesAround(estate: Estate, estateGuid: string | undefined) {
  const { lng, lat } = estate;
  return RealHouseService.loadNearRecommended(estate, { ...FIRST_FIVE, lng: lng || 0, lat: lat || 0, estateGuid });
}

/**
 * The card's overflow cuts off what the widened rows would draw beyond its edge.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  // The rows bring their own padding.
  houses: { marginHorizontal: -frames.row.paddingHorizontal },
  noHouses: { paddingVertical: 20 },
  estatesTitle: { marginTop: 16 },
});
