/*
 * Reads the same page of sales as a guest, as a customer who has only logged in, and again once
 * she has completed her details. Only the last may show prices, and then every record must have
 * one.
 */
import type { EstateDealRecord } from '#/core/records/house';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { SALE } from '../seed/houses/house';

const { guest, logIn } = localBrokerage();

test('the prices of deals are told to a customer who has said who she is', async () => {
  const customer = await logIn();
  const prices = async (caller: typeof guest) => {
    const { data } = await caller.post<Page<EstateDealRecord>>('/house/customer/deal/contract/v3', { type: SALE });
    return data.records.map(({ dealPrice }) => Boolean(dealPrice));
  };
  expect([await prices(guest), await prices(customer)].flat()).not.toContain(true);
  await customer.put('/auth/customer/complete/info', { lastName: '林', sexCode: 2, idCard: '511100' });
  expect(await prices(customer)).not.toContain(false);
});
