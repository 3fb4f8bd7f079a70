/*
 * Turns regions and estates into the markers of the map. Each function returns a list of one
 * marker or none, so results can be joined without sorting out the places that have no position.
 * Regions go through placeOnMap first, while an estate brings a finished position in its `at`.
 */
import type { RegionCount } from '#/core/records/estate';
import type { RegionNode } from '#/core/records/filters';
import type { MapMarker } from '#/ui/map/mapContent';
import { placeOnMap } from '#/ui/map/serverPosition';
import { withUnit } from '#/ui/row/wording';
import { CColor } from '#/ui/style';
import type { MapEstate, MapTab } from './tabs';

// Whatever has no position has no marker. A marker's id is the code of its region, or the guid of its estate.

export function cityBubble(city: RegionNode): MapMarker[] {
  return bubble(city, { size: 90, fontSize: 16 });
}

export function districtBubble(district: RegionNode, tab: MapTab, counts: RegionCount[] = []): MapMarker[] {
  // Both sides become text, so a code 12 in the counts matches '12' in the district. A district
  // without a count, or with a negative one, counts as 0 and keeps its bubble.
  const count = counts.find(({ value }) => String(value) === String(district.value))?.[tab.countField] ?? 0;
  return bubble(district, { size: 60, detail: withUnit(Math.max(count, 0), tab.countUnit) });
}

export function estateLabel(estate: MapEstate, tab: MapTab, chosenGuid?: string): MapMarker[] {
  const { guid, at, name = '' } = estate;
  if (!guid || !at) return [];
  const label: MapMarker = { id: guid, at, look: 'pill', text: `${name}    ${tab.summary(estate)}` };
  // The guid is known to be non-empty here, so a missing chosenGuid highlights nothing.
  return [guid === chosenGuid ? { ...label, color: CColor.CommonOrgin, order: 1 } : label];
}

function bubble({ name, value, latitude, longitude }: RegionNode, looks: Partial<MapMarker>): MapMarker[] {
  const at = placeOnMap(latitude, longitude);
  return at ? [{ id: String(value), at, look: 'bubble', text: name, ...looks }] : [];
}
