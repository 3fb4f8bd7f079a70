/*
 * Holds whether the sheet of similar houses is open, and pages through its rows. Opening it starts
 * the paging afresh, and each page is asked for with the guids of the feed's shareHouse. Choosing
 * a house or its chat closes the sheet first and then leaves the rest to the actions of the feed.
 */
import { makeModel } from '#/core/model';
import type { HouseVideo } from '#/core/records/video';
import { withLoading } from '#/core/withLoading';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { type PageRequest, Paging } from '#/ui/paging';
import { RECOMMENDED_FIRST } from '../../videoQuery';
import type { VideoListModel } from '../VideoList.model';

/** Other filmed houses like that of the current video. */
export class RecommendedHouses {
  isOpen = false;
  readonly paging: Paging<HouseVideo>;

  constructor(private readonly feed: VideoListModel) {
    this.paging = new Paging(feed.visit, {
      request: (page) =>
        withLoading('数据加载中···', this.loadRecommendHouse(page), { seconds: 999, visit: feed.visit }),
    });
    makeModel(this);
  }

  open(): void {
    this.feed.loop();
    this.isOpen = true;
    void this.paging.restart();
  }

  close(): void {
    this.isOpen = false;
  }

  openHouse(house: HouseVideo): void {
    this.close();
    this.feed.actions.openHouse(house);
  }

  consult(house: HouseVideo): void {
    this.close();
    this.feed.actions.goChat(house);
  }

  private async loadRecommendHouse(page: PageRequest) {
    // Read before the await, so the guids are those of the house at the time of asking, even if
    // the feed moves on meanwhile. Without a house both go out as empty texts.
    const { estateGuid = '', guid: houseGuid = '' } = this.feed.shareHouse ?? {};
    const cityCode = await this.feed.list.cityCode();
    return LiveVideoService.getRecommendVideoList({
      ...page,
      estateGuid,
      cityCode,
      houseGuid,
      sort: RECOMMENDED_FIRST,
    });
  }
}
