import { log } from '#/core/log';
import type { VideoStore } from '#/core/records/owner';
import { UploadConfig } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { showAlert, showFail, showModal } from '#/platform/dialogs';
import type { Progress } from '#/platform/files';
import { hash } from '#/platform/hash';
import { type UploadAnswer, upload } from '#/platform/upload';
import { createQiNiuConfig, createQiNiuVideoConfig, hmacSha1, type UploadTicket } from './files/uploadToken';
import { guid } from './guid';

// Files go straight to the storage service; the API server only ever hears their addresses.

export interface Uploaded {
  /** The key in the bucket. */
  fileName: string;
  /** The public address. */
  serverPath: string;
}

type OnProgress = (progress: Progress) => void;

const REFUSALS: Record<number, string> = { 401: '请重新登录' };

/** Uploads the Base64 of a picked picture. A failure is shown, and rejects. */
export function doImImageUploadQiQiu(fileName: string, base64: string): Promise<Uploaded> {
  return uploadPicture(fileName, base64).catch((error) => {
    showFail('上传失败');
    throw error;
  });
}

/** The same for a picture given as Base64 or as a data address. */
export function doUploadQiQiu(fileName: string, picture: string): Promise<Uploaded> {
  return doImImageUploadQiQiu(fileName, bareBase64(picture));
}

/** Uploads a picture without a toast; rejects with a text for the caller to show. */
export async function uploadImageToQiQiu(picture: { fileName?: string; base64?: string }): Promise<Uploaded> {
  if (!picture.base64) throw 'base64为空~';
  const [error, uploaded] = await to(uploadPicture(picture.fileName ?? `${guid()}.png`, bareBase64(picture.base64)));
  if (error) throw '上传失败~';
  return uploaded;
}

/** Uploads a voice clip. Never rejects. */
export async function doUploadFileQiQiu(
  path: string,
  onProgress?: OnProgress,
): Promise<({ result: true } & Uploaded) | { result: false }> {
  const ticket = createQiNiuConfig(path);
  const done = await uploadFile(HttpConfig.UP_HOST_Z1, ticket, path, onProgress);
  return done ? { result: true, ...inOwnBucket(ticket) } : { result: false };
}

/** Uploads a video; `serverPath` is its WebM copy. Rejects with a text, and leaves the file for another try. */
export async function uploadFileQiQiu(
  storage: Partial<VideoStore> | undefined,
  path: string,
  onProgress?: OnProgress,
): Promise<Uploaded & { serverPathMp4: string }> {
  if (!storage?.AccessKey && !storage?.SecretKey) throw '七牛云存储未配置';
  const ticket = createQiNiuVideoConfig(storage, path);
  if (!(await uploadFile(HttpConfig.UP_HOST_Z2, ticket, path, onProgress))) throw '上传失败~';
  return {
    fileName: ticket.formInput.key,
    serverPath: `${storage.Domain}/${ticket.out.outWebm}`,
    serverPathMp4: `${storage.Domain}/${ticket.out.outMp4}`,
  };
}

/** Sends a picture's Base64. A refusal raises an alert and rejects with the host's answer. */
export async function uploadFileToQiniu(base64: string, { uptoken, formInput }: UploadTicket): Promise<UploadAnswer> {
  const answer = await upload.postText(
    `${HttpConfig.UP_HOST_Z1}/putb64/-1/key/${hash.base64UrlSafe(formInput.key)}`,
    { 'Content-Type': 'application/octet-stream', Authorization: `UpToken ${uptoken}` },
    base64,
  );
  if (answer.status === 200) return answer;
  if (isRefusal(answer)) showAlert(REFUSALS[answer.status] ?? '提交失败');
  throw answer;
}

/** Asks the storage service to delete an upload after so many days. */
export async function setQiNiuDeleteAfterDays(key: string, days = 7, entryPrefix = `${UploadConfig.BUCKET}:`) {
  const { ACCESS_KEY, SECRET_KEY, MANAGEMENT_HOST } = UploadConfig;
  const path = `/deleteAfterDays/${hash.base64(entryPrefix + key)}/${days}`;
  const type = 'application/x-www-form-urlencoded';
  const host = MANAGEMENT_HOST.replace(/^\w+:\/\/|\/.*/g, '');
  const signature = hmacSha1(`POST ${path}\nHost: ${host}\nContent-Type: ${type}\n\n`, SECRET_KEY);

  const headers = { 'Content-Type': type, Authorization: `Qiniu ${ACCESS_KEY}:${signature}` };
  const answer = await upload.postText(MANAGEMENT_HOST + path, headers, '');
  if (answer.status === 200) return answer;
  if (isRefusal(answer)) {
    void showModal(answer.status === 401 ? '设置过期身份失效' : '设置过期提交失败', 1, '温馨提示');
  }
  throw answer;
}

/** Screenshots and canvases give a data address, sometimes in quotes. */
export function bareBase64(picture: string): string {
  return picture.replaceAll('"', '').replace(/data:image\/(png|jpe?g);base64,/, '');
}

async function uploadPicture(fileName: string, base64: string): Promise<Uploaded> {
  const ticket = createQiNiuConfig(fileName);
  await uploadFileToQiniu(base64, ticket);
  return inOwnBucket(ticket);
}

async function uploadFile(host: string, { formInput, uptoken }: UploadTicket, file: string, onProgress?: OnProgress) {
  const [error, answer] = await to(upload.postFile(host, { key: formInput.key, token: uptoken, file }, onProgress));
  if (answer?.status !== 200) log.warn(`${formInput.key} was not uploaded`, error ?? answer);
  return answer?.status === 200;
}

function inOwnBucket({ formInput: { key } }: UploadTicket): Uploaded {
  return { fileName: key, serverPath: `${HttpConfig.IMAGEURL}/${key}` };
}

function isRefusal({ status }: UploadAnswer): boolean {
  return !(status >= 200 && status < 300) && status !== 304;
}
