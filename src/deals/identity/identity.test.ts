/*
 * Drives the two identity models against a scripted server and a mocked picker. The checks look at
 * the requests sent, the addresses opened, the stored status and the screens left, rather than at
 * the models' private state.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getItem } from '#/core/storedItems';
import { openDialogs } from '#/platform/dialogs';
import { mediaPicker } from '#/platform/mediaPicker';
import { settle } from '#test/scriptedServer';
import { dealScene, pass } from '../deals.fixture';
import { type Question, SelectDocumentTypeModel } from './SelectDocumentType.model';
import { UploadSignImageModel } from './UploadSignImage.model';

const options = (...values: string[]) => values.map((value) => ({ value }));
/**
 * The first value of each list is the default. The '3' at index 2 of certType is the one reserved
 * for identity cards.
 */
const OPTIONS = {
  customerIdentType: options('0', '1'),
  idPhotoOptional: options('0', '2'),
  certType: options('1', 'B', '3'),
};
/**
 * Compared as a whole string, so the order of the fields counts too.
 */
const WITH_CARD = 'customerIdentType=0&idPhotoOptional=0&certType=0&verifyedWay=1';

// In the second row '3' is tapped without an identity card and ignored, so the default '1' is
// sent. In the last row the change of identity type and back clears the tapped '2', and the query
// is the untouched one again.
test.each<[taps: [Question, number][], query: string]>([
  [[], WITH_CARD],
  [
    [
      ['customerIdentType', 1],
      ['certType', 2],
    ],
    'customerIdentType=1&certType=1&verifyedWay=1',
  ],
  [
    [
      ['customerIdentType', 1],
      ['certType', 1],
    ],
    'customerIdentType=1&certType=B&verifyedWay=1',
  ],
  [
    [
      ['idPhotoOptional', 1],
      ['customerIdentType', 1],
      ['customerIdentType', 0],
    ],
    WITH_CARD,
  ],
])('the real-name check after the taps %j asks %s, once', async (taps, query) => {
  const { server, screens, opened } = dealScene();
  server.answer(HttpConfig.FADADA_PARAM, OPTIONS);
  server.answer(HttpConfig.FADADA_VERIFY_URL, 'https://verify.example/1');
  const form = new SelectDocumentTypeModel(screens.visit('selectDocumentType'));
  // The taps pick options by index, so the options have to be there first.
  await settle();
  for (const [question, index] of taps) form.choose(question, form.options.value?.[question]?.[index] ?? {});
  // Two calls at once must lead to a single request, hence the list of just one query below.
  await Promise.all([form.nextStep(), form.nextStep()]);

  expect(server.requestsTo(HttpConfig.FADADA_VERIFY_URL).map(({ url }) => url.split('?')[1])).toEqual([query]);
  expect([opened, screens.keys(), await getItem('REALNAMESTATUS')]).toEqual([
    ['https://verify.example/1'],
    ['main'],
    { key: 1 },
  ]);
});

/**
 * The text 'seal' will do as Base64, since the model judges only type, width and height.
 */
async function pickSeal(type: string, width: number, height: number) {
  const scene = dealScene();
  jest
    .spyOn(mediaPicker, 'library')
    .mockResolvedValue({ assets: [{ uri: '', fileName: '', base64: 'seal', type, width, height }] });
  const form = new UploadSignImageModel(scene.screens.visit('uploadSignImage'));
  await form.doUpload();
  return { ...scene, form };
}

// The JPEG has a fitting size, so only its type can refuse it; 123 and 71 each lie one beyond a
// limit.
test.each([
  ['image/jpeg', 130, 60, 'PNG'],
  ['image/png', 123, 60, '尺寸'],
  ['image/png', 130, 71, '尺寸'],
])('a seal as %s of %d × %d is refused', async (type, width, height, complaint) => {
  const { form } = await pickSeal(type, width, height);
  expect([form.image, openDialogs.alerts[0]?.message]).toEqual(['', expect.stringContaining(complaint)]);
});

test('a seal is sent again after a failure, but not after a success', async () => {
  // 144 and 50 lie exactly on the limits and must pass.
  const { form, server, screens } = await pickSeal('image/png', 144, 50);
  server.drop(HttpConfig.UPLOAD_SIGN_IMAGE);
  await form.doSubmit();
  server.answer(HttpConfig.UPLOAD_SIGN_IMAGE);
  await form.doSubmit();
  await form.doSubmit();
  await pass(1000);
  expect([server.requests.map(({ body }) => body), screens.keys()]).toEqual([
    [{ value: 'seal' }, { value: 'seal' }],
    ['main'],
  ]);
});
