import { requestPermissionsAsync, saveToLibraryAsync } from 'expo-media-library/legacy';
import { files } from './files';

export const photoLibrary = {
  /** Takes a local file or a web address. */
  async save(source: string, kind: 'photo' | 'video'): Promise<void> {
    const { granted } = await requestPermissionsAsync(true, [kind]);
    if (!granted) throw new Error('The photo library may not be written');
    if (!/^https?:/.test(source)) return saveToLibraryAsync(source);

    // The library reads only local files, and tells their kind by the ending.
    const copy = `${files.cachesFolder}${Date.now()}.${kind === 'video' ? 'mp4' : 'png'}`;
    try {
      await files.download(source, copy);
      await saveToLibraryAsync(copy);
    } finally {
      await files.delete(copy);
    }
  },
};
