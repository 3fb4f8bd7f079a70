import { emit } from '#/core/events';
import type { BackOfficeId, OwnerHouse } from '#/core/records/owner';
import type { OwnHousesParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { OwnerService } from '#/services/api/OwnerService';
import { getChooseCityInfo, isSameCompany } from '#/services/chosenCity';

/** The tab of the houses that are down, as a `tradeType` of `myBusinessList`. */
export const TAKEN_DOWN = 3;

/** Matches no coin task. */
const NO_TASK = 999;

/** Every trade, in one reply. */
const ALL_HOUSES = { tradeType: 0, page: 1, itemPage: -1 };
export const LISTED_HOUSES = { ...ALL_HOUSES, status: 0 };

export interface OwnHouses {
  all: OwnerHouse[];
  /** Without the houses for which the screen's coin task has been paid. */
  unrewarded: OwnerHouse[];
}

/** Rejects when the houses fail; a task list that fails counts as empty. */
export async function loadOwnHouses(params: OwnHousesParams, query = ALL_HOUSES): Promise<OwnHouses> {
  const completed = to(OwnerService.getCompletedTask(params.welfareAllowanceType ?? NO_TASK));
  const cityCode = params.cityCode || (await getChooseCityInfo()).city_code;
  const all = rowsOf((await OwnerService.getCustomerOwnerHouse2({ ...query, cityCode })).data);
  const [, tasks] = await completed;
  const rewarded = rowsOf(tasks?.data).filter(Boolean).map(String);
  return { all, unrewarded: all.filter(({ houseId }) => !rewarded.includes(String(houseId))) };
}

export async function isOnOffer(id: BackOfficeId): Promise<boolean> {
  const { all } = await loadOwnHouses({}, LISTED_HOUSES);
  return all.some(({ houseId }) => String(houseId) === String(id));
}

/** Those that a service is chosen for. */
export async function loadServiceableHouses(params: OwnHousesParams): Promise<{ data: OwnerHouse[] }> {
  const { unrewarded } = await loadOwnHouses(params, LISTED_HOUSES);
  return { data: ofTask(params, unrewarded) };
}

/** Why she has none to choose. */
export function whyNone(
  params: OwnHousesParams,
  { all, unrewarded }: OwnHouses,
): 'rewarded' | 'takenDown' | 'unlisted' {
  const onOffer = ofTask(params, all).filter(({ status }) => !status);
  if (onOffer.length > 0 && !onOffer.some((house) => unrewarded.includes(house))) return 'rewarded';
  return all.some(({ status }) => status) ? 'takenDown' : 'unlisted';
}

/** All of them are hers, whatever city she looks at. But a city's coin task takes only those of its company. */
export function ofTask({ cityCode }: OwnHousesParams, houses: OwnerHouse[]): OwnerHouse[] {
  return cityCode ? houses.filter(isSameCompany) : houses;
}

/** The tab "我的" offers an owner's entries by what she has. Its waiting toast would cover this screen's, so it is told late. */
export function refreshMineTabAfter(visit: ScreenVisit): void {
  visit.onEnd(() => emit('refreshEmit'));
}
