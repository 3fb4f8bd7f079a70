import { push } from '#/core/navigation';
import type { DeveloperAccount } from '#/core/records/newHome';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { afterLogin } from '#/services/loginGuard';

const ACTIVE = 3;
const KEPT_OUT = [1, 2, 4];

/** Leads a developer to their projects, to the state of their application, or to the registration. */
export function enterPortal(visit: ScreenVisit, cityCode: string | undefined) {
  return afterLogin(() => enter(visit, cityCode));
}

async function enter(visit: ScreenVisit, cityCode: string | undefined): Promise<void> {
  const account = await loadDeveloperAccount(visit);
  if (!account || !visit.isFront) return;
  const statusCode = Number(account.statusCode);
  if (statusCode === ACTIVE) push('sellEstateList', { cityCode });
  else if (KEPT_OUT.includes(statusCode)) push('messagePage', { data: account });
  else push('registerDev');
}

/** Nothing when the request was overtaken, or refused, of which the customer is told. */
export async function loadDeveloperAccount(visit: ScreenVisit): Promise<DeveloperAccount | undefined> {
  const request = withLoading('加载中···', NewEstateService.verifyDevAccount(), { visit });
  const [error, reply] = (await visit.latest('developerAccount', to(request))) ?? [];
  if (error) showInfo(error.msg);
  return reply && (reply.data ?? {});
}
