/*
 * Runs the picking and saving of pictures against mocked picker, album and file modules, and
 * checks the returned pairs, the toasts and the temporary files left behind. `mockWritten` plays
 * the caches folder: writing adds a path, deleting removes it.
 */
import { openDialogs, removeLoading } from '#/platform/dialogs';
import { files } from '#/platform/files';
import { mediaPicker, type PickerAnswer } from '#/platform/mediaPicker';
import { photoLibrary } from '#/platform/photoLibrary';
import { downLoadImageToLocal, pickImage } from './media';

jest.mock('#/platform/mediaPicker', () => ({ mediaPicker: { library: jest.fn() } }));
jest.mock('#/platform/photoLibrary', () => ({ photoLibrary: { save: jest.fn() } }));
jest.mock('#/platform/files', () => ({
  files: {
    cachesFolder: 'caches/',
    download: jest.fn(),
    readBase64: async () => 'AAAA',
    writeBase64: async (path: string) => void mockWritten.add(path),
    delete: async (path: string) => void mockWritten.delete(path),
  },
}));

/**
 * The `mock` prefix lets the factories, which Jest hoists above the imports, refer to this set;
 * they touch it only when a file is written or deleted.
 */
const mockWritten = new Set<string>();

const PHOTO = { uri: 'file:///a.jpg', fileName: 'a.jpg', width: 4, height: 3 };

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  removeLoading();
});

test.each<[PickerAnswer, unknown[]]>([
  [{ assets: [{ ...PHOTO, base64: 'AAAA' }] }, [undefined, { ...PHOTO, data: 'AAAA' }]],
  [{ didCancel: true }, [{ didCancel: true }, undefined]],
  [{ assets: [] }, [true, undefined]],
])('the picker answering %j gives %j', async (answer, pair) => {
  jest.mocked(mediaPicker.library).mockResolvedValue(answer);
  expect(await pickImage()).toEqual(pair);
});

// A failure's own `msg` is shown; an Error has none, so the general text takes its place.
test.each([
  [{ msg: '请打开相机权限' }, '请打开相机权限'],
  [new Error('Failed to read picked image'), '未获取到文件，请重试'],
])('the picker failing with %j is told', async (failure, toast) => {
  jest.mocked(mediaPicker.library).mockRejectedValue(failure);
  expect(await pickImage()).toEqual([failure, undefined]);
  expect(openDialogs.toasts.map(({ text }) => text)).toEqual([toast]);
});

test.each([
  [true, true, ['图片已保存本地！']],
  [true, false, ['图片保存失败，请您重新保存！']],
  [false, true, []],
])('a picture that comes (%p), the album allowing it (%p), shows %j', async (comes, allowed, toasts) => {
  // The rejection carries no reason, so `to` has to report a failure even for undefined.
  jest.mocked(files.download).mockImplementation(() => (comes ? Promise.resolve() : Promise.reject()));
  jest.mocked(photoLibrary.save).mockImplementation(() => (allowed ? Promise.resolve() : Promise.reject()));
  const onDone = jest.fn();

  await downLoadImageToLocal('https://pictures.example/code?size=1/../../x', onDone);

  // After its last dot the address has "/x", which plainFileExt does not take for an ending, so
  // the path falls back to png.
  expect(jest.mocked(files.download).mock.lastCall?.[1]).toMatch(/^caches\/[\da-f]{32}\.png$/);
  expect(openDialogs.toasts.map(({ text }) => text)).toEqual(toasts);
  expect(onDone).toHaveBeenCalledTimes(toasts.length);
  // SaveImgToLocal deletes its file whether or not the album took it.
  expect(mockWritten.size).toBe(0);
});
