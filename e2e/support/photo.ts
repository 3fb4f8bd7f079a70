import path from 'node:path';

/** What a test picks from the album. */
export const PHOTO = path.join(__dirname, '../../backend/photos/living-01.webp');
