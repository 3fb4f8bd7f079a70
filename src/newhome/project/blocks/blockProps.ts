import type { NewEstate } from '#/core/records/newHome';
import type { NewEstateDetailModel } from '../NewEstateDetail.model';

export interface ProjectBlockProps {
  page: NewEstateDetailModel;
  project: NewEstate;
}

/** What the map screens are opened with; nothing for a project without a position. */
export function placeOf({ name, lat, lng }: NewEstate) {
  return lat && lng ? { estateName: name, latitude: lat, longitude: lng } : undefined;
}
