import { nimStore } from '#/core/nimStore';
import * as read from '#/core/readers';
import type { Located } from '#/core/records/city';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { ProjectListPresets } from '#/core/routes';
import { worksFor } from '#/services/herAgents';
import type { Presets } from '#/ui/filter/presets';

/** On sale, and not yet on sale. */
export const NOT_SOLD_OUT = [1, 2] as const;

/** What a banner or a card says about the list that it opens. */
export const readListOptions = read.record({
  title: read.text,
  tag: read.text,
  activityType: read.amount,
  activityEstate: read.flag,
  type: read.number,
});

/** The field that a shortcut presets, and the wide-open bounds that go with it. */
export function presetOf(
  { labelKey, labelName, labelValue }: ProjectListPresets,
  bound: number,
): { preset: Presets; bounds: HouseSearchQuery } {
  if (!labelKey || !labelName || !labelValue) return { preset: {}, bounds: {} };
  const bounds = { minPrice: 0, maxPrice: bound, minArea: 0, maxArea: bound };
  return { preset: { [labelName]: { [labelKey]: labelValue } }, bounds };
}

/** Projects are requested in the name of the customer's agent, if he is one of their company. */
export function agentScope(project: Located) {
  const agent = nimStore.recommendAgentInfo;
  const own = agent && worksFor(agent, project) ? agent : undefined;
  return { companyGuid: own?.companyGuid ?? '', agentGuid: own?.guid ?? '' };
}
