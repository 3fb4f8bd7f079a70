import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { DealContractService } from '#/services/api/DealContractService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { Picture } from '#/ui/Picture';
import { RenderLoading } from '#/ui/page/states/Loading';

interface Props {
  /** By default the chosen city and its company. */
  companyGuid?: string;
  cityCode?: string;
  empty: ReactElement;
}

/** The picture in which a company explains its services. */
export function ServiceGuide({ companyGuid, cityCode, empty }: Props) {
  const { value, isPending } = useLoader(async () =>
    DealContractService.getContractServerPromiseBg({
      companyGuid,
      cityCode: cityCode || (await getChooseCityInfo()).city_code,
    }),
  );
  if (isPending) return <RenderLoading />;
  return value?.icon ? <Picture source={value.icon} fit="fill" label="服务指南图" style={styles.picture} /> : empty;
}

const styles = StyleSheet.create({
  picture: { flex: 1, width: '100%' },
});
