/*
 * Loads and shows the picture that explains a company's services for a given deal, or the element
 * that the caller passes as empty.
 */
import type { ReactElement } from 'react';
import { useLoader } from '#/core/loader';
import type { DealtHouse } from '#/core/routes';
import { DealContractService } from '#/services/api/DealContractService';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import { PagePicture } from '#/ui/PagePicture';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';

/** By default the chosen city and its company. */
interface Props extends DealtHouse {
  companyGuid?: string;
  empty: ReactElement;
}

/** The picture in which a company explains its services. */
export function ServiceGuide({ empty, ...deal }: Props) {
  // The steps depend on each other: the deal leads to its house, the house to a city and company,
  // and these two to the picture.
  const guide = useLoader(async () => {
    const { cityCode, companyGuid } = await placeOf(await houseOf(deal));
    return DealContractService.getContractServerPromiseBg({ cityCode, companyGuid });
  });
  // A reply without an icon counts as empty, just like no reply.
  return (
    <WhenLoaded record={guide} none={empty}>
      {({ icon }) => (icon ? <PagePicture source={icon} label="服务指南图" /> : empty)}
    </WhenLoaded>
  );
}
