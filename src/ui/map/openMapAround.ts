import { push } from '#/core/navigation';
import type { CompanyScope } from '#/core/records/city';
import { companion } from '#/services/herAgents';

/** A house's estate or a new-home project, as the API server gives it. */
export interface MappedPlace extends CompanyScope {
  name?: string;
  lat?: number;
  lng?: number;
  cityCode?: string;
}

/** Opens the map of what lies around. `position` is the tab to begin with. */
export function openMapAround({ name, lat, lng, cityCode, companyGuid }: MappedPlace, position?: number): void {
  const place = { estateName: name, latitude: lat, longitude: lng, cityCode, companyGuid };
  push('houseMapAround', { ...place, position, ...companion() });
}
