/*
 * Holds two loaders, one for the house and one for the agent, that tell whether the customer
 * follows them. `load` restarts both, and so they are reloaded when the screen comes to the front.
 * A toggle passes through the login, sends the opposite of the loaded state, and writes the new
 * state into the loader only after the request succeeded.
 */
import { Loader } from '#/core/loader';
import { number } from '#/core/readers';
import type { HouseVideo } from '#/core/records/video';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { followAgent, followHouse } from '#/services/follow';
import { afterLogin } from '#/services/loginGuard';
import { submit } from '#/ui/form/submit';
import type { VideoListModel } from './VideoList.model';

const TOAST_SECONDS = 1.5;

/**
 * `??` lets a `tradeTypeValue` of 0 stand; `tradeType` is used only where no number can be read.
 */
export const tradeOf = (house: HouseVideo) => number(house.tradeTypeValue) ?? house.tradeType;

/** Whether the customer follows the current video's house and its agent. */
export class FeedFollows {
  readonly collection: Loader<unknown>;
  readonly agentCollection: Loader<unknown>;

  constructor(private readonly feed: VideoListModel) {
    // Both requests read the feed when they run, not when they are built, so the same two loaders
    // serve each video in turn.
    const ofHouse = () =>
      feed.shareHouse && RealHouseService.getCollectionStatus(feed.shareHouse.guid, tradeOf(feed.shareHouse));
    const ofAgent = () => feed.agent && AgentCustomerService.getCollectionStatus(feed.agent.guid);
    this.collection = new Loader(feed.visit, ofHouse, { lazy: true });
    this.agentCollection = new Loader(feed.visit, ofAgent, { lazy: true });
    // A login, the house's page or the agent's may have changed them.
    feed.visit.onFront(() => Promise.all([this.collection.reload(), this.agentCollection.reload()]));
  }

  load(): void {
    void this.collection.restart();
    void this.agentCollection.restart();
  }

  readonly toggleHouse = () =>
    this.behindLogin('follow house', async (house) => {
      // Fixed before the request, since the loader may change while it runs. A state not loaded
      // yet counts as not following, so the tap follows.
      const follows = !this.collection.value;
      const request = followHouse(house.guid, tradeOf(house), follows);
      if (!(await submit('提交中···', request, { visit: this.feed.visit, failSeconds: TOAST_SECONDS }))) return;
      // She may have swiped on during the request. The result must not be written to another
      // house's state.
      if (this.feed.shareHouse?.guid === house.guid) this.collection.set(follows);
      showInfo(follows ? '已关注该房源' : '不再关注该房源', TOAST_SECONDS);
    });

  readonly toggleAgent = () =>
    this.behindLogin('follow agent', async ({ agentSimpleInfo: agent }) => {
      const follows = !this.agentCollection.value;
      const options = { visit: this.feed.visit, failSeconds: TOAST_SECONDS };
      if (!(await submit('提交中...', followAgent(agent?.guid, follows), options))) return;
      if (this.feed.agent?.guid === agent?.guid) this.agentCollection.set(follows);
      if (follows) showInfo('已关注该经纪人', TOAST_SECONDS);
    });

  private behindLogin(action: string, run: (house: HouseVideo) => Promise<void>): void {
    // `loop` is called without its object, so it must not rely on `this`.
    const { shareHouse, visit, loop } = this.feed;
    loop();
    // The house is captured before the login, so the action applies to the video that was tapped.
    if (shareHouse) afterLogin(() => visit.once(action, () => run(shareHouse)));
  }
}
