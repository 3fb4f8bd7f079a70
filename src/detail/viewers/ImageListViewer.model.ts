/*
 * Gathers the pictures of a house, estate, project or house type into named groups and remembers
 * which picture is on show. The groups are flattened into one list, so a single index tells both
 * the picture and its group. When there are no pictures, the cover from the record makes up the
 * one group.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Located } from '#/core/records/city';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { EstateService } from '#/services/api/EstateService';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { groupPictures, type PictureGroup } from './pictureGroups';

/** What the pictures are of, by the page's `type`. Any other type is a house. */
const [PROJECT, ESTATE, HOUSE_TYPE] = [1, 2, 99];
const HOMES = 2;

export class ImageListViewerModel {
  readonly pictures: Loader<PictureGroup[]>;
  /** The place of the picture on show in `imageList`. */
  index = 0;

  constructor(visit: ScreenVisit, { guid = '', type, ...place }: RouteParams['imageListViewer']) {
    // A missing type becomes NaN, which equals none of the constants and so is treated as a house.
    this.pictures = new Loader(visit, () => load(guid, Number(type), place));
    makeModel(this);
  }

  get groups(): PictureGroup[] {
    return this.pictures.value ?? [];
  }

  /** All pictures, group after group. */
  get imageList(): { url: string; group: PictureGroup }[] {
    return this.groups.flatMap((group) => group.urls.map((url) => ({ url, group })));
  }

  /**
   * Undefined as long as nothing is loaded, which the screen uses to tell that there is nothing to
   * show yet.
   */
  get current(): PictureGroup | undefined {
    return this.imageList[this.index]?.group;
  }

  /**
   * Groups are compared by identity, so the argument has to come from `groups`; a copy gives -1.
   * If the first group has three pictures, the second one starts at 3.
   */
  firstIndexOf(group: PictureGroup): number {
    return this.imageList.findIndex((picture) => picture.group === group);
  }

  turnedTo(index: number): void {
    this.index = index;
  }
}

async function load(guid: string, type: number, place: Located): Promise<{ data: PictureGroup[] }> {
  // Started before the pictures are awaited, so both requests run side by side. `to` hands a
  // failure back as a value, so it does no harm when the pictures suffice and this result is not
  // looked at.
  const record = to(recordOf(guid, type, place));
  const pictures = rowsOf((await ResourceService.getResource(guid)).data);
  const groups = groupPictures(
    pictures,
    ({ catalogDesc, description }) => (type === PROJECT ? catalogDesc : description) || '其他',
  );
  if (groups.length > 0) return { data: groups };
  // The record matters just for the cover, so its failure counts only when there are no pictures.
  // A failed picture request has already thrown above, whatever the record brought.
  const [failure, house] = await record;
  if (failure) throw failure;
  return { data: [{ name: '封面图', urls: [house.data?.coverImage || Constants.DEFAULT_HOUSE] }] };
}

function recordOf(guid: string, type: number, place: Located): Promise<{ data?: { coverImage?: string } }> {
  if (type === PROJECT) return NewEstateService.getNewEstateDetail(place, { estateGuid: guid, propertyType: HOMES });
  if (type === ESTATE) return EstateService.getEstateById(guid);
  if (type === HOUSE_TYPE) return NewEstateService.getHouseTypeDetail(place, { guid, propertyType: HOMES });
  return RealHouseService.getRealHouseById(guid);
}
