import type { images as phoneImages } from './images';

/** A browser keeps its cache to itself. */
export const images: typeof phoneImages = { clearCache: async () => false };
