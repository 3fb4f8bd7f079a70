import * as FileSystem from 'expo-file-system/legacy';

export interface Progress {
  loaded: number;
  total: number;
}

const BASE64 = { encoding: 'base64' } as const;

export const files = {
  /** The system may empty this folder at any time. Like the next one it ends in a slash. */
  cachesFolder: FileSystem.cacheDirectory ?? '',
  ownFolder: FileSystem.documentDirectory ?? '',

  exists: async (path: string): Promise<boolean> => (await FileSystem.getInfoAsync(addressOf(path))).exists,

  delete: (path: string): Promise<void> => FileSystem.deleteAsync(addressOf(path), { idempotent: true }),

  /** In bytes; 0 for a file that is not there. */
  async size(path: string): Promise<number> {
    const info = await FileSystem.getInfoAsync(addressOf(path));
    return info.exists ? info.size : 0;
  },

  readBase64: (path: string): Promise<string> => FileSystem.readAsStringAsync(addressOf(path), BASE64),

  writeBase64: (path: string, base64: string): Promise<void> =>
    FileSystem.writeAsStringAsync(addressOf(path), base64, BASE64),

  async download(address: string, path: string, onProgress?: (progress: Progress) => void) {
    const download = FileSystem.createDownloadResumable(address, addressOf(path), {}, (sofar) =>
      onProgress?.({ loaded: sofar.totalBytesWritten, total: sofar.totalBytesExpectedToWrite }),
    );
    return { status: (await download.downloadAsync())?.status ?? 0 };
  },

  /** The file as a form takes it. On a phone that is a description, from which the bytes are read while sending. */
  async asBlob(path: string): Promise<Blob> {
    const description = { uri: addressOf(path), name: path.split('/').at(-1), type: 'application/octet-stream' };
    return description as unknown as Blob;
  },
};

function addressOf(path: string): string {
  return path.startsWith('/') ? `file://${path}` : path;
}
