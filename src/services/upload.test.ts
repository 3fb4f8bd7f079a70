/*
 * Runs the real upload code against a mocked `upload`, so the tests see the exact requests that
 * would go to the storage service. Pictures travel through `postText`, videos and voice clips
 * through `postFile`. The tokens in those requests are taken apart and their signatures
 * recomputed, while alerts and toasts show what the customer is told. The clock is fixed, which
 * makes the deadlines in the tokens exact.
 */
import { createHmac } from 'node:crypto';
import { UploadConfig } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { upload } from '#/platform/upload';
import { closeAlerts, toasts } from '#test/dialogs';
import { doUploadFileQiQiu, doUploadQiQiu, uploadFileQiQiu } from './upload';

jest.mock('#/platform/upload');

const { postText, postFile } = jest.mocked(upload);
const VIDEOS = { AccessKey: 'access', SecretKey: 'secret', Bucket: 'films', Domain: 'https://films.example' };
const NOW_SECONDS = 1_700_000_000;

const urlSafe = (data: string | Buffer) =>
  Buffer.from(data).toString('base64').replaceAll('+', '-').replaceAll('/', '_');

/** Checks the signature as the storage service does, and gives the policy. */
function policyOf(token = '', accessKey: string, secretKey: string) {
  // A token reads access key, signature, policy, joined by colons. The signature covers the policy
  // in its encoded form, so it is decoded only after the check.
  const policy = token.split(':')[2] ?? '';
  expect(token).toBe(`${accessKey}:${urlSafe(createHmac('sha1', secretKey).update(policy).digest())}:${policy}`);
  return JSON.parse(Buffer.from(policy, 'base64url').toString());
}

beforeEach(() => {
  // The extra 999 ms show that the deadline counts whole seconds, cut and not rounded up.
  jest.useFakeTimers({ now: NOW_SECONDS * 1000 + 999 });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  postText.mockReset().mockResolvedValue({ status: 200, text: '{}' });
  postFile.mockReset().mockResolvedValue({ status: 200, text: '{}' });
  removeLoading();
  closeAlerts();
});

test('a picture goes out bare, under a new key, with a token for that key and one hour', async () => {
  // The name has two dots and the picture comes as a quoted data address: only the last ending may
  // survive in the key, and only "AAAA" in the body.
  const { fileName, serverPath } = await doUploadQiQiu('my.photo.jpg', '"data:image/jpeg;base64,AAAA"');

  expect(fileName).toMatch(/^[\da-f]{32}\.jpg$/);
  expect(serverPath).toBe(`${HttpConfig.IMAGEURL}/${fileName}`);
  const [address, headers, body] = postText.mock.calls[0] ?? [];
  expect([address, body]).toEqual([`${HttpConfig.UP_HOST_Z1}/putb64/-1/key/${urlSafe(fileName)}`, 'AAAA']);
  const token = headers?.Authorization?.match(/^UpToken (.*)/)?.[1];
  expect(policyOf(token, UploadConfig.ACCESS_KEY, UploadConfig.SECRET_KEY)).toEqual({
    scope: `${UploadConfig.BUCKET}:${fileName}`,
    deadline: NOW_SECONDS + 3600,
  });
});

// 204 is no refusal, so no alert is raised, yet the upload still rejects because only 200 counts
// as stored.
test.each([
  [401, ['请重新登录']],
  [614, ['提交失败']],
  [0, ['提交失败']],
  [204, []],
])('a picture answered with %p raises %p and a toast in words', async (status, alerts) => {
  postText.mockResolvedValue({ status, text: '' });

  await expect(doUploadQiQiu('a.png', 'AAAA')).rejects.toEqual({ status, text: '' });

  expect(openDialogs.alerts.map(({ title }) => title)).toEqual(alerts);
  expect(toasts()).toEqual(['上传失败']);
});

// The last two paths have no file ending, and the dots in "com.android.media" must not be taken
// for one; both fall back to mp4.
test.each([
  ['/var/films/tour.MOV', 'MOV'],
  ['content://com.android.media/video/12', 'mp4'],
  ['blob:http://localhost/6f1c', 'mp4'],
])('the video %p is stored as %p, and two copies are ordered', async (path, ending) => {
  const uploaded = await uploadFileQiQiu(VIDEOS, path);

  // The key starts with 32 hex digits, which both copies share.
  const name = uploaded.fileName.slice(0, 32);
  expect(uploaded).toEqual({
    fileName: `${name}.${ending}`,
    serverPath: `https://films.example/${name}.webm`,
    serverPathMp4: `https://films.example/${name}.mp4`,
  });
  expect(policyOf(postFile.mock.calls[0]?.[1].token, 'access', 'secret')).toEqual({
    scope: `films:${name}.${ending}`,
    deadline: NOW_SECONDS + 3600,
    persistentOps: `avthumb/webm|saveas/${urlSafe(`films:${name}.webm`)};avthumb/mp4|saveas/${urlSafe(`films:${name}.mp4`)}`,
  });
});

test('files that cannot be uploaded end as their callers expect', async () => {
  await expect(uploadFileQiQiu({}, '/a.mp4')).rejects.toBe('七牛云存储未配置');
  expect(postFile).not.toHaveBeenCalled();

  // The answers are used in order: the video gets status 0, the voice clip the thrown error. Both
  // count as not uploaded, but the video rejects with a bare text while the clip resolves.
  postFile.mockResolvedValueOnce({ status: 0, text: '' }).mockRejectedValueOnce(new Error('unreadable'));
  await expect(uploadFileQiQiu(VIDEOS, '/a.mp4')).rejects.toBe('上传失败~');
  await expect(doUploadFileQiQiu('/voice.aac')).resolves.toEqual({ result: false });
});
