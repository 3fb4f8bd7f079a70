/*
 * Loads an agent's services for this customer and loads them again after a rating.
 */
import { Loader } from '#/core/loader';
import type { AgentServiceComment } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';

/** All that an agent has done for the customer. */
export function loadServices(visit: ScreenVisit, accountGuid: string | undefined): Loader<AgentServiceComment[]> {
  const request = async () => {
    const everything = { accountGuid, page: -1, itemsPerPage: 10 };
    const { data } = await AgentCustomerService.getServiceCommentCustomerPage(everything);
    // Missing data is passed on as it is, so the loader can tell it from an empty list.
    return { data: data && rowsOf(data) };
  };
  const services = new Loader(visit, request, { required: true });
  // The rating form emits this event when it was opened from the full list.
  visit.listen('refreshServiceCustomerEmit', services.reload);
  return services;
}
