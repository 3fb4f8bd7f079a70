import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { NOT_AVAILABLE, wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { shareMiniToWeChat, shareToTimeline, shareToWeChat } from './share';

const REQUEST = Object.freeze({ img_small: 'cover.png', webpageUrl: 'h5?guid=1', path: 'page?guid=1' });

beforeEach(() => {
  jest.useFakeTimers();
  jest.restoreAllMocks();
  jest.spyOn(console, 'info').mockImplementation();
});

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

  expect(handOver.mock.calls).toEqual([[expect.objectContaining(card)]]);
});

test('without WeChat no share passes for done, and the customer is told', async () => {
  await expect(shareToTimeline(REQUEST)).rejects.toBe(false);
  await expect(shareToWeChat(REQUEST)).rejects.toBe(false);
  await expect(shareMiniToWeChat(REQUEST)).rejects.toThrow(NOT_AVAILABLE);
  expect(toasts()).toEqual(Array(3).fill(NOT_AVAILABLE));
});
