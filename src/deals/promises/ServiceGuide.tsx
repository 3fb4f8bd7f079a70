import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { DealContractService } from '#/services/api/DealContractService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { Picture } from '#/ui/Picture';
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
      {({ icon }) => (icon ? <Picture source={icon} fit="fill" label="服务指南图" style={styles.picture} /> : empty)}
    </WhenLoaded>
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1, width: '100%' },
});
