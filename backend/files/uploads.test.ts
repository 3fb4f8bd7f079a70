/*
 * Starts a whole backend for each test and talks to it over HTTP, signing tokens and requests
 * itself as a client would. `folder` and `running` are shared by the helpers, which read them when
 * called, so a test may restart the server and go on using them. Most checks upload something and
 * then look at what a download answers.
 */
import { createHmac } from 'node:crypto';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { localValues } from '../../src/core/settings/localValues';
import { type RunningBrokerage, startBrokerage } from '../server';

const { uploadAccessKey, uploadSecretKey, uploadBucket } = localValues;

let folder: string;
let running: RunningBrokerage;
/**
 * Reads `folder` at the time of the call, so a second start within a test finds the memory file of
 * the first.
 */
const start = () => startBrokerage({ quiet: true, memoryFile: join(folder, 'memory.json') });
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'uploads-'));
  running = await start();
});
afterEach(async () => {
  // The server closes before its folder goes, or it could still be writing there.
  await running.close();
  rmSync(folder, { recursive: true });
});

/**
 * The URL-friendly alphabet has no `/` or `+`, so an encoded key stays one segment of a path.
 */
const encode = (text: string) => Buffer.from(text).toString('base64url');
const sign = (text: string, secret: string) => createHmac('sha1', secret).update(text).digest('base64url');
const download = (key: string) => fetch(`${running.origin}/files/${key}`);

function token(policy: object, secret: string = uploadSecretKey, access: string = uploadAccessKey) {
  // The policy is spread last, so a test can override the deadline of one hour from now. The
  // signature covers this encoded text, not the JSON, so the same string must be sent.
  const encoded = encode(JSON.stringify({ deadline: Math.floor(Date.now() / 1000) + 3600, ...policy }));
  return `${access}:${sign(encoded, secret)}:${encoded}`;
}

/**
 * The default token names exactly this key in its scope, which also permits replacing an earlier
 * file. The `-1` stands in the place of the size, which the host does not read.
 */
function upload(key: string, body: Buffer, uptoken = token({ scope: `${uploadBucket}:${key}` })) {
  return fetch(`${running.origin}/upload/putb64/-1/key/${encode(key)}`, {
    method: 'POST',
    headers: { 'content-type': 'application/octet-stream', authorization: `UpToken ${uptoken}` },
    body: body.toString('base64'),
  });
}

test('an uploaded picture is served in the size asked for, also after a restart', async () => {
  const picture = await sharp({ create: { width: 80, height: 40, channels: 3, background: 'red' } })
    .png()
    .toBuffer();
  expect(await (await upload('a.png', picture)).json()).toMatchObject({ key: 'a.png' });
  await running.close();
  // `running` must be replaced, because `download` takes its origin from it and `afterEach` closes
  // it. What the new server still serves has to come from the folder.
  running = await start();

  const small = Buffer.from(await (await download('a.png?imageView2/2/w/20')).arrayBuffer());
  expect(await sharp(small).metadata()).toMatchObject({ width: 20, height: 10 });
});

// The rows are built when the tests are collected, before `beforeEach` has run, so `token` may
// depend on the local settings but not on `running`. The expired token is properly signed, which
// leaves the deadline as its sole reason for refusal. A wrong key in the right bucket gives 403, a
// foreign bucket 631.
test.each([
  ['no token', '', 401],
  ['a wrong secret', token({ scope: `${uploadBucket}:a.png` }, 'guessed'), 401],
  ['an expired token', token({ scope: `${uploadBucket}:a.png`, deadline: 1 }), 401],
  ['the token of another key', token({ scope: `${uploadBucket}:b.png` }), 403],
  ['the token of another bucket', token({ scope: 'other:a.png' }), 631],
])('an upload with %s is refused and stores nothing', async (_, uptoken, status) => {
  expect((await upload('a.png', Buffer.from('x'), uptoken)).status).toBe(status);
  // The status alone would not show that the refusal came before the file was stored.
  expect((await download('a.png')).status).toBe(404);
});

test('an upload can neither run as a page nor leave its folder', async () => {
  await upload('../page.html', Buffer.from('<script>alert(1)</script>'));
  // The slash is escaped because `fetch` resolves a plain `../` before sending, and the key would
  // not arrive as it was stored.
  const { headers } = await download('..%2Fpage.html');

  expect(headers.get('content-type')).toBe('application/octet-stream');
  expect(headers.get('x-content-type-options')).toBe('nosniff');
  expect(readdirSync(folder)).not.toContain('page.html');
});

test('a video goes up with the keys from the API and is served under the addresses of its copies', async () => {
  const login = await (await fetch(`${running.origin}/test/login`, { method: 'POST' })).json();
  const config = await fetch(`${running.origin}/api/wechat/qiniu/erp/config`, {
    headers: { authorization: login.data[0].accessToken },
  });
  const { AccessKey, SecretKey, Bucket, Domain } = (await config.json()).data.VideoSet;
  // Orders two copies, each target being an encoded "bucket:key" after `saveas/`. The host makes
  // them from the upload's own bytes, so both must later read back the same text.
  const persistentOps = ['webm', 'mp4']
    .map((kind) => `avthumb/${kind}|saveas/${encode(`${Bucket}:v.${kind}`)}`)
    .join(';');
  const form = new FormData();
  form.append('key', 'v.mov');
  // Signed with the keys just fetched, not those of the app's own bucket, so this also shows that
  // the host accepts the second pair.
  form.append('token', token({ scope: `${Bucket}:v.mov`, persistentOps }, SecretKey, AccessKey));
  form.append('file', new Blob(['....ftypisom']));

  expect((await fetch(`${running.origin}/upload`, { method: 'POST', body: form })).status).toBe(200);
  for (const copy of ['v.webm', 'v.mp4']) expect(await (await fetch(`${Domain}/${copy}`)).text()).toBe('....ftypisom');
});

test('a file that is to be deleted after some days is gone then', async () => {
  await upload('a.aac', Buffer.from('x'));
  const path = `/deleteAfterDays/${encode(`${uploadBucket}:a.aac`)}/7`;
  const type = 'application/x-www-form-urlencoded';
  // The signed text must match what the host rebuilds from the request, down to the blank line at
  // its end. The path stands without `/upload`, while host and content type are those of the
  // headers sent.
  const signature = sign(
    `POST ${path}\nHost: ${new URL(running.origin).host}\nContent-Type: ${type}\n\n`,
    uploadSecretKey,
  );
  const headers = { 'content-type': type, authorization: `Qiniu ${uploadAccessKey}:${signature}` };
  await fetch(`${running.origin}/upload${path}`, { method: 'POST', headers, body: '' });

  expect((await download('a.aac')).status).toBe(200);
  // Eight days pass the limit of seven. Moving the brokerage's clock spares the wait, and the
  // download before it shows that the file was there until then.
  running.brokerage.setTime(Date.now() + 8 * 86_400_000);
  expect((await download('a.aac')).status).toBe(404);
});
