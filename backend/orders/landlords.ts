import type { Brokerage } from '../brokerage';
import { ownerOf } from '../owner/register';
import { seededGuid } from '../seed/chance';
import { OTHER_CUSTOMER } from '../seed/customers';
import type { House } from '../seed/houses/house';

/**
 * Who answers an order on this house: the customer who has listed it. For all other houses the second customer of
 * the seed stands in, so that every order can be played from both sides; for his own orders, a stranger.
 */
export function landlordOf(brokerage: Brokerage, house: House, buyerGuid: string): string {
  return (
    ownerOf(brokerage, house)?.guid ??
    (buyerGuid === OTHER_CUSTOMER.guid ? seededGuid('owner', house.guid) : OTHER_CUSTOMER.guid)
  );
}
