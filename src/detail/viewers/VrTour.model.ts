/*
 * Holds the address of a tour and collects, in the background, what a share of it should say. The
 * constructor starts two independent loads, one for the estate and its agent and one for the
 * cover, and both write into `known`. Sharing reads whatever has arrived by then and fills the
 * rest with defaults, so it waits for neither.
 */
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { Estate } from '#/core/records/estate';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { CHOSEN_CITY } from '#/services/place';
import { shareMiniToWeChat } from '#/services/share';

/** The tour needs nothing but its address. All that is loaded here is for the share, which also goes out without it. */
export class VrTourModel {
  readonly address: string;
  showShare = false;
  private readonly estateGuid: string;
  private readonly known: { estate?: Estate; agent?: Agent; shareCoverImg?: string } = {};

  constructor(
    private readonly visit: ScreenVisit,
    { url, estateGuid }: RouteParams['vrTour'],
  ) {
    this.estateGuid = estateGuid ?? '';
    // The id is joined with `&`, so the url is expected to have a query already: "tour?m=1"
    // becomes "tour?m=1&communityId=" and the guid.
    this.address = `${url ?? ''}&communityId=${this.estateGuid}`;
    makeModel(this);
    // Each load has its own catch, so one that fails is logged and does not stop the other.
    for (const load of [this.loadEstate(), this.loadCover()]) {
      load.catch((error) => log.warn('The tour will be shared with less about its estate', error));
    }
  }

  setShowShare(show: boolean): void {
    this.showShare = show;
  }

  shareWechat(): void {
    const { estate, agent, shareCoverImg } = this.known;
    const path = `/pages/house/estateDetail?houseGuid=${this.estateGuid}&agentGuid=${agent?.guid ?? ''}`;
    const title = `${estate?.name ?? ''}均价${estate?.price ?? ''}元/平`;
    const img_small = shareCoverImg || Constants.DEFAULT_ESTATE;
    void shareMiniToWeChat({ about: estate ?? CHOSEN_CITY, webpageUrl: path, path, img_small, title });
    // Closes the sheet at once, without waiting for the outcome of the share.
    this.showShare = false;
  }

  private async loadEstate() {
    const { estateGuid } = this;
    const { data: estate } = await EstateService.getEstateById(estateGuid);
    if (!estate || this.visit.ended) return;
    // Stored before the agents are asked for, so name and price are there for the share even if
    // that second request fails. It cannot go out earlier, as it needs the position of the estate.
    this.known.estate = estate;
    const { lng, lat } = estate;
    const agents = await RealHouseService.getRealHouseRecommend(estate, { estateGuid, lng, lat });
    this.known.agent = agents.data?.[0];
  }

  private async loadCover() {
    const pictures = await ResourceService.getResource(this.estateGuid);
    this.known.shareCoverImg = pictures.data?.[0]?.serverPath;
  }
}
