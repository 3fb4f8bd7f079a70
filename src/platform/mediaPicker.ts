import * as Picker from 'expo-image-picker';
import { ISANDROID, ISIOS } from './device';
import { files } from './files';

export interface PickerOptions {
  mediaType?: 'photo' | 'video';
  includeBase64?: boolean;
  /** Also read what the camera noted in the file. */
  includeExtra?: boolean;
  selectionLimit?: number;
  /** The longest recording, in seconds. */
  durationLimit?: number;
}

export interface PickedAsset {
  uri: string;
  fileName: string;
  width: number;
  height: number;
  /** The media type, such as "image/jpeg". */
  type?: string;
  /** Without the prefix of a data address. */
  base64?: string;
  /** The length of a video, where the picker knows it. */
  seconds?: number;
}

export interface PickerAnswer {
  didCancel?: true;
  assets?: PickedAsset[];
}

/** At 1 an iPhone's photos would grow to several times their size, and Android's stay HEIC. */
const QUALITY = 0.8;

/** In the browser both open a file input. */
export const mediaPicker = {
  async camera(options: PickerOptions): Promise<PickerAnswer> {
    // On Android she has been asked already; an iPhone's camera does not ask for itself.
    const { granted } = await (ISIOS ? Picker.requestCameraPermissionsAsync() : Picker.getCameraPermissionsAsync());
    if (!granted) throw { msg: '请打开相机权限' };
    return answerOf(await checked(Picker.launchCameraAsync(settingsOf(options)), options));
  },

  async library(options: PickerOptions): Promise<PickerAnswer> {
    return answerOf(await checked(Picker.launchImageLibraryAsync(settingsOf(options)), options));
  },
};

function settingsOf({ selectionLimit = 1, ...options }: PickerOptions): Picker.ImagePickerOptions {
  return {
    mediaTypes: options.mediaType === 'video' ? 'videos' : 'images',
    base64: options.includeBase64,
    exif: options.includeExtra,
    allowsMultipleSelection: selectionLimit !== 1,
    selectionLimit,
    quality: QUALITY,
    videoMaxDuration: options.durationLimit,
    // A film may lie only in iCloud.
    shouldDownloadFromNetwork: true,
  };
}

/** A browser lets its user choose any file, whose name alone tells the picker what it is. Only what it can read counts. */
async function checked(picking: Promise<Picker.ImagePickerResult>, { mediaType }: PickerOptions) {
  if (ISIOS || ISANDROID) return picking;
  const kind = mediaType === 'video' ? 'video' : 'image';
  const result = await picking.catch(() => undefined);
  const isMeant = ({ type, width, duration }: Picker.ImagePickerAsset) => type === kind && (width > 0 || !!duration);
  if (result?.canceled || result?.assets.every(isMeant)) return result;
  throw { msg: kind === 'video' ? '请选择视频文件' : '请选择图片文件' };
}

async function answerOf(result: Picker.ImagePickerResult): Promise<PickerAnswer> {
  if (result.canceled) return { didCancel: true };
  const assets = result.assets.map(({ uri, fileName, width, height, mimeType, base64, duration }) => ({
    uri,
    fileName: fileName ?? uri.slice(uri.lastIndexOf('/') + 1),
    width,
    height,
    type: mimeType,
    base64: base64 ?? undefined,
    // Phones count milliseconds, the browser seconds.
    ...(duration && Number.isFinite(duration) && { seconds: ISIOS || ISANDROID ? duration / 1000 : duration }),
  }));
  return { assets: ISIOS || ISANDROID ? await Promise.all(assets.map(trueToItsType)) : assets };
}

/** A phone gives every picture's Base64 as JPEG. A PNG must keep its transparency; a HEIC must not be named so. */
async function trueToItsType(asset: PickedAsset): Promise<PickedAsset> {
  if (!asset.base64) return asset;
  if (asset.type === 'image/png') return { ...asset, base64: await files.readBase64(asset.uri) };
  return { ...asset, type: 'image/jpeg', fileName: asset.fileName.replace(/(\.\w+)?$/, '.jpg') };
}
