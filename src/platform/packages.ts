/*
 * Wraps the file library for installation packages: where they lie, whether one is there, and
 * loading, removing and opening it.
 */
import blobUtil from 'react-native-blob-util';

/** What the system's download notification shows. */
interface DownloadNotice {
  title: string;
  description: string;
  type: string;
}

/** Android's installation packages, loaded by the system's download manager. */
export const packages = {
  folder: (): string => blobUtil.fs.dirs.DownloadDir,

  exists: (path: string): Promise<boolean> => blobUtil.fs.exists(path),

  remove: (path: string): Promise<void> => blobUtil.fs.unlink(path),

  // `type` is passed on as `mime`, while title and description keep their names. The promise
  // resolves to the path that the library reports for the finished file.
  async download(address: string, path: string, { type, ...texts }: DownloadNotice): Promise<string> {
    const addAndroidDownloads = { useDownloadManager: true, notification: true, path, mime: type, ...texts };
    return (await blobUtil.config({ addAndroidDownloads }).fetch('GET', address)).path();
  },

  async install(path: string, type: string): Promise<void> {
    await blobUtil.android.actionViewIntent(path, type);
  },
};
