import type { Input } from '../api/input';
import type { City, Point } from '../seed/geography';
import type { Region } from '../seed/places';

/** The city, its districts and their business areas, as the filter bar and the map take them. */
export function regionTree(city: City) {
  const districts = city.districts.map((district) => ({ ...node(district), children: district.areas.map(node) }));
  return [{ ...node(city), children: districts }];
}

/** `region` and `area2` name a node of any level, `area3` any number of business areas. */
export function inRegionAsked(input: Input): (record: Region) => boolean {
  const wishes = ['region', 'area2', 'area3'].map((name) => input.texts(name)).filter((codes) => codes.length > 0);
  return ({ regionCodes }) => wishes.every((codes) => codes.some((code) => regionCodes.includes(code)));
}

function node({ name, code, centre }: { name: string; code: string; centre: Point }) {
  return { name, value: code, longitude: centre[0], latitude: centre[1] };
}
