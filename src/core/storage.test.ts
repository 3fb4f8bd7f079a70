/*
 * Checks the storage against the key-value store beneath it, writing there directly to stand for
 * an earlier run.
 */
import { keyValueStore } from '#/platform/keyValueStore';
import { storage } from './storage';

test('a missing or damaged entry rejects', async () => {
  await keyValueStore.setItem('customer', '{"name":');
  await expect(storage.load({ key: 'customer' })).rejects.toThrow();
  await expect(storage.load({ key: 'account' })).rejects.toThrow();
});

test('a save overtakes a read that is under way', async () => {
  await keyValueStore.setItem('phone', '"old"');
  // Not awaited, so the save below lands while the device is still being read.
  const read = storage.load({ key: 'phone' });
  storage.save({ key: 'phone', data: 'new' });
  expect([await read, await storage.load({ key: 'phone' })]).toEqual(['new', 'new']);
});

test('the oldest visits give way to new ones, the login never does', async () => {
  await storage.save({ key: 'token', data: 'secret' });
  // These are 1001 visits for 996 places, 1000 less the four login keys, so `visit0` to `visit4`
  // go.
  for (let visit = 0; visit <= 1000; visit++) await storage.save({ key: `visit${visit}`, data: visit });

  await expect(storage.load({ key: 'visit0' })).rejects.toThrow();
  expect(await storage.load({ key: 'visit10' })).toBe(10);
  expect(await keyValueStore.getItem('token')).toBe('"secret"');
});
