/*
 * Checks that drafts, which share one stored entry, neither overwrite each other nor reach another
 * customer or come back after her login.
 */
import { keyValueStore } from '#/platform/keyValueStore';
import { nimStore } from '../nimStore';
import { Draft, forgetDrafts } from './drafts';

const logIn = (guid?: string) => nimStore.update({ currentUserInfo: { guid } });
const read = (name: string) => new Draft(name).read();

beforeEach(() => {
  forgetDrafts();
  logIn('her');
});

test('drafts saved at the same moment are all kept, and only for their customer', async () => {
  new Draft('sale').save({ price: '80' });
  new Draft('rent').save({ price: '1500' });
  new Draft('rent').discard();
  expect([await read('sale'), await read('rent')]).toEqual([{ price: '80' }, undefined]);

  for (const somebodyElse of ['him', undefined]) {
    logIn(somebodyElse);
    expect(await read('sale')).toBeUndefined();
  }
});

test('a save that comes after the end of her login leaves nothing on the device', async () => {
  const draft = new Draft('sale');
  draft.save('typed');
  forgetDrafts();
  logIn(undefined);
  // The draft took the guid "her" when it was made. Nobody is logged in now, so the save is turned
  // down before it touches the store.
  draft.save('late');
  await draft.read();
  expect(await keyValueStore.getItem('DRAFTS')).toBeNull();
});
