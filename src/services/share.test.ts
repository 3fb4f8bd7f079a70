/*
 * Checks which cards the share functions hand to WeChat and what the customer sees afterwards. The
 * tests replace a method of `wechat` with a spy, put a company or a pending coin task into the
 * shared `nimStore` where the case needs one, and let the real share code run down to that spy.
 * Timers are fake, so the delayed way back to the tasks happens only when a test advances the
 * clock.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { device } from '#/platform/device';
import { removeLoading } from '#/platform/dialogs';
import { CANCELLED, NOT_AVAILABLE, wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { shareMiniToWeChat, shareToTimeline, shareToWeChat } from './share';

/**
 * Frozen because all cases share it: a share that wrote the company into the request would fail
 * here instead of altering the next case.
 */
const REQUEST = Object.freeze({ about: {}, img_small: 'cover.png', webpageUrl: 'h5?guid=1', path: 'page?guid=1' });

beforeEach(() => {
  jest.useFakeTimers();
  removeLoading();
  jest.restoreAllMocks();
  jest.spyOn(console, 'info').mockImplementation();
});

// Without a company the link stays as given. `shareToWeChat` leaves it alone even with the company
// "c", since it takes no `about`.
test.each([
  [shareToTimeline, undefined, 'shareToMoments', { type: 'news', webpageUrl: 'h5?guid=1', title: 'Corvel找房' }],
  [
    shareToTimeline,
    'c',
    'shareToMoments',
    { webpageUrl: 'h5?guid=1&companyGuid=c', path: 'page?guid=1&companyGuid=c' },
  ],
  [shareToWeChat, 'c', 'shareToChat', { type: 'news', webpageUrl: 'h5?guid=1', thumbImage: 'cover.png' }],
  [
    shareMiniToWeChat,
    'c',
    'shareToChat',
    {
      type: 'miniProgram',
      path: 'page?guid=1&companyGuid=c',
      thumbImage: `cover.png${Constants.IMAGE_THUMBNAIL}`,
      userName: getCompanyConfig().wechatId,
      miniprogramType: 0,
    },
  ],
] as const)('%p with the company %p uses %s', async (share, companyGuid, operation, card) => {
  const handOver = jest.spyOn(wechat, operation).mockResolvedValue(true);
  nimStore.update({ cityCompany: { companyGuid } });

  await share(REQUEST);

  // Comparing the whole list of calls also proves that the card was handed over exactly once.
  expect(handOver.mock.calls).toEqual([[expect.objectContaining(card)]]);
});

test('a link names the company of what is shared, and in an edition of one company always that', async () => {
  const share = jest.spyOn(wechat, 'shareToMoments').mockResolvedValue(true);
  nimStore.update({ cityCompany: { companyGuid: 'chosen' } });
  const companyInLink = async () => {
    await shareToTimeline({ ...REQUEST, about: { companyGuid: 'its' } });
    // The company is appended last, so everything after its name is the guid:
    // "h5?guid=1&companyGuid=its" gives "its".
    return share.mock.lastCall?.[0].webpageUrl?.split('companyGuid=')[1];
  };
  expect(await companyInLink()).toBe('its');
  jest.spyOn(device, 'name').mockReturnValue('Dalvy');
  expect(await companyInLink()).toBe(getCompanyConfig().companyGuid);
});

test.each([
  [new Error(NOT_AVAILABLE), [NOT_AVAILABLE]],
  [{ code: -1, message: '分享失败' }, ['分享失败']],
  [{ code: CANCELLED, message: '已取消' }, []],
])('no share passes for done when WeChat answers %p', async (failure, told) => {
  jest.spyOn(wechat, 'shareToChat').mockRejectedValue(failure);
  // Two shares run per case, so each text is expected twice. A cancelled share also gives false,
  // but silently.
  expect([await shareToWeChat(REQUEST), await shareMiniToWeChat(REQUEST)]).toEqual([false, false]);
  expect(toasts()).toEqual([...told, ...told]);
});

test('the share that a coin task asked for leads back to the coin centre, and no later one does', async () => {
  const screens = openScreens();
  nimStore.update({ appExtention: { showShareTip: true } });
  // Only the first share is cancelled, and it returns before the flag is taken. The second
  // succeeds, uses the flag up and leads back; the third finds none.
  const share = jest.spyOn(wechat, 'shareToMoments').mockRejectedValueOnce({ code: CANCELLED });
  share.mockResolvedValue(true);
  const frontAfterShare = async () => {
    await shareToTimeline(REQUEST);
    await jest.advanceTimersByTimeAsync(500);
    return screens.front().key;
  };
  expect([await frontAfterShare(), await frontAfterShare()]).toEqual(['homePage', 'welfareAllowance']);
  pop();
  expect(await frontAfterShare()).toBe('homePage');
});
