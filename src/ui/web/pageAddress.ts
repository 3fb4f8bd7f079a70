import { Constants } from '#/core/settings/Constants';
import { OWN_HOSTS, URL as Roots } from '#/core/settings/config';

/** Addresses come from servers, scanned codes and other pages: `javascript:` or `file:` must never be loaded. */
export function isWebAddress(address: unknown): address is string {
  return originOf(address) !== undefined;
}

/** Whether the brokerage itself runs the page. */
export function isOwnPage(address: unknown): boolean {
  const origin = originOf(address);
  const ownRoots = [Roots.URL, Constants.PRODUCT, Roots.CORVEL_TO_WEIXIN, ...OWN_HOSTS];
  return origin !== undefined && ownRoots.some((root) => originOf(root) === origin);
}

function originOf(address: unknown): string | undefined {
  if (typeof address !== 'string' || !/^\s*https?:\/\//i.test(address)) return undefined;
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}
