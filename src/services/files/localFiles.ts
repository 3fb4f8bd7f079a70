import { log } from '#/core/log';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { ISANDROID } from '#/platform/device';
import { files, type Progress } from '#/platform/files';
import { type FrameOptions, videoFrame } from '#/platform/videoFrame';
import { newGuid } from '../guid';
import { plainFileExt } from './uploadToken';

/** Downloads a picture into the caches and gives its path. */
export async function saveImageToLocalByUrl(url: string, onProgress?: (progress: Progress) => void): Promise<string> {
  const address = url.replace('\\', '');
  const path = `${files.cachesFolder}${newGuid()}.${plainFileExt(address) ?? 'png'}`;
  await files.download(address, path, onProgress);
  return path;
}

/** Reads a temporary file and clears it away, also when it cannot be read. */
export function localImageToBase64(path: string): Promise<string> {
  return files.readBase64(path).finally(() => void clearLocalCacheImage(path));
}

/** Only Android needs this; iOS empties its caches by itself. */
export async function clearLocalCacheImage(path: string): Promise<void> {
  if (!ISANDROID) return;
  try {
    if (await files.exists(path)) await files.delete(path);
  } catch (error) {
    log.warn(`${path} was not deleted`, error);
  }
}

/** In bytes. Rejects with code 500 for no path, and with 400 when the size cannot be told. */
export async function getVideoSize(path: string | undefined): Promise<number> {
  if (!path) throw { msg: '文件路径不能为空！', code: 500 };
  const [error, size] = await to(files.size(path));
  if (error) {
    log.warn(`${path} could not be measured`, error);
    throw { msg: '获取文件大小异常！', code: 400 };
  }
  if (!size) throw { msg: '未获取到文件~', code: 400 };
  return size;
}

/** With code 0 `result` is the Base64 of an early frame; with any other it is the address of the default cover. */
export async function getVideoCover({ url, ...options }: { url?: string } & Partial<FrameOptions>) {
  const defaultCover = (code: 400 | 404 | 500) => ({ code, result: Constants.DEFAULT_VIDEO_COVER });
  if (!url) return defaultCover(404);

  const [failed, frame] = await to(videoFrame.take(url, { timeStamp: 500, format: 'png', ...options }));
  if (failed) return defaultCover(500);
  if (!frame.path) return defaultCover(400);

  const [unreadable, result] = await to(localImageToBase64(frame.path));
  return unreadable ? defaultCover(400) : { code: 0 as const, result };
}
