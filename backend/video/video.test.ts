/*
 * Runs the video features through HTTP requests against a local brokerage: recommended videos,
 * comments, bookings of broadcasts, and gifts. The tests take real guids and room identifiers from
 * the answers of the server instead of fixed ones. Time is moved through a test request, and
 * watching is imitated by repeated reports.
 */
import { createHash } from 'node:crypto';
import type { PagedRecords } from '#/core/records/paging';
import type { HouseVideo, LiveGift, LiveRoom, VideoComments } from '#/core/records/video';
import { localValues } from '#/core/settings/localValues';
import { localBrokerage } from '#test/localBrokerage';
import { DAY } from '../time';

const { guest, logIn, origin } = localBrokerage();
const VIDEOS = '/real/customer/realhouse/estateVideo';
const COMMENTS = '/real/customer/video/comment';

/**
 * Takes the first room listed for a status, 0 for waiting and 1 for on air, which is the one whose
 * beginning is nearest to now. It returns both identifiers, so the result can be sent as the
 * parameters of a request.
 */
async function roomOf(status: number) {
  const { data } = await guest.get<PagedRecords<LiveRoom>>('/wechat/live/query', { status });
  return { channelId: data.records?.[0]?.channelId, sessionId: data.records?.[0]?.sessionId };
}

test('the houses recommended beside a rented one are other filmed ones for rent', async () => {
  const [watched] = (await guest.get<HouseVideo[]>(VIDEOS, { tradeType: 1 })).data;
  const { data } = await guest.get<HouseVideo[]>(VIDEOS, { houseGuid: watched?.guid, estateGuid: watched?.estateGuid });
  expect(data.filter((house) => house.tradeType === 1 && house.videoUrl && house.guid !== watched?.guid)).toHaveLength(
    10,
  );
});

test('a comment wants a login, and then stands first', async () => {
  const houseGuid = (await guest.get<HouseVideo[]>(VIDEOS)).data[0]?.guid;
  const before = (await guest.get<VideoComments>(COMMENTS, { houseGuid })).data.count ?? 0;
  const customer = await logIn();
  expect((await guest.post(COMMENTS, { houseGuid, content: '好房' })).status).toBe(401);
  // Four comments are sent, but the count may rise by one only: the blank one, the one of 101
  // characters and the one with a phone number must not be kept.
  for (const content of [' ', '长'.repeat(101), '打13800138000', '好房'])
    await customer.post(COMMENTS, { houseGuid, content });

  const { data } = await guest.get<VideoComments>(COMMENTS, { houseGuid });
  expect([data.count, data.comments?.[0]?.content]).toEqual([before + 1, '好房']);
});

test('a broadcast is booked once, and not after its end', async () => {
  const [room, customer, other] = [await roomOf(0), await logIn(), await logIn('13900139000')];
  const book = async (by: typeof customer) => (await by.post('/wechat/live/order/add', room)).code;
  // The two calls run one after the other, so the second meets the booking made by the first.
  expect([await book(customer), await book(customer)]).toEqual([0, 400]);
  // Only the customer who booked sees true; neither another customer nor a guest does.
  const states = [customer, other, guest].map(async (by) => (await by.get('/wechat/live/order/me', room)).data);
  expect(await Promise.all(states)).toEqual([true, false, false]);

  // A quarter of a day later the broadcast is over, so the customer who has not booked it yet is
  // refused as well.
  await guest.post('/test/time', { advance: DAY / 4 });
  expect(await book(other)).toBe(400);
});

test('watching unlocks a gift, which a signed watch page then shows', async () => {
  const [room, customer] = [await roomOf(1), await logIn()];
  const goodsGuid = (await guest.get<LiveGift[]>('/wechat/live/allGoods')).data.find(
    ({ name }) => name === '烟花',
  )?.guid;
  const give = () => customer.post('/wechat/live/sendRewardMsg', { ...room, goodsGuid });
  // Nothing has been reported yet, so the whole minute is missing.
  expect((await give()).message).toBe('再观看1分钟即可解锁烟花');
  // Twelve reports of 5200 ms make 62,400 ms, just over the minute; eleven would make 57,200 and
  // leave the gift locked.
  for (let report = 0; report < 12; report++) await customer.post('/wechat/live/updateWatchDuration', room);
  await give();

  const key = localValues.liveSecretKey;
  // The signature is the MD5 of key, userid, key and ts, joined without separators. It is made for
  // the user me and ts 1.
  const sign = createHash('md5').update(`${key}me${key}1`).digest('hex');
  const page = async (userid: string) =>
    (await fetch(`${origin()}/pages/live/watch/${room.channelId}?userid=${userid}&ts=1&sign=${sign}`)).text();
  // The page of the signed user shows the chat line that the gift left. The same signature with
  // another userid must fail.
  expect(await page('me')).toContain('送出了烟花');
  expect(await page('you')).toContain('签名无效');
});
