import type { Located } from '#/core/records/city';
import type { RiskVideo } from '#/core/records/deal';
import { DealContractService } from '#/services/api/DealContractService';
import { placeOf } from '#/services/place';

/** The film about the risks of a deal, from the company of its city. */
export async function loadRiskVideo(deal: Located | Promise<Located>): Promise<{ data?: RiskVideo }> {
  const { cityCode, companyGuid } = await placeOf(await deal);
  return DealContractService.getRiskVideo({ cityCode, companyGuid });
}
