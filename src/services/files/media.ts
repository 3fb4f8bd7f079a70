import { log } from '#/core/log';
import { checkAndroidPermissions, getAndroidAuthByName, getIosAuth } from '#/core/permission';
import { type Failure, type Pair, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { brand } from '#/platform/brand';
import { ISANDROID, ISIOS } from '#/platform/device';
import { removeLoading, showInfo, showSheetOptions } from '#/platform/dialogs';
import { files } from '#/platform/files';
import { mediaPicker, type PickedAsset, type PickerAnswer, type PickerOptions } from '#/platform/mediaPicker';
import { photoLibrary } from '#/platform/photoLibrary';
import { getInitRandom } from '../guid';
import { bareBase64 } from '../upload';
import { localImageToBase64, saveImageToLocalByUrl } from './localFiles';

export interface PickedMedia extends Omit<PickedAsset, 'base64'> {
  /** The Base64 of a picture; empty for a video. */
  data: string;
}

/** Cancelling counts as an error too: the picker's answer with `didCancel`. True means an answer without a file. */
type Picked = Pair<PickedMedia, Failure | PickerAnswer | true>;

const PHOTO: PickerOptions = { mediaType: 'photo', includeBase64: true, includeExtra: true };
const VIDEO: PickerOptions = { mediaType: 'video', includeExtra: true };
const NOT_PICKED = '未获取到文件，请重试';
const allowAlbum = () => `请您先授予${brand()}相册读写权限！`;

export const takePhoto = (options?: PickerOptions) => pick('camera', { ...PHOTO, ...options });
export const pickImage = (options?: PickerOptions) => pick('library', { ...PHOTO, ...options });
export const pickVideo = (options?: PickerOptions) => pick('library', { ...VIDEO, ...options });

/** Asks whether to take a photo or pick one. Gives nothing when the customer wants neither. */
export async function pickImageOrCamera({ title = '请选择方式', ...options }: PickerOptions & { title?: string } = {}) {
  const choice = await showSheetOptions(title, ['本地拍摄', '从相册选择']);
  return [takePhoto, pickImage][choice]?.({ selectionLimit: 1, ...options });
}

/** Saves a video into the phone's album and tells the customer how it went. */
export async function saveVideoToLocal(address: string, okText = '视频保存成功！', failText = '视频保存失败！') {
  if (!(await mayWriteAlbum())) return;
  const toast = showInfo('保存中···', 99);
  const [error] = await to(photoLibrary.save(address, 'video'));
  removeLoading(toast);
  if (error && ISIOS) getIosAuth(allowAlbum());
  else showInfo(error ? failText : okText);
}

/** Saves a picture from the web into the album. A failed download shows nothing, and `onDone` is not called. */
export async function downLoadImageToLocal(address: string, onDone?: () => void): Promise<void> {
  const [notLoaded, base64] = await to(saveImageToLocalByUrl(address).then(localImageToBase64));
  if (notLoaded) return log.warn(`${address} was not downloaded`, notLoaded);
  const [notSaved] = await to(SaveImgToLocal(base64));
  onDone?.();
  showInfo(notSaved ? '图片保存失败，请您重新保存！' : '图片已保存本地！', 1.5);
}

/** Saves a picture, given as Base64 or as a data address, into the album. Rejects with "fail". */
export async function SaveImgToLocal(picture: string): Promise<'suc'> {
  if (!(await mayWriteAlbum())) throw 'fail';
  const path = `${files.cachesFolder}${getInitRandom(0, 10_000_000)}.png`;
  const [notWritten] = await to(files.writeBase64(path, bareBase64(picture)));
  if (notWritten) throw 'fail';

  const [notSaved] = await to(photoLibrary.save(path, 'photo'));
  await to(files.delete(path));
  if (!notSaved) return 'suc';
  getIosAuth(allowAlbum());
  throw 'fail';
}

async function pick(source: 'camera' | 'library', options: PickerOptions): Promise<Picked> {
  await checkAndroidPermissions(source === 'camera' ? 'CAMERA' : 'READ_EXTERNAL_STORAGE');
  const picking = mediaPicker[source](options);
  // An iPhone's film may come from iCloud, long after the picker has closed.
  const isSlow = ISIOS && options.mediaType === 'video';
  const [error, answer] = await to(isSlow ? withLoading('读取中...', picking, { seconds: 99 }) : picking);
  if (error) {
    showInfo(error.msg ?? NOT_PICKED);
    return [error, undefined];
  }
  if (answer.didCancel) return [answer, undefined];

  const asset = answer.assets?.[0];
  if (!asset) return [true, undefined];
  const { base64 = '', ...media } = asset;
  return [undefined, { ...media, data: base64 }];
}

async function mayWriteAlbum(): Promise<boolean> {
  return !ISANDROID || getAndroidAuthByName('WRITE_EXTERNAL_STORAGE', allowAlbum());
}
