/*
 * Loads the facts of one estate, asked for as residential, and prepares the consulting of its
 * agents. The agents on offer are requested only after the facts have come.
 */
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

  constructor(visit: ScreenVisit, params: RouteParams['newEstateInfo']) {
    const { estateGuid = '', cityCode = '', estateInfo, appointAgent } = params;
    const request = () => NewEstateService.getEstateFormInfo({ estateGuid, propertyType: RESIDENTIAL });
    // Made before the loader, whose onValue reaches into it.
    this.consult = new EstateConsult(visit, { estateGuid, cityCode, project: () => estateInfo, appointAgent });
    this.information = new Loader(visit, () => withLoading('加载中...', request, { visit }), {
      required: true,
      ages: 'slowly',
      // A reply without realHouseEstateVo asks for no agents; a later one that has it will.
      onValue: ({ realHouseEstateVo }) => realHouseEstateVo && this.consult.agents.offered.reload(),
    });
  }
}
