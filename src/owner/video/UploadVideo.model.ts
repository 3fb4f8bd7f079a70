/*
 * Holds one house's video for its page and puts a question before leaving while that video is
 * unsent.
 */
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { askBeforeLeaving, bindBackKey } from '../dialogs';
import { HouseVideoModel } from './HouseVideo.model';

export class UploadVideoModel {
  readonly video: HouseVideoModel;

  constructor(
    private readonly visit: ScreenVisit,
    { houseGuid, videoInfo }: RouteParams['uploadVideo'],
  ) {
    this.video = new HouseVideoModel(visit, houseGuid);
    this.video.showExisting(videoInfo);
    bindBackKey(visit, () => this.goBack());
  }

  /**
   * The page's back button and the back key both end here; a refusal leaves the visit open.
   */
  async goBack(): Promise<void> {
    if (!this.video.isUnsent || (await askBeforeLeaving(this.visit))) this.visit.close();
  }
}
