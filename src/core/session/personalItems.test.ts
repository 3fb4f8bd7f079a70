/*
 * Follows personal items through changes of user: a customer's are kept among her drafts, a
 * guest's under the plain key.
 */
import { nimStore } from '../nimStore';
import { Constants } from '../settings/Constants';
import { forgetDrafts } from './drafts';
import { forgetPersonalItems, getPersonalItem, setPersonalItem } from './personalItems';

const office = { name: '乐山市政府' };
const read = () => getPersonalItem(Constants.COMMON_ADDRESS);

/** An expired login, or with `logsOut` a voluntary end, then the next user of the phone. */
function change(guid: string | undefined, { logsOut = false } = {}) {
  // Both forget for whoever is logged in at the time, so they must run before the guid changes.
  forgetPersonalItems();
  if (logsOut) forgetDrafts();
  nimStore.update({ currentUserInfo: { guid } });
}

test('what the phone keeps of her waits for her alone, until she logs out', async () => {
  change('her');
  await setPersonalItem(Constants.COMMON_ADDRESS, office);
  for (const somebodyElse of [undefined, 'him']) {
    change(somebodyElse);
    expect(await read()).toBeNull();
  }
  change('her');
  expect(await read()).toEqual(office);

  change(undefined, { logsOut: true });
  change('her');
  expect(await read()).toBeNull();
});

test("a guest's becomes that of the customer as whom she logs in, and of nobody after", async () => {
  change(undefined);
  await setPersonalItem(Constants.COMMON_ADDRESS, office);
  // Leaving the guest state removes nothing, so the office is still there. Her first read moves it
  // into her drafts and deletes the plain key, which is why the next guest finds null.
  change('her');
  expect(await read()).toEqual(office);
  change(undefined);
  expect(await read()).toBeNull();
});
