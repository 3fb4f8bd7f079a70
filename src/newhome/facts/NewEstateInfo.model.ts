import { Loader } from '#/core/loader';
import type { EstateFormInfo } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { EstateConsult } from '../EstateConsult';
import { RESIDENTIAL } from '../houseTypes/HouseTypeTabs';

export class NewEstateInfoModel {
  readonly information: Loader<EstateFormInfo>;
  readonly consult: EstateConsult;

  constructor(visit: ScreenVisit, { estateGuid = '', cityCode = '', estateInfo }: RouteParams['newEstateInfo']) {
    const request = () => NewEstateService.getEstateFormInfo({ estateGuid, propertyType: RESIDENTIAL });
    this.consult = new EstateConsult(visit, { estateGuid, cityCode, project: () => estateInfo });
    this.information = new Loader(visit, () => withLoading('加载中...', request, { visit }), {
      required: true,
      onValue: ({ realHouseEstateVo }) => realHouseEstateVo && this.consult.agents.reload(),
    });
  }
}
