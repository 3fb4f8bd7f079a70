import { means } from '#/core/refusals';
import { to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';

type Demand = Parameters<typeof RealHouseService.submitDemandHouseForm>[0];

/**
 * Lists the homes of one form. Servers take a home once: after a lost answer, their refusal of the same form says that the
 * first has arrived.
 */
export function homeLister(): (demand: Demand) => Promise<void> {
  let inDoubt: string | undefined;
  return async (demand) => {
    const text = JSON.stringify(demand);
    const [failure] = await to(RealHouseService.submitDemandHouseForm(demand));
    const hasArrived = inDoubt === text && means(failure, 'homeIsListed');
    inDoubt = failure?.isUnanswered ? text : undefined;
    if (failure && !hasArrived) throw failure;
  };
}
