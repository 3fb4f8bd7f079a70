/*
 * Holds the one video of a house and takes it from picking or recording through upload to handing
 * in. A picked file is checked for length and size before it is uploaded, and a recording arrives
 * as the `getVideoUrl` event; both end in `take`, which shows the clip and then looks for a cover.
 * `setClip` is the one place that changes the clip, so that the saved draft follows it. A clip on
 * file can still be played, but `remove` leaves it alone.
 */
import { alertOn } from '#/core/alertOn';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { record, text } from '#/core/readers';
import type { Located } from '#/core/records/city';
import type { BackOfficeId, VerifiedHouse, VideoStore } from '#/core/records/owner';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { Draft } from '#/core/session/drafts';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { isIOS } from '#/platform/device';
import { showFail, showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { getVideoCover, getVideoSize } from '#/services/files/localFiles';
import { pickVideo } from '#/services/files/media';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import { uploadImageToQiQiu } from '#/services/upload';
import { pickAndUpload } from '#/ui/form/picture/pickAndUpload';
import { submit } from '#/ui/form/submit';
import { ask, askBeforeHandingIn, finishTask } from '../dialogs';
import { requestWithMedia } from '../uploads/FiledHouse';
import { LARGEST_VIDEO_MB, MEGABYTE, type StoredVideo, VideoUpload } from './VideoUpload';

const LONGEST_SECONDS = 60;
/** So long a hidden player gets to tell a video's length. */
const MEASURING_MS = 5000;

/** It may come from a link. */
const filedVideo = record({ MediaUrl: text, ImgUrl: text });

interface Clip {
  serverPath: string;
  serverPathMp4?: string;
  videoCover?: string;
  /** The back office has it: it can only be watched. */
  isFiled?: boolean;
}

/** The one video of a house: shown when it has one, else picked or recorded, uploaded and handed in. */
export class HouseVideoModel {
  clip?: Clip;
  /** A picked file whose length the view is to find out. */
  measuring?: { uri: string; report(seconds?: number): void };
  readonly upload = new VideoUpload();
  private readonly config: Loader<{ VideoSet?: VideoStore }>;
  /** The clip from its upload until it is handed in or deleted. */
  private readonly draft: Draft<Clip>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly houseId: BackOfficeId | undefined,
    /** Asked before a submission closes the screen. */
    private readonly mayClose?: () => Promise<boolean>,
  ) {
    this.config = new Loader(visit, () => OwnerService.getQiNiuConfig(this.house()));
    this.draft = new Draft(`video/${houseId}`);
    makeModel(this);
    // Reading takes time: a clip that has come meanwhile, filed or new, must not be overwritten by
    // the draft.
    this.draft.read().then((clip) => clip && !this.clip && this.setClip(clip));
    visit.listenOnTop('getVideoUrl', this.take);
  }

  get isUnsent(): boolean {
    return !!this.clip && !this.clip.isFiled;
  }

  /**
   * What is on file wins over an unsent clip and, through `setClip`, ends its draft. Without a
   * `MediaUrl` nothing changes.
   */
  showExisting(given: VerifiedHouse['Video']): void {
    const video = filedVideo(given);
    if (!video?.MediaUrl) return;
    // The back office names the WebM copy alone, which iPhones do not play.
    const serverPathMp4 = isIOS() ? video.MediaUrl.replace(/\.webm$/, '.mp4') : undefined;
    this.setClip({ serverPath: video.MediaUrl, serverPathMp4, videoCover: video.ImgUrl, isFiled: true });
  }

  play(): void {
    push('videoPlayScreen', { videoUrl: this.clip?.serverPathMp4 ?? this.clip?.serverPath });
  }

  add(): void {
    const setting = this.config.value?.VideoSet;
    if (!setting) {
      // A configuration that failed to load is asked for again, so a later tap may work; this one
      // ends with the message.
      if (this.config.failure) this.config.reload();
      return void showInfo('暂未启用该功能!', 1.5);
    }
    alertOn(this.visit, '请选择上传视频方式？', [
      { text: '本地上传', onPress: () => this.visit.once('video', () => this.uploadPicked(setting)) },
      { text: '拍摄上传', onPress: () => push('videoRecord', { setting, houseId: this.houseId }) },
      { text: '取消', style: 'cancel' },
    ]);
  }

  async remove(): Promise<void> {
    // `isUnsent` is read after the answer, since the clip may have been handed in while the
    // question was open.
    if ((await ask(this.visit, '确认删除该视频吗？')) && this.isUnsent) this.setClip(undefined);
  }

  replaceCover(): Promise<void> {
    return this.visit.once('pick', async () => {
      const videoCover = await pickAndUpload();
      // The new object also makes the check at the end of `take` fail, so a late automatic cover
      // cannot replace the chosen one.
      if (videoCover && this.clip) this.setClip({ ...this.clip, videoCover });
    });
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      if (!(await askBeforeHandingIn(this.visit))) return;
      const { clip } = this;
      if (!clip) return;
      const video = {
        PrpId: this.houseId,
        MediaUrl: clip.serverPath,
        ImgUrl: clip.videoCover ?? '',
        MediaMp4Url: clip.serverPathMp4,
        Description: '业主自主上传',
      };
      const request = sendOnce({
        form: this.visit,
        about: ['house video', video],
        send: async () => {
          const house = await this.house();
          const { cityCode: CityCode } = await placeOf(house);
          const Mobile = nimStore.currentUserInfo.phone;
          return OwnerService.uploadErpHouseVideo(house, { Mobile, VideoInfo: video, CityCode });
        },
        // Decides whether an upload without an answer got through. Either address on file counts,
        // and the empty object stands for a successful answer.
        findOut: async () => {
          const filed = (await this.requestFiled())?.MediaUrl;
          return !!filed && [video.MediaUrl, video.MediaMp4Url].includes(filed) && {};
        },
      });
      // After a failure, what is on file is looked up; if that fails too, `showExisting` gets
      // undefined and the clip stays unsent for another try.
      if (!(await submit('上传中...', request, { mask: true, visit: this.visit, failSeconds: 1.5 }))) {
        // A house has one video: once another is on file, this one can never be handed in.
        this.showExisting((await to(this.requestFiled()))[1]);
        return;
      }
      // Marked as filed before the screen closes, so the draft is gone and `isUnsent` is false
      // when `mayClose` is asked.
      this.setClip({ ...clip, isFiled: true });
      await finishTask(this.visit, 'isEnterWelfareAllowanceForUploadVideo', this.mayClose);
    });
  }

  private async requestFiled(): Promise<VerifiedHouse['Video']> {
    return (await requestWithMedia(this.houseId)).data?.detailData?.Video;
  }

  /** Its company keeps the films. */
  private async house(): Promise<Located> {
    return houseOf({ houseGuid: (await requestWithMedia(this.houseId)).data?.detailData?.HouseGuid });
  }

  private async uploadPicked(store: VideoStore): Promise<void> {
    const [, picked] = await pickVideo();
    if (!picked) return;
    // A length of 0 counts as unknown and goes on to the player, then to the limit itself, which
    // passes.
    const seconds = picked.seconds || (await this.measure(picked.uri)) || LONGEST_SECONDS;
    if (Math.trunc(seconds) > LONGEST_SECONDS) return void showFail(`文件时长最大${LONGEST_SECONDS}s，请重新上传`);

    const [failure, bytes = 0] = await to(getVideoSize(picked.uri));
    // Other failures leave `bytes` at 0, so the size check lets the file through.
    if (failure?.code === 500) return void showFail(failure.msg);
    if (Math.trunc(bytes / MEGABYTE) > LARGEST_VIDEO_MB)
      return void showFail(`文件超过最大${LARGEST_VIDEO_MB}MB限制，请压缩视频后上传`);

    // Checking may take seconds; if she has left by then, no upload begins.
    const stored = !this.visit.ended && (await this.upload.send(store, picked.uri));
    if (stored) await this.take(stored);
  }

  private async measure(uri: string): Promise<number | undefined> {
    // The promise settles with the first report, whether from the view's hidden player or from the
    // timer; later ones have no effect.
    const seconds = await new Promise<number | undefined>((report) => {
      this.measuring = { uri, report };
      this.visit.after(MEASURING_MS, () => report(undefined));
    });
    this.endMeasuring();
    // NaN and infinite lengths count as unknown.
    return Number.isFinite(seconds) ? seconds : undefined;
  }

  private endMeasuring(): void {
    this.measuring = undefined;
  }

  /** The clip shows at once; its cover follows, unless the owner has changed something meanwhile. */
  private async take({ serverPath, serverPathMp4 }: StoredVideo): Promise<void> {
    // This object is the mark by which the last line knows that no other clip, cover or deletion
    // has come since.
    const clip = { serverPath, serverPathMp4 };
    this.setClip(clip);
    const frame = await getVideoCover({ url: serverPathMp4 });
    if (frame.code !== 0) return;
    const [, cover] = await to(uploadImageToQiQiu({ base64: frame.result }));
    if (this.clip === clip) this.setClip({ ...clip, videoCover: cover?.serverPath ?? Constants.DEFAULT_VIDEO_COVER });
  }

  /**
   * `isUnsent` reads `clip`, so the clip has to be set first. A filed or missing clip saves
   * undefined, which clears the draft.
   */
  private setClip(clip: Clip | undefined): void {
    this.clip = clip;
    this.draft.save(this.isUnsent ? clip : undefined);
  }
}
