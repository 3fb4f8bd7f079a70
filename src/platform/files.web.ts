/*
 * Gives a page the phone's file functions on top of a map of blobs. Writes and downloads fill the
 * map; a read looks there first and otherwise fetches the path, so both kinds of address are read
 * alike.
 */
import type { files as phoneFiles } from './files';

/** A page has no folders: what the app writes is kept in memory. Picked and recorded files are `blob:` addresses. */
const written = new Map<string, Blob>();

export const files: typeof phoneFiles = {
  cachesFolder: 'memory:caches/',

  exists: (path) => read(path).then(Boolean, () => false),

  async delete(path) {
    // A path that is not in the map is taken for a `blob:` address, whose memory is held until it
    // is revoked.
    if (!written.delete(path)) URL.revokeObjectURL(path);
  },

  size: async (path) => (await read(path)).size,

  async readBase64(path) {
    const reader = new FileReader();
    reader.readAsDataURL(await read(path));
    await new Promise((resolve, reject) => Object.assign(reader, { onload: resolve, onerror: reject }));
    // Cuts the `data:` prefix up to its comma, as base64 itself has none.
    return String(reader.result).replace(/^.*,/, '');
  },

  async writeBase64(path, base64) {
    written.set(path, new Blob([Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0))]));
  },

  download: (address, path, onProgress) =>
    new Promise((resolve, reject) => {
      const request = new XMLHttpRequest();
      request.open('GET', address);
      request.responseType = 'blob';
      request.onprogress = ({ loaded, total }) => onProgress?.({ loaded, total });
      request.onerror = () => reject(new Error(`Could not download ${address}`));
      request.onload = () => {
        // `onload` also fires for answers such as 404, whose body must not be kept as the file.
        if (request.status !== 200) return reject(new Error(`${address} answered with ${request.status}`));
        written.set(path, request.response);
        resolve();
      };
      request.send();
    }),

  asBlob: read,
};

async function read(path: string): Promise<Blob> {
  const kept = written.get(path);
  if (kept) return kept;
  const response = await fetch(path);
  if (!response.ok) throw new Error(`Could not read ${path}`);
  return response.blob();
}
