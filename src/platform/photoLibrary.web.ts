import { files } from './files';
import type { photoLibrary as phoneLibrary } from './photoLibrary';

/** The browser reads the file only after the click has returned. */
const KEEP_MS = 60_000;

export const photoLibrary: typeof phoneLibrary = {
  async save(source, kind) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(await files.asBlob(source));
    link.download = /[\w-]+\.\w{1,5}$/.exec(source)?.[0] ?? (kind === 'video' ? 'video.mp4' : 'photo.png');
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), KEEP_MS);
  },
};
