/*
 * Lists the houses that a service can be ordered for and, at a press, opens the page of that
 * service for the chosen one. The params decide both which houses are loaded and where the press
 * leads. With no house to choose, `NoListedHouse` finds out why from the same params.
 */
import { observer } from 'mobx-react-lite';
import { Loader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { OwnerHouseItem } from '#/ui/house/ownerKit';
import { CColor } from '#/ui/style';
import { loadServiceableHouses } from '../ownHouses';
import { OwnerPage } from '../parts/OwnerPage';
import { NoListedHouse } from './DownHouses';
import { HouseList } from './HouseList';
import { reloadBehindToast } from './reloadBehindToast';

type Params = RouteParams['setMoreService'];

const SERVICE = { certificates: 1, pictures: 2, recommendation: 3 };

/** Asks for which of the owner's houses a service is wanted. */
export default observer(function SetMoreServiceScreen(params: Params) {
  // The loader is lazy, so the reload here makes the first request. Later ones come with the
  // page's return to the front, when a page above may have changed a house.
  const houses = useModel((visit) => {
    const loader = new Loader(visit, () => loadServiceableHouses(params), { lazy: true, ages: 'slowly' });
    reloadBehindToast(visit, loader);
    visit.onFront(loader.reload);
    return loader;
  });
  return (
    <OwnerPage title={params.title} ground={CColor.CommonBackground}>
      <HouseList
        rows={rowsOf(houses.value)}
        renderRow={(house) => <OwnerHouseItem item={house} enterDetail={() => openService(params, house)} />}
        record={houses}
        empty={<NoListedHouse params={params} />}
      />
    </OwnerPage>
  );
});

/**
 * `type` is made a number first, as a route may carry it as text: "3" opens `houseDetailEdit` with
 * `isRecommend` true and `isCustomerEdit` false. A type that is none of the three opens the same
 * page with the two reversed.
 */
function openService({ type, mode = 0, mold }: Params, { houseId: houseGuid }: OwnerHouse) {
  const service = Number(type);
  const isRecommend = service === SERVICE.recommendation;
  if (service === SERVICE.certificates) push('uploadCertificate', { houseGuid, mode });
  else if (service === SERVICE.pictures) push('imageList', { houseGuid, type: mold });
  else push('houseDetailEdit', { houseGuid, isCustomerEdit: !isRecommend, isRecommend });
}
