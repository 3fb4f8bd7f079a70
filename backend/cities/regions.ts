import type { Input } from '../api/input';
import type { City, Point } from '../seed/geography';
import type { Region } from '../seed/places';

/** The city, its districts and their business areas, as the filter bar and the map take them. */
export function regionTree(city: City) {
  const districts = city.districts.map((district) => ({ ...node(district), children: district.areas.map(node) }));
  return [{ ...node(city), children: districts }];
}

/** `region` and `area2` name the city or a district, `area3` any number of business areas. */
export function inRegionAsked(input: Input): (record: Region) => boolean {
  const isAsked = (codes: string[], asked: string[]) =>
    asked.length === 0 || codes.some((code) => asked.includes(code));
  const [region, area2, area3] = [input.texts('region'), input.texts('area2'), input.texts('area3')];
  return ({ regionCodes: [city, district, area] }) =>
    isAsked([city, district], region) && isAsked([city, district], area2) && isAsked([area], area3);
}

function node({ name, code, centre }: { name: string; code: string; centre: Point }) {
  return { name, value: code, longitude: centre[0], latitude: centre[1] };
}
