import { log } from '#/core/log';
import { links } from '#/platform/links';
import { isWebAddress } from '#/ui/web/pageAddress';

/** Opens a page of the e-signing service in the phone's browser. Its address signs for the customer: never log it. */
export function openOutside(address: string | undefined): void {
  if (isWebAddress(address)) links.open(address).catch(() => log.warn('A page of the e-signing service did not open'));
}
