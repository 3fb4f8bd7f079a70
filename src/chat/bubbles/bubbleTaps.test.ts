/*
 * Checks the tap handlers by what they leave behind: the screen in front, the toasts, the share
 * tip flag and the guid of the loaded voice message. Where a tap opens nothing, homePage is
 * expected to be still in front.
 */
import { nimStore } from '#/core/nimStore';
import type { ChatMessage } from '#/im/chatRecords';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { appGlobals } from '#/platform/sound';
import { openScreens } from '#test/screens';
import { openAction, openHouse, toggleVoice } from './bubbleTaps';

// Jest hoists this above the imports, so the sound code already gets the silent clip. It can only
// be released, which is what stopping a message needs.
jest.mock('#/platform/soundClip', () => ({ startClip: () => ({ release() {} }) }));
afterEach(() => removeLoading());

const house = { guid: 'g', realHouse: true, tradeType: 1, cityCode: '1' };
const appointAgent = { guid: 'agent' };

// Each later row changes one field of the house. An estate goes by estateGuid and carries no
// fromWechat, while the last two rows open nothing and leave a toast.
test.each([
  [house, { key: 'houseDetail', params: { guid: 'g', tradeType: 1, fromWechat: true, appointAgent } }, []],
  [
    { ...house, isEstate: true },
    { key: 'newEstateDetail', params: { estateGuid: 'g', cityCode: '1', appointAgent } },
    [],
  ],
  [{ ...house, traded: true }, { key: 'homePage' }, ['该房源已下架！']],
  [{ ...house, realHouse: false }, { key: 'homePage' }, ['该房源已下架！']],
])('a tap on the house %j opens it with the agent of the chat', (card, front, toasts) => {
  const screens = openScreens();
  openHouse(card, { fromPeer: true, agentGuid: 'agent' });
  expect([screens.front(), openDialogs.toasts.map(({ text }) => text)]).toEqual([front, toasts]);
});

// The flag is read while the house is still in front, because openHouse has it taken back once
// that screen closes.
test.each([true, false])('a share leads from the house to the coins it earns: %s', (welfareSwitch) => {
  openScreens();
  nimStore.update({ companyConfig: { welfareSwitch } });
  openHouse(house, { fromPeer: true });
  expect(nimStore.appExtention.showShareTip).toBe(welfareSwitch);
});

test.each([
  [
    { action: 'articleView', guid: 'g' },
    { key: 'articleView', params: { guid: 'g' } },
  ],
  [
    { action: 'HouseDetail', guid: 'g', tradeType: 1 },
    { key: 'houseDetail', params: { guid: 'g', tradeType: 1 } },
  ],
  [
    { action: 'onlineContractFund', fundGuid: 'f' },
    { key: 'waitingMatterDetail', params: { id: 'f' } },
  ],
  [{ action: 'bindingMobile' }, { key: 'homePage' }],
])('the action %j', (extension, front) => {
  const screens = openScreens();
  openAction({ extension: JSON.stringify(extension) } as ChatMessage);
  expect(screens.front()).toMatchObject(front);
});

test('a tap switches to another voice message, and stops the one that plays', () => {
  // The second tap on b finds its own clip loaded and releases it, which clears soundGuid. The
  // third finds nothing loaded and plays b again.
  const playing = ['a', 'b', 'b', 'b'].map((guid) => {
    toggleVoice(guid, 'clip.aac');
    return appGlobals.soundGuid;
  });
  expect(playing).toEqual(['a', 'b', undefined, 'b']);
});
