import { number, record, text } from '#/core/readers';
import { files } from '#/platform/files';
import type { ChatMessage } from '../chatRecords';
import { EnumMessageSendType } from '../messageKinds';

const { image, acc } = EnumMessageSendType();

const readPending = record({
  fileName: text,
  filePath: text,
  width: number,
  height: number,
  pendingUrl: text,
  base64Image: text,
});
const readClip = record({ url: text, dur: number });

/** Where the file of a message lies that has not been uploaded yet. */
export function localFileOf({ contentType, data }: ChatMessage): string | undefined {
  if (contentType === image.value) {
    const { pendingUrl, filePath } = readPending(data) ?? {};
    return pendingUrl && filePath;
  }
  const clip = contentType === acc.value ? readClip(data) : undefined;
  return isUploaded(clip?.url) ? undefined : clip?.url;
}

/** The message with its file at this address, and without a copy of it. */
export function withLocalFile(message: ChatMessage, address: string | undefined): ChatMessage {
  if (!address) return message;
  const isPicture = message.contentType === image.value;
  const content = isPicture
    ? { ...readPending(message.data), filePath: address, pendingUrl: address, base64Image: '' }
    : { ...readClip(message.data), url: address };
  return { ...message, data: JSON.stringify(content) };
}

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
  if (isUploaded(url)) return data;
  const clip = await (await uploading()).doUploadFileQiQiu(url);
  if (!clip.result) throw new Error('The voice message was not uploaded');
  return JSON.stringify({ url: clip.serverPath, dur });
}

function isUploaded(address = ''): boolean {
  return /^https?:/.test(address);
}

/** Signing an upload takes much code, which the start of the app can do without. */
const uploading = () => import('#/services/upload');
