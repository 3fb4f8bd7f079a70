/*
 * Runs a broadcast that is on now: the viewer's watch address, the offers, the gifts, the panels
 * and a steady report that she is watching. The channel from the route is turned into text once
 * and serves the address, the room, the heartbeat and the gifts. One field names the open panel,
 * so opening one replaces another. Giving needs a login, and a login also makes the address anew,
 * since it carries the viewer.
 */
import { runInAction } from 'mobx';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import { text } from '#/core/readers';
import type { NewEstate } from '#/core/records/newHome';
import type { LiveGift } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { Setting } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { newGuid } from '#/services/guid';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { companyQuery, shareCard } from '#/services/share';
import { Host } from '../Host';
import { LoadedRoom } from '../LoadedRoom';
import { watchAddress } from './watchAddress';

const HEARTBEAT_MS = 5200;

type PanelName = 'deposit' | 'gifts' | 'houses' | 'share';

/** A broadcast that is running now. */
export class LivePlayerModel {
  address?: string;
  readonly host: Host;
  readonly loaded: LoadedRoom;
  panel?: PanelName;
  private readonly giftList: Loader<LiveGift[]>;
  private readonly channelId: string;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['livePlayer'],
  ) {
    const channelId = text(params.channelId) ?? '';
    // Stored before the address is made, which reads it; an empty channel gives no address.
    this.channelId = channelId;
    this.address = this.addressOfViewer();
    this.host = new Host(visit);
    this.loaded = new LoadedRoom(
      visit,
      { channelId },
      { category: { code: params.categoryCode }, onRoom: ({ agentGuid }) => this.host.meet(agentGuid) },
    );
    this.giftList = new Loader(visit, LiveVideoService.loadGiftList);
    makeModel(this);
    visit.onLogin(() => runInAction(() => (this.address = this.addressOfViewer())));
    // A report that fails is logged and nothing more: she goes on watching, and the next one is
    // sent at its time.
    visit.every(HEARTBEAT_MS, () =>
      LiveVideoService.sendOnlineTime({ channelId }).catch((error) =>
        log.info('The watching time was not taken', error),
      ),
    );
  }

  get gifts(): LiveGift[] {
    return rowsOf(this.giftList.value);
  }

  get depositHouse(): NewEstate[] {
    return this.loaded.offers.estates.filter(({ depositActivity }) => depositActivity);
  }

  /** When every estate takes deposits, the deposit panel shows them all. */
  get hasHouses(): boolean {
    const { houses, estates } = this.loaded.offers;
    // With 3 estates of which 2 take deposits, 3 > 2 holds and there is something left to show;
    // with 2 of 2 there is not.
    return houses.length > 0 || estates.length > this.depositHouse.length;
  }

  open(panel: PanelName): void {
    this.panel = panel;
  }

  closePanel(): void {
    this.panel = undefined;
  }

  /** The panel closes behind the tap, so a double tap gives one gift; whatever she taps after that is another. */
  give(gift: LiveGift): void {
    // The second of two quick taps ends here, before the login and the request.
    if (this.panel !== 'gifts') return;
    this.closePanel();
    // A new guid in the key keeps one gift from waiting behind another that is still unanswered.
    afterLogin(() =>
      this.visit.once(`gift ${newGuid()}`, async () => {
        const giving = { goodsGuid: gift.guid, channelId: this.channelId, sessionId: this.loaded.room?.sessionId };
        const [error] = await to(LiveVideoService.doGiveGiftByGuid(giving));
        if (error) showFail(error.msg);
      }),
    );
  }

  /** The room greets and lists its viewers by name. */
  private addressOfViewer(): string | undefined {
    return watchAddress(this.channelId, nimStore.currentUserInfo);
  }

  async share(target: 'chat' | 'moments'): Promise<void> {
    const { publisher = '', description = '', channelId, coverImage } = this.loaded.room ?? {};
    // The link leads to the booking page, which moves on to the live when it finds it begun, or to
    // the replay for those who come too late.
    const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/liveOrder/${channelId}${companyQuery(CHOSEN_CITY)}`;
    const isSent = await shareCard(target, {
      type: 'news',
      title: `《${publisher}》直播间火热直播中`,
      description,
      webpageUrl: link,
      path: link,
      thumbImage: coverImage || Constants.DEFAULT_HOUSE,
      userName: Setting.APPID,
    });
    // Sharing takes a while, so a panel she has opened meanwhile is left alone, as is the share
    // panel when nothing was sent.
    if (isSent && this.panel === 'share') this.closePanel();
  }
}
