import { log } from '#/core/log';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';

/** The data without which a screen has nothing to show. When it does not come, the screen says why and closes. */
export async function loadOrLeave<Data>(visit: ScreenVisit, request: Promise<{ data?: Data | null }>) {
  const answer = await visit.latest('data', to(request));
  if (!answer) return undefined;
  const [failure, reply] = answer;
  if (reply?.data) return reply.data;
  log.info('A screen got no data', failure);
  showFail(failure?.msg ?? '网络错误', 2, () => visit.close());
  return undefined;
}
