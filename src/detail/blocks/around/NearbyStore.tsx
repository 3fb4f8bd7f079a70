/*
 * Lists the two shops asked for around the estate and, for a sale with commitments configured,
 * adds a band that opens the promises. As an observer it redraws when observable data read while
 * rendering changes. The shops wait for the estate, since their request needs its coordinates.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { CommonService } from '#/services/api/CommonService';
import { getServiceCommitmentConfig } from '#/services/text/companyTexts';
import { NearbyShopRow, SHOP_ROW_HEIGHT } from '#/ui/agent/NearbyShopRow';
import { Arrow, Awaited, Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import type { NearbyStoreProps } from '#/ui/detail/blockProps';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { CColor } from '#/ui/style';
import { Band } from '../Band';

/**
 * Both the number requested and the number of row heights kept free while waiting, so the block
 * keeps its height when two shops arrive.
 */
const SHOPS_SHOWN = 2;
const ANY_DISTANCE = 0;

/** The brokerage's shops nearest to the estate, and for a sale the way to its promises. */
export const NearbyStore = observer(function NearbyStore({ estateInfo, isRentHouse }: NearbyStoreProps) {
  const shops = useLoader(() => (estateInfo ? loadShops(estateInfo) : undefined), {
    about: [estateInfo?.guid],
    reloadOn: [estateInfo],
  });
  const { lat, lng, cityCode, companyGuid } = estateInfo ?? {};
  // Without data the comparison is undefined > 0, which is false, so the band stays away just as
  // for an empty list.
  const showsPromises = !isRentHouse && getServiceCommitmentConfig().data?.length > 0;

  // An estate of undefined is still awaited and shows no empty wording; null is taken as an answer
  // and does.
  return (
    <Block>
      <BlockTitle
        title="附近门店"
        more="更多"
        onPress={() => push('nearShopList', { lat, lng, cityCode, companyGuid })}
        style={styles.title}
      />
      <LoadedRows
        record={shops}
        waiting={<Awaited height={SHOPS_SHOWN * SHOP_ROW_HEIGHT} />}
        none={estateInfo !== undefined && <EmptyText text="附近暂无门店" />}
      >
        {(rows) => rows.map((shop) => <NearbyShopRow key={shop.guid} item={shop} near={estateInfo ?? {}} />)}
      </LoadedRows>
      {showsPromises && (
        <View style={styles.promises}>
          <Band
            height={40}
            ground="app_other_service_commitment_bg.png"
            icon="app_icon_service_commitment.png"
            text="服务承诺·全程守护"
            color={CColor.CommonPurple}
            onPress={() => push('promise')}
          >
            <Arrow color={CColor.CommonPurple} />
          </Band>
        </View>
      )}
    </Block>
  );
});

/**
 * The 1 is the page, so this asks for the first two shops.
 */
function loadShops(estate: Estate) {
  return CommonService.getNeighborhoodDepartment(estate, estate.lat, estate.lng, 1, SHOPS_SHOWN, ANY_DISTANCE);
}

const styles = StyleSheet.create({
  title: { marginBottom: 4 },
  promises: { marginTop: 12 },
});
