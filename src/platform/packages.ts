import { File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { nativeModule } from './nativeModule';

/** What the system's download notification shows. */
interface DownloadNotice {
  title: string;
  description: string;
  type: string;
}

interface DownloadManager {
  /** The device's download folder, as a file address. */
  folder: string;
  download(address: string, path: string, notice: DownloadNotice): Promise<string>;
}

const GRANT_READ_URI_PERMISSION = 1;

const manager = () => nativeModule<DownloadManager>('DownloadManager');

/** Android's installation packages. Without the system's download manager the app loads them itself, unannounced. */
export const packages = {
  folder: (): string => (manager()?.folder ?? Paths.cache.uri).replace(/\/$/, ''),

  exists: async (path: string): Promise<boolean> => new File(path).exists,

  remove: async (path: string): Promise<void> => new File(path).delete(),

  async download(address: string, path: string, notice: DownloadNotice): Promise<string> {
    return manager()?.download(address, path, notice) ?? (await File.downloadFileAsync(address, new File(path))).uri;
  },

  async install(path: string, type: string): Promise<void> {
    const data = new File(path).contentUri;
    await startActivityAsync('android.intent.action.VIEW', { data, type, flags: GRANT_READ_URI_PERMISSION });
  },
};
