/*
 * Loads the buildings of an estate and, in a second request, their house types, and matches the
 * two by position. The chosen position picks both the house types and the building named in the
 * heading. Failures of the two loaders are reported as one, and a retry repeats what failed. The
 * agents to consult are asked for at once, independently of both.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { BuildingHouseTypes, BuildingModel, EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import type { Failure } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { joined } from '#/ui/row/wording';
import { EstateConsult } from '../EstateConsult';

export class NewEstateBuildingModel {
  /** A building and its house types belong together by this position only. */
  chosen = 0;
  readonly consult: EstateConsult;
  private readonly models: Loader<BuildingModel[]>;
  private readonly groups: Loader<BuildingHouseTypes[]>;
  private readonly title?: string;

  constructor(
    visit: ScreenVisit,
    { estateGuid = '', cityCode = '', estateInfo, title, appointAgent }: RouteParams['newEstateBuilding'],
  ) {
    this.title = title;
    const askForModels = () => withLoading('加载中...', NewEstateService.getModel({ estateGuid }), { visit });
    this.models = new Loader(visit, askForModels, { ages: 'slowly' });
    this.groups = new Loader(visit, () => NewEstateService.getHouseTypeByEstate({ estateGuid }), { ages: 'slowly' });
    this.consult = new EstateConsult(visit, { estateGuid, cityCode, project: () => estateInfo, appointAgent });
    makeModel(this);
    void this.consult.agents.offered.reload();
  }

  get buildings(): BuildingModel[] {
    return rowsOf(this.models.value);
  }

  /**
   * Empty while the groups are still loading, and also when there are fewer groups than buildings,
   * as the chosen position then finds no entry.
   */
  get houseTypes(): EstateHouseType[] {
    return rowsOf(this.groups.value?.[this.chosen]?.houseTypeInfo);
  }

  /**
   * A failure counts only while its loader has no value at all, so a failed reload doesn't hide
   * what is already shown. If both have failed, that of the buildings is given.
   */
  get failure(): Failure | undefined {
    return [this.models, this.groups].find(({ value, failure }) => failure && value === undefined)?.failure;
  }

  reload(): void {
    // A loader without a failure is left alone, so what it has already brought isn't asked for
    // twice.
    for (const record of [this.models, this.groups]) if (record.failure) void record.reload();
  }

  get heading(): string {
    return joined('-', this.title ? `#${this.title}#-户型` : '楼栋户型', buildingName(this.buildings[this.chosen]));
  }

  choose(place: number): void {
    this.chosen = place;
  }
}

/** Some buildings are named by their bare number. */
export function buildingName({ name }: BuildingModel = {}): string {
  // "12" becomes "12栋", while "A3" stays as it is. A missing name, or no building at all as before
  // loading, gives an empty text.
  return /^\d+$/.test(name ?? '') ? `${name}栋` : (name ?? '');
}
