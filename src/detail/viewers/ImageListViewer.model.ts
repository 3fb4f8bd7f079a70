import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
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
  /** Empty until the pictures are known. */
  groups: PictureGroup[] = [];
  /** The place of the picture on show in `imageList`. */
  index = 0;

  constructor(
    private readonly visit: ScreenVisit,
    { guid = '', type }: RouteParams['imageListViewer'],
  ) {
    makeModel(this);
    void this.load(guid, Number(type));
  }

  /** All pictures, group after group. */
  get imageList(): { url: string; group: PictureGroup }[] {
    return this.groups.flatMap((group) => group.urls.map((url) => ({ url, group })));
  }

  get current(): PictureGroup | undefined {
    return this.imageList[this.index]?.group;
  }

  firstIndexOf(group: PictureGroup): number {
    return this.imageList.findIndex((picture) => picture.group === group);
  }

  turnedTo(index: number): void {
    this.index = index;
  }

  private async load(guid: string, type: number) {
    const answers = Promise.all([to(recordOf(guid, type)), to(ResourceService.getResource(guid))]);
    const [[recordError, record] = [], [picturesError, pictures] = []] =
      (await this.visit.latest('all', answers)) ?? [];
    if (recordError || picturesError) log.warn('Not all pictures were loaded', recordError ?? picturesError);

    const groups = groupPictures(
      rowsOf(pictures?.data),
      ({ catalogDesc, description }) => (type === PROJECT ? catalogDesc : description) || '其他',
    );
    const cover = { name: '封面图', urls: [record?.data?.coverImage || Constants.DEFAULT_HOUSE] };
    runInAction(() => (this.groups = groups.length > 0 ? groups : [cover]));
  }
}

function recordOf(guid: string, type: number): Promise<{ data?: { coverImage?: string } }> {
  if (type === PROJECT) return NewEstateService.getNewEstateDetail({ estateGuid: guid, propertyType: HOMES });
  if (type === ESTATE) return EstateService.getEstateById(guid);
  if (type === HOUSE_TYPE) return NewEstateService.getHouseTypeDetail({ guid, propertyType: HOMES });
  return RealHouseService.getRealHouseById(guid);
}
