import type { EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import { timeClock } from '#/services/dates';
import { dayOf, withUnit } from '#/ui/row/wording';

const UNKNOWN = '未知';

/** The project of a house type. The price of a home is this type's own, for there are cheaper ones and dearer. */
export function projectFacts(
  information: EstateFormInfo,
  houseType: EstateHouseType,
): [label: string, value: string][] {
  const {
    realHouseEstateVo: project,
    realHouseEstateMgtVo: management,
    realHouseEstateSellInfoVo: sales,
  } = information;
  return [
    ['楼盘名称：', project?.name ?? ''],
    ['均价：', withUnit(project?.averagePrice, ' 元/m²')],
    ['总价：', withUnit(houseType.price, ' 万/套')],
    ['开盘：', dayOf(sales?.firstSellTime)],
    ['产权年限：', project?.useLimitDesc ?? ''],
    ['物业公司：', management ? (management.managementCompany ?? '') : UNKNOWN],
    ['开发商：', project ? (project.devCompany ?? '') : UNKNOWN],
  ];
}

/** The last hour has no text. */
export function timeLeft(seconds: number): string {
  const [days, hours] = timeClock(seconds, true);
  if (Number(days) > 0) return `最后 ${days} 天`;
  return Number(hours) > 0 ? `最后 ${hours} 时` : '';
}
