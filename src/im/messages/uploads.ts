import { number, record, text } from '#/core/readers';
import { files } from '#/platform/files';
import type { ChatMessage } from '../chatRecords';
import { EnumMessageSendType } from '../messageKinds';

const { image, acc } = EnumMessageSendType();

export const readPending = record({
  fileName: text,
  filePath: text,
  width: number,
  height: number,
  pendingUrl: text,
  base64Image: text,
});
const readClip = record({ url: text, dur: number });

/** The content as it is sent. What still lies on the phone is uploaded first; rejects when that fails. */
export async function uploaded({ contentType, data }: ChatMessage): Promise<string> {
  if (contentType === image.value) return uploadedPicture(data);
  return contentType === acc.value ? uploadedClip(data) : data;
}

async function uploadedPicture(data: string): Promise<string> {
  const { pendingUrl, fileName = '', filePath = '', base64Image, width, height } = readPending(data) ?? {};
  if (!pendingUrl) return data;
  const base64 = base64Image || (await files.readBase64(filePath));
  const { serverPath } = await (await uploading()).doImImageUploadQiQiu(fileName, base64);
  return JSON.stringify({ url: serverPath, width, height });
}

async function uploadedClip(data: string): Promise<string> {
  const { url = '', dur } = readClip(data) ?? {};
  if (/^https?:/.test(url)) return data;
  const clip = await (await uploading()).doUploadFileQiQiu(url);
  if (!clip.result) throw new Error('The voice message was not uploaded');
  return JSON.stringify({ url: clip.serverPath, dur });
}

/** Signing an upload takes much code, which the start of the app can do without. */
const uploading = () => import('#/services/upload');
