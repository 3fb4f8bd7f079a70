/*
 * Runs the picker against a mocked phone and checks what comes out for pictures, films and a
 * refused camera. The mocked library answers as a phone would, depending on the settings it is
 * given, so a test fails when the picker passes the wrong ones.
 */
import * as Picker from 'expo-image-picker';
import { mediaPicker } from './mediaPicker';

// Starts empty; `runOn` fills in the flags before each case.
jest.mock('./device', () => ({}));
// The text names the path, which tells Base64 read from the file from Base64 that the picker
// supplied.
jest.mock('./files', () => ({ files: { readBase64: async (path: string) => `the file ${path}` } }));
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(),
  launchCameraAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(),
  getCameraPermissionsAsync: jest.fn(),
}));

/**
 * Changes the one mocked module object in place. This works because the picker looks at the flags
 * during each call rather than once at loading.
 */
const runOn = (system: string) =>
  Object.assign(jest.requireMock('./device'), { ISIOS: system === 'iPhone', ISANDROID: system === 'Android' });

/** The phones' picker: only below its highest quality is the Base64 of every picture a JPEG of a sensible size. */
async function pickOnPhone(name: string, mimeType: string, options: Picker.ImagePickerOptions = {}) {
  // Stands for a film that is not on the phone: without leave to download, picking fails.
  if (options.mediaTypes === 'videos' && !options.shouldDownloadFromNetwork) throw new Error('It lies in iCloud');
  const base64 = options.base64 ? ((options.quality ?? 1) < 1 ? 'jpeg' : 'raw') : null;
  return { canceled: false as const, assets: [{ uri: name, fileName: name, width: 4, height: 3, mimeType, base64 }] };
}

// A HEIC arrives as JPEG data, so its type and ending must change: "a.HEIC" becomes "a.jpg". A PNG
// keeps both, and its data must come from the file instead of the picker's "jpeg".
test.each([
  ['iPhone', 'a.HEIC', 'image/heic', { type: 'image/jpeg', fileName: 'a.jpg', base64: 'jpeg' }],
  ['Android', 'a.heic', 'image/heic', { type: 'image/jpeg', fileName: 'a.jpg', base64: 'jpeg' }],
  ['iPhone', 'a.png', 'image/png', { type: 'image/png', fileName: 'a.png', base64: 'the file a.png' }],
  ['Android', 'a.png', 'image/png', { type: 'image/png', fileName: 'a.png', base64: 'the file a.png' }],
])('%s: %s is what it says it is', async (system, name, type, asset) => {
  runOn(system);
  jest.mocked(Picker.launchImageLibraryAsync).mockImplementation((options) => pickOnPhone(name, type, options));
  expect(await mediaPicker.library({ includeBase64: true })).toMatchObject({ assets: [asset] });
});

test('a film that lies only in iCloud comes', async () => {
  runOn('iPhone');
  jest
    .mocked(Picker.launchImageLibraryAsync)
    .mockImplementation((options) => pickOnPhone('a.mov', 'video/quicktime', options));
  expect(await mediaPicker.library({ mediaType: 'video' })).toMatchObject({ assets: [{ fileName: 'a.mov' }] });
});

// The systems differ in the call that is answered: an iPhone requests the permission, Android only
// looks it up. The refusal is a plain object with `msg`, not an `Error`.
test.each([
  ['iPhone', Picker.requestCameraPermissionsAsync],
  ['Android', Picker.getCameraPermissionsAsync],
])('%s: a refused camera is told, and not opened', async (system, answer) => {
  runOn(system);
  jest.mocked(answer).mockResolvedValue({ granted: false } as Picker.CameraPermissionResponse);
  await expect(mediaPicker.camera({})).rejects.toEqual({ msg: '请打开相机权限' });
  expect(Picker.launchCameraAsync).not.toHaveBeenCalled();
});
