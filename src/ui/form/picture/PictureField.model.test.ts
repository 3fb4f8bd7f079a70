/*
 * Tests which upload a picture field follows, and the mask shown when no field follows it. Picker
 * and upload service are mocked: each upload stays pending in `uploads` until a test stores or
 * fails it, so a test decides the order in which uploads end.
 */
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { mediaPicker } from '#/platform/mediaPicker';
import { doImImageUploadQiQiu } from '#/services/upload';
import { settle } from '#test/scriptedServer';
import { PictureFieldModel } from './PictureField.model';
import { pickAndUpload } from './pickAndUpload';

jest.mock('#/platform/mediaPicker');
jest.mock('#/services/upload');

let uploads: { store(address: string): void; fail(): void }[];

beforeEach(() => {
  uploads = [];
  // The open dialogs are shared by the tests, and the last one counts toasts.
  removeLoading();
  const assets = [{ uri: 'file:///a.png', fileName: 'a.png', width: 4, height: 3, base64: 'AAAA' }];
  jest.mocked(mediaPicker.library).mockResolvedValue({ assets });
  jest
    .mocked(doImImageUploadQiQiu)
    .mockImplementation(
      (fileName) =>
        new Promise((resolve, fail) =>
          uploads.push({ store: (serverPath) => resolve({ fileName, serverPath }), fail }),
        ),
    );
});

// In order, storing pick 0 changes nothing because pick 1 has replaced it. In the wrong order pick
// 1 settles the field at once, and the late pick 0 is ignored.
test.each([
  ['in order', [0, 1], ['', 'picture-1']],
  ['in the wrong order', [1, 0], ['picture-1', 'picture-1']],
])('of two picks whose uploads end %s the newer counts', async (_, order, addresses) => {
  const field = new PictureFieldModel();
  await settle(field.pick);
  await settle(field.pick);

  for (const [step, pick] of order.entries()) {
    await settle(() => uploads[pick]?.store(`picture-${pick}`));
    // The field starts empty, so here an empty address means that the newer upload is still
    // pending.
    expect([field.address, field.isUploading]).toEqual([addresses[step], !addresses[step]]);
  }
});

test('a cancelled pick leaves the upload under way, and a failed upload leaves the picture', async () => {
  const field = new PictureFieldModel('old');
  await settle(field.pick);
  jest.mocked(mediaPicker.library).mockResolvedValueOnce({ didCancel: true });
  await field.pick();
  expect(field.isUploading).toBe(true);

  // The failure arrives as `undefined`, for which the model keeps its present address.
  await settle(uploads[0]?.fail);
  expect([field.address, field.isUploading]).toEqual(['old', false]);
});

test('without a field of its own an upload masks the screen until it is stored', async () => {
  // Not awaited yet, as it settles only after the upload is stored below.
  const address = pickAndUpload();
  await settle();
  expect(openDialogs.toasts).toMatchObject([{ text: '上传中...', mask: true }]);

  uploads[0]?.store('stored');
  expect([await address, openDialogs.toasts.length]).toEqual(['stored', 0]);
});
