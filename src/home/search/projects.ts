import { nimStore } from '#/core/nimStore';
import type { NewEstate } from '#/core/records/newHome';
import { NewEstateService } from '#/services/api/NewEstateService';
import type { PageRequest } from '#/ui/paging';
import { withUnit } from '#/ui/row/wording';

/** The projects with this name that are on sale, or soon will be, in the company of the customer's agent. */
export function findProjects(name: string, page: PageRequest, cityCode: string | undefined) {
  const agent = nimStore.recommendAgentInfo;
  const seller = { companyGuid: agent?.companyGuid || '', agentGuid: agent?.guid || '' };
  return NewEstateService.getNewEstatePageV2({ name, ...page, sellState: [1, 2], cityCode, ...seller, sort: 0 });
}

export function projectPrice({ averagePrice, totalPrices }: NewEstate): string {
  return withUnit(averagePrice, '元/m²') || withUnit(totalPrices, '万/套');
}
