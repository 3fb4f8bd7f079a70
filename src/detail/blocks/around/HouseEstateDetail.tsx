/*
 * Presents the estate of a house: its picture and average price, a band leading to its houses of
 * the same trade, up to ten of those as cards, and its past deals. The trade is worked out once
 * from isRentHouse and handed to the house request, the cards and EstateDeals, so that they agree.
 * Houses are loaded here, deals by EstateDeals itself.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { RENT, SALE } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { showAlert } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { Arrow, Awaited, Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import type { HouseEstateDetailProps } from '#/ui/detail/blockProps';
import { HelpSign } from '#/ui/detail/HelpSign';
import { Strip } from '#/ui/detail/Strip';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { joined, NO_DATA } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Band } from '../Band';
import { CARD_HEIGHT, SameEstateHouseCard } from './cards';
import { EstateDeals } from './EstateDeals';

/**
 * Upper bound of the price span that starts at 0, used for rent and sale alike, so it has to
 * exceed the prices of both.
 */
const ANY_PRICE = 999_999;

/** The estate of the house, with its other houses of the same trade and its recent deals. */
export const HouseEstateDetail = memo(function HouseEstateDetail(props: HouseEstateDetailProps) {
  const { estateInfo: estate, isRentHouse, agent, sendHouseMsg } = props;
  const tradeType = isRentHouse ? RENT : SALE;
  const estateGuid = estate?.guid;
  // about holds estate guid and trade, which tell whose houses the answer contains; reloadOn holds
  // the estate object, which can be a new one with the same guid. The last two arguments ask for
  // page 1 with ten houses.
  const houses = useLoader(
    () => (estateGuid ? RealHouseService.getSameHouseByEstate(estateGuid, tradeType, 0, ANY_PRICE, 1, 10) : undefined),
    { about: [estateGuid, tradeType], reloadOn: [estate] },
  );
  // Stands below the loader because hooks may not be skipped between renders. A missing estate
  // removes the whole block.
  if (!estate) return null;

  // A count of 0 reads -- just as a missing one does.
  const onOffer = (isRentHouse ? estate.rentCount : estate.saleCount) || '--';
  // The page's agent goes along here but not to the estate screen. companion is called on the
  // press, not while drawing, and is spread last, so a key it shares with the others would take
  // its value.
  const openHouses = () =>
    push(isRentHouse ? 'rentEstateHouseList' : 'sellEstateHouseList', {
      estateName: estate.name,
      estateGuid,
      cityCode: estate.cityCode,
      companyGuid: estate.companyGuid,
      agent,
      ...companion(),
    });
  return (
    <Block>
      <BlockTitle
        title="小区详情"
        more="查看小区"
        onPress={() => push('estateDetail', { guid: estateGuid, estateInfo: estate, ...companion() })}
      />
      <View style={styles.parts}>
        <EstateRow estate={estate} />
        <Band
          height={36}
          icon="app_icon_live_hot.png"
          text={`同小区${isRentHouse ? '热租' : '热卖'}房源${onOffer}套，快来看看吧`}
          onPress={openHouses}
        >
          <Arrow />
        </Band>
        <LoadedRows
          record={houses}
          waiting={<Awaited height={CARD_HEIGHT} />}
          none={<EmptyText text={` 暂无${isRentHouse ? '在租房源' : '在售房源'} `} />}
        >
          {(rows) => (
            <Strip>
              {rows.map((house) => (
                <SameEstateHouseCard key={house.guid} item={house} tradeType={tradeType} />
              ))}
            </Strip>
          )}
        </LoadedRows>
      </View>
      <EstateDeals estate={estate} type={tradeType} onAskPrice={sendHouseMsg} />
    </Block>
  );
});

/**
 * Price and help sign share one Tap, so both open the explanation. The colour follows the same
 * average as the amount: a missing or zero one is drawn in grey.
 */
function EstateRow({ estate }: { estate: Estate }) {
  return (
    <View style={styles.estate}>
      <Cover source={estate.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />
      <View style={styles.lines}>
        <Title text={estate.name} />
        <Facts text={joined(' / ', estate.geographicAreaName, estate.roadAreaName)} />
        <Tap hitSlop={12} onPress={explainAveragePrice} style={styles.price}>
          <Price
            amount={estate.averagePrice}
            unit="元/㎡"
            otherwise={NO_DATA}
            color={estate.averagePrice ? CColor.CommonDarkRed : CColor.CommonDarkGray}
          />
          <HelpSign />
        </Tap>
      </View>
    </View>
  );
}

function explainAveragePrice() {
  showAlert('温馨提示', '参考均价是基于过去2年所有成交和有效挂牌房源数据计算而来');
}

/**
 * alignSelf keeps the price's tap area as wide as its content instead of stretching it across the
 * row.
 */
const styles = StyleSheet.create({
  parts: { gap: 12 },
  estate: { ...CFlex.row, gap: 12 },
  cover: { width: 68, height: 68 },
  lines: { flex: 1, justifyContent: 'space-between' },
  price: { ...CFlex.row, ...CFlex.sc, alignSelf: 'flex-start' },
});
