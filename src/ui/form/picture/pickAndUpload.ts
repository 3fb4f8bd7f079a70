import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { pickImage } from '#/services/files/media';
import { doImImageUploadQiQiu } from '#/services/upload';

/** What shows while the upload runs. It may also drop the address, by giving nothing. */
type Wait = (upload: Promise<string | undefined>) => Promise<string | undefined>;

const behindMask: Wait = (upload) => withLoading('上传中...', upload, { seconds: 0, mask: true });

/**
 * Lets the customer pick a photo, uploads it and gives its public address; nothing after a cancelled pick or a failed
 * upload, of which she has been told. By default the screen takes no taps meanwhile, so one picture goes at a time.
 */
export async function pickAndUpload(wait = behindMask): Promise<string | undefined> {
  const [, photo] = await pickImage();
  if (!photo) return undefined;
  return wait(to(doImImageUploadQiQiu(photo.fileName, photo.data)).then(([, stored]) => stored?.serverPath));
}
