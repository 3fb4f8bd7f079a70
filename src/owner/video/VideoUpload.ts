import { makeModel } from '#/core/model';
import type { VideoStore } from '#/core/records/owner';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import type { Progress } from '#/platform/files';
import { uploadFileQiQiu } from '#/services/upload';

export const LARGEST_VIDEO_MB = 300;
export const MEGABYTE = 2 ** 20;

export type StoredVideo = Awaited<ReturnType<typeof uploadFileQiQiu>>;

/** The way of a video file into the cloud store, for the overlay that shows it. */
export class VideoUpload {
  /** Missing while nothing is being uploaded. Never 100: the store has yet to answer then. */
  percent?: number;

  constructor() {
    makeModel(this);
  }

  /** Gives nothing once the owner has been told why it failed. The file stays for another try. */
  async send(store: Partial<VideoStore> | undefined, uri: string): Promise<StoredVideo | undefined> {
    this.percent = 0;
    const [failure, stored] = await to(uploadFileQiQiu(store, uri, this.report));
    this.end();
    if (failure) showFail(failure);
    return stored;
  }

  private report({ loaded, total }: Progress): void {
    if (this.percent !== undefined && total > 0) this.percent = Math.min(Math.trunc((loaded / total) * 100), 99);
  }

  private end(): void {
    this.percent = undefined;
  }
}
