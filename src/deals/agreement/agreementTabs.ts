/*
 * Chooses the buttons under an agreement from the route's params; the shared tab objects
 * themselves are returned, so they can be compared by identity.
 */
import type { RouteParams } from '#/core/routes';

export const AGREEMENT_TABS = {
  progress: { key: 1, title: '签约情况' },
  promises: { key: 2, title: '服务承诺' },
  schedule: { key: 3, title: '交易进度' },
};

export type AgreementTab = { key: number; title: string };

/** The buttons under a signed agreement. */
export function agreementTabs({
  offlineContract,
  contractTrade,
  tabKeys,
}: RouteParams['agreementDetail']): AgreementTab[] {
  const all = Object.values(AGREEMENT_TABS);
  // Zero, null and undefined go on to the rules below; 1 or "1" stops here.
  if (Number(contractTrade)) return [AGREEMENT_TABS.progress];
  if (!offlineContract && contractTrade == null) return all;
  return all.filter(({ key }) => Array.isArray(tabKeys) && tabKeys.includes(key));
}
