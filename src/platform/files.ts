import { File, Paths } from 'expo-file-system';
import { legalAddress } from './legalAddress';

export interface Progress {
  loaded: number;
  total: number;
}

export const files = {
  /** The system may empty this folder at any time. It ends in a slash. */
  cachesFolder: Paths.cache.uri,

  exists: async (path: string): Promise<boolean> => fileAt(path).exists,

  /** A file that is not there is no failure. */
  async delete(path: string): Promise<void> {
    const file = fileAt(path);
    if (file.exists) file.delete();
  },

  /** In bytes; 0 for a file that is not there. */
  size: async (path: string): Promise<number> => fileAt(path).size ?? 0,

  readBase64: async (path: string): Promise<string> => fileAt(path).base64(),

  async writeBase64(path: string, base64: string): Promise<void> {
    fileAt(path).write(base64, { encoding: 'base64' });
  },

  /** Rejects when the server refuses. */
  async download(address: string, path: string, onProgress?: (progress: Progress) => void): Promise<void> {
    await File.downloadFileAsync(legalAddress(address), fileAt(path), {
      idempotent: true,
      onProgress:
        onProgress && (({ bytesWritten, totalBytes }) => onProgress({ loaded: bytesWritten, total: totalBytes })),
    });
  },

  /** The file as a form takes it. On a phone that is a description, from which the bytes are read while sending. */
  async asBlob(path: string): Promise<Blob> {
    const description = { uri: addressOf(path), name: path.split('/').at(-1), type: 'application/octet-stream' };
    return description as unknown as Blob;
  },
};

function fileAt(path: string): File {
  return new File(addressOf(path));
}

function addressOf(path: string): string {
  return path.startsWith('/') ? `file://${path}` : path;
}
