/*
 * Lists the shops around an estate, page by page. The centre is the lat and lng of the route, so
 * unlike the list of all shops this one never asks for the customer's position. The other route
 * fields serve twice: as the first argument of the request and as `near` for the rows.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { CommonService } from '#/services/api/CommonService';
import { NearbyShopRow } from '#/ui/agent/NearbyShopRow';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { startPaging } from '../pagingWithToast';

/**
 * Ten kilometres, passed as the last argument of the request; no keyword follows it, as there is
 * no search here.
 */
const RADIUS_METRES = 10_000;

export default observer(function NearShopListScreen({ lat, lng, ...estate }: RouteParams['nearShopList']) {
  const shops = useModel((visit) =>
    startPaging(visit, ({ page, itemsPerPage }) =>
      CommonService.getNeighborhoodDepartment(estate, lat, lng, page, itemsPerPage, RADIUS_METRES),
    ),
  );
  return (
    <RenderRoot>
      <PageHeader title="附近门店" />
      <ListWithBackToTop
        {...shops.listProps}
        renderItem={({ item }) => <NearbyShopRow item={item} near={estate} alwaysCallable style={styles.row} />}
      />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: 15, paddingVertical: 16, borderBottomWidth: 10 },
});
