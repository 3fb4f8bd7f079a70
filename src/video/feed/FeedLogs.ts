/*
 * Reports the current video in two independent ways. `begin` starts both for each new video: a
 * single view count after five seconds, and a timed visit that needs a logged-in customer as well
 * as a known house, estate and agent. The visit goes through `doCreatVisit`, which waits for those
 * facts, to `doStoreVisit`, which starts the timers. What has to be undone for the visit collects
 * in `stops`, which `clearLogger` runs when the video changes, the customer leaves or the screen
 * ends.
 */
import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { SALE } from '#/core/records/house';
import type { VisitLog } from '#/core/records/logs';
import type { HouseVideo } from '#/core/records/video';
import type { Stop } from '#/core/screen';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { HouseViewLogger } from '#/ui/detail/viewLog/HouseViewLogger';
import { whenKnown } from '#/ui/detail/viewLog/whenKnown';
import { TYPE_HOSUE, VisitTimer } from '#/ui/visitTimer';
import { tradeOf } from './FeedFollows';
import type { VideoListModel } from './VideoList.model';

/** A video counts as watched after so long. */
const WATCHED_MS = 5000;
/**
 * A video swiped past within this time starts no visit at all, because the next `begin` stops the
 * wait.
 */
const VISIT_DELAY_MS = 100;
/** Over the life of the screen. Once they are used up, each video gets one check. */
const FAILED_CHECKS = 9;
const VIDEO_VISIT = 5;

/** Tells the brokerage that the current video is watched, and for how long. */
export class FeedLogs {
  /**
   * Kept out of `stops`, so `clearLogger` leaves the view count pending; only the next `begin`
   * calls it off.
   */
  private cancelViewReport?: Stop;
  private stops: Stop[] = [];
  private visitIntervalCount = 0;

  constructor(private readonly feed: VideoListModel) {
    feed.visit.onEnd(() => this.clearLogger());
  }

  /** Another video, or none, has become current. */
  begin(): void {
    const { visit, shareHouse, recommendAgent } = this.feed;
    // Both cancellations come before the check for a house, so that a feed without a current video
    // also ends the last one's logs.
    this.cancelViewReport?.();
    this.clearLogger();
    if (!shareHouse) return;

    const view = { houseGuid: shareHouse.guid, agentGuid: recommendAgent?.guid ?? '' };
    this.cancelViewReport = visit.after(WATCHED_MS, () =>
      LiveVideoService.updateBrowseNumber(view).catch((error) => log.info('The view was not counted', error)),
    );
    this.stops.push(visit.after(VISIT_DELAY_MS, () => this.doCreatVisit()));
  }

  clearLogger(): void {
    // `splice(0)` empties the list before the stops run, so a second call does nothing and none
    // runs twice.
    for (const stop of this.stops.splice(0)) stop();
  }

  private doCreatVisit(): void {
    if (!nimStore.currentUserInfo.guid) return;
    // Failures add up across videos: after 4 failed checks, the next video is given 9 - 4 = 5.
    const wait = { everyMs: WATCHED_MS, checks: FAILED_CHECKS - this.visitIntervalCount };
    const find = () => {
      // Read afresh at each check, as the agent may arrive later than the video. Returning nothing
      // counts as a failed check.
      const { shareHouse: house, agent } = this.feed;
      if (house?.guid && house.estateGuid && agent?.guid) return { guid: house.guid, house, agent };
      this.visitIntervalCount++;
    };
    this.stops.push(whenKnown(this.feed.visit, wait, find, (known) => this.doStoreVisit(known)));
  }

  private doStoreVisit({ guid, house, agent }: { guid: string; house: HouseVideo; agent: Agent }): void {
    const estate = { guid: house.estateGuid, name: house.estateName };
    const logger = new HouseViewLogger(house, estate, nimStore.currentUserInfo, agent, house.tradeType ?? SALE);
    const timer = new VisitTimer(guid, videoVisit(house, agent), TYPE_HOSUE);
    timer.start();
    // Added once both exist, so the next `clearLogger` ends the timer first and then the logger.
    this.stops.push(
      () => timer.clear(),
      () => logger.clear(),
    );
  }
}

/**
 * A snapshot taken as the timer starts: `hour` is the device's local hour at that moment, and
 * `totalTime` begins at zero.
 */
function videoVisit(house: HouseVideo, agent: Agent): VisitLog {
  const { bathRoom, estateGuid, estateName, hall, price, rentPrice, room, houseNo } = house;
  return {
    actionType: VIDEO_VISIT,
    agentGuid: agent.guid,
    bathRoom,
    estateGuid,
    estateName,
    hall,
    hour: new Date().getHours(),
    houseGuid: house.guid,
    houseTitle: house.title,
    price,
    rentPrice,
    room,
    totalTime: '0',
    tradeType: tradeOf(house),
    useArea: house.buildingArea,
    houseImageUrl: house.coverImage,
    deep: 1,
    houseNo,
  };
}
