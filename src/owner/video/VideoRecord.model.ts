/*
 * Runs one visit to the recording screen: record a clip, then retake, save or send it. Whether a
 * clip exists is told by uri, and keep is the one place that changes it, clearing the recording
 * flag and updating the stored draft along with it. The button, the time limit, a covered screen
 * and the app going to the background merely stop the camera; the waiting record call in
 * toggleRecording then delivers the result.
 */
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { askPermission } from '#/core/permission';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { to } from '#/core/to';
import type { CameraHandle } from '#/platform/camera';
import { files } from '#/platform/files';
import { saveVideoToLocal } from '#/services/files/media';
import { LARGEST_VIDEO_MB, MEGABYTE, VideoUpload } from './VideoUpload';

export const COUNTDOWN_SECONDS = 60;
/** The recording ends while the ring still reads 10. */
const LONGEST_MS = (COUNTDOWN_SECONDS - 10) * 1000;

const CAMERA_RATIONALE = {
  title: '相机使用许可',
  message: '我们需要你的许可才能使用你的照相手机',
  buttonPositive: '确定',
};

export class VideoRecordModel {
  /** On Android, once the permission has been asked for. */
  mayOpenCamera = false;
  isFlashOn = false;
  facing: 'back' | 'front' = 'back';
  isRecording = false;
  /** The recorded file. With one, the player stands in place of the camera. */
  uri?: string;
  readonly upload = new VideoUpload();
  private camera: CameraHandle | null = null;
  /** Holds the recording's address while this screen is open, so that it survives an app that is closed over it. */
  private readonly draft: Draft<string>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['videoRecord'],
  ) {
    this.draft = new Draft(`recording/${params.houseId}`);
    // Methods are handed on bare, such as stopRecording below and attach in the view, so they rely
    // on this call having bound them first.
    makeModel(this);
    this.open();
    visit.onEnd(() => this.draft.discard());
    visit.onCovered(this.stopRecording);
    visit.listen('APP_BG', this.stopRecording);
  }

  attach(camera: CameraHandle | null): void {
    this.camera = camera;
  }

  toggleFlash(): void {
    this.isFlashOn = !this.isFlashOn;
  }

  toggleFacing(): void {
    if (!this.isRecording) this.facing = this.facing === 'back' ? 'front' : 'back';
  }

  async toggleRecording(): Promise<void> {
    const { camera } = this;
    if (!camera) return;
    if (this.isRecording) return camera.stop();

    this.isRecording = true;
    // The limit is 50,000 ms. It is cancelled once record settles, or it would cut into the next
    // recording.
    const cancelCountdown = this.visit.after(LONGEST_MS, () => camera.stop());
    const [failure, uri] = await to(camera.record({ maxFileSize: LARGEST_VIDEO_MB * MEGABYTE }));
    cancelCountdown();
    if (failure) log.warn('The recording failed', failure);
    // A clip that arrives after the visit has ended is dropped, since keep would store again the
    // draft that onEnd discards.
    if (!this.visit.ended) this.keep(uri);
  }

  retake(): void {
    this.keep(undefined);
  }

  save(): Promise<void> {
    return this.visit.once('save', () => (this.uri ? saveVideoToLocal(this.uri) : undefined));
  }

  send(): Promise<void> {
    return this.visit.onceForGood('upload', async () => {
      // Without a clip, or after a failed upload, stored is undefined and the result is false,
      // with uri left for another try.
      const stored = this.uri && (await this.upload.send(this.params.setting, this.uri));
      if (!stored) return false;
      this.visit.close();
      // Listeners run after the visit has been closed. The route's own params are spread last, so
      // they win over a stored field of the same name.
      emit('getVideoUrl', { ...stored, ...this.params.params });
      return true;
    });
  }

  private async open(): Promise<void> {
    const uri = await this.draft.read();
    // A failed check leaves undefined at index 1 and so counts as a missing file. This runs before
    // the camera may open, so an old clip cannot replace a new one.
    if (uri && (await to(files.exists(uri)))[1] && !this.visit.ended) this.keep(uri);
    await askPermission('CAMERA', CAMERA_RATIONALE);
    this.openCamera();
  }

  private stopRecording(): void {
    if (this.isRecording) this.camera?.stop();
  }

  private openCamera(): void {
    this.mayOpenCamera = true;
  }

  private keep(uri: string | undefined): void {
    this.isRecording = false;
    this.uri = uri;
    this.draft.save(uri);
  }
}
