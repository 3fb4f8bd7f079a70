/*
 * Asks for a house's agents as its owner and as a stranger, and expects an answer only for the
 * owner of a listed house. The same test then checks that asking for status 0 narrows the house
 * list to the listed ones.
 */
import type { OwnerHouse } from '#/core/records/owner';
import { localBrokerage } from '../../../test/localBrokerage';

const { logIn } = localBrokerage();

test('only its owner can promote a house, and only while it is listed', async () => {
  const owner = await logIn();
  const stranger = await logIn('13900139000');
  const { data: houses } = await owner.get<OwnerHouse[]>('/real/customer/verify/houseList/v2');
  const listed = houses.find((house) => !house.status);
  const takenDown = houses.find((house) => house.status);
  const mayAsk = async (who: typeof owner, house?: OwnerHouse) =>
    (await who.get('/real/customer/verify/agents', { houseGuid: house?.guid })).code === 0;

  // If no house were taken down, the last request below would carry no guid and be refused for
  // that reason instead.
  expect(takenDown).toBeDefined();
  expect([await mayAsk(owner, listed), await mayAsk(stranger, listed), await mayAsk(owner, takenDown)]).toEqual([
    true,
    false,
    false,
  ]);
  const { data: onOffer } = await owner.get<OwnerHouse[]>('/real/customer/verify/houseList/v2', { status: 0 });
  expect(onOffer).toEqual(houses.filter((house) => !house.status));
});
