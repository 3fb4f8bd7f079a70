import { Image } from 'expo-image';

export const images = {
  /** Empties the pictures kept in memory and on disk. Tells whether it did. */
  async clearCache(): Promise<boolean> {
    const cleared = await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]).catch(() => [false]);
    return cleared.every(Boolean);
  },
};
