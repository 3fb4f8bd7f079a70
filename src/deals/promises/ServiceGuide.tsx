import type { ReactElement } from 'react';
import { useLoader } from '#/core/loader';
import { DealContractService } from '#/services/api/DealContractService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { PagePicture } from '#/ui/PagePicture';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';

interface Props {
  /** By default the chosen city and its company. */
  companyGuid?: string;
  cityCode?: string;
  empty: ReactElement;
}

/** The picture in which a company explains its services. */
export function ServiceGuide({ companyGuid, cityCode, empty }: Props) {
  const guide = useLoader(async () =>
    DealContractService.getContractServerPromiseBg({
      companyGuid,
      cityCode: cityCode || (await getChooseCityInfo()).city_code,
    }),
  );
  return (
    <WhenLoaded record={guide} none={empty}>
      {({ icon }) => (icon ? <PagePicture source={icon} label="服务指南图" /> : empty)}
    </WhenLoaded>
  );
}
