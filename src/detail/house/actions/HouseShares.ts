/*
 * Shares the house to a WeChat chat as a mini-program card, or to Moments as a link. Both ways
 * first build a record, send it through addShareLog, and put the share guid that comes back into
 * what is shared. Without that guid nothing is shared. The route's activityShare decides which
 * record and link are used, and a successful share to Moments ends the reward for this page.
 */
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { ShareLog } from '#/core/records/logs';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { guid } from '#/services/guid';
import { askShareGuid } from '#/services/houseShare';
import { CHOSEN_CITY } from '#/services/place';
import { companyQuery, shareMiniToWeChat, shareToTimeline } from '#/services/share';
import { askToBindWechat } from '#/ui/detail/share/askToBindWechat';
import type { HouseDetailModel } from '../HouseDetail.model';

/** The `shareType` of a share record. */
const ACTIVITY_SHARE = 1;
const RESERVATION_SHARE = 5;

/** A link to Moments as it is recorded, and as it reads once the record has its guid. */
interface MomentsLink {
  record: ShareLog;
  /**
   * Called only after the record has been logged, as the guid does not exist before.
   */
  withGuid: (shareGuid: string) => string;
}

/** The house as a card in WeChat. */
export class HouseShares {
  /**
   * Lives as long as the page's model, so a newly opened page starts with false again.
   */
  private isInMoments = false;

  constructor(private readonly page: HouseDetailModel) {
    makeModel(this);
  }

  /** A share to Moments earns a red envelope, the first time. */
  get isRewarded(): boolean {
    return Boolean(this.page.params.activityShare) && !this.isInMoments;
  }

  /** A mini-program card to a chat. */
  async shareWechat(): Promise<void> {
    const { houseGuid, tradeType, agentGuid, fromWechat } = this.linkValues();
    const page = `/pages/house/secondHouseDetails?houseGuid=${houseGuid}&tradeType=${tradeType}&agentGuid=${agentGuid}&fromWechat=${fromWechat}`;
    // The activity record holds the path without a share guid, which is not known yet. An ordinary
    // share starts from an empty record, and addShareLog adds the house's number and fromWechat.
    const record = this.page.params.activityShare ? this.activityRecord(page, '') : {};
    const shareGuid = await this.addShareLog(record, { fromWechat });
    // Only undefined stops the share here.
    if (shareGuid === undefined) return;

    const path = `${page}&shareGuid=${shareGuid}`;
    await shareMiniToWeChat({ ...this.card(), webpageUrl: path, path, isCompress: false });
  }

  /** A link to Moments. */
  async shareTimeLine(): Promise<void> {
    const { params } = this.page;
    // An activity share needs the account's appOpenId. Without one the customer is asked to bind
    // WeChat, and no record is made.
    if (params.activityShare && !nimStore.account.appOpenId) return this.bindWechatFirst();

    const { record, withGuid } = params.activityShare ? this.activityLink() : this.reservationLink();
    const shareGuid = await this.addShareLog(record);
    if (shareGuid === undefined) return;
    // Noted only when the share reports success, so a share that did not go through leaves the
    // reward open.
    if (await shareToTimeline({ ...this.card(), webpageUrl: withGuid(shareGuid) })) this.noteMoments();
  }

  private noteMoments(): void {
    this.isInMoments = true;
  }

  /**
   * Closes the red envelope sheet before asking, and hands over a callback that opens it again.
   */
  private bindWechatFirst(): void {
    const { updateState } = this.page;
    updateState({ showActivity: false });
    askToBindWechat(() => updateState({ showActivity: true }));
  }

  /**
   * The recorded link and the shared one differ. With assist guid A and share guid S, the record
   * ends in /0/A?sessionGuid=…, while the shared link has /0/S?sessionGuid=… and &shareGuid=S at
   * its end. The session guid is made once, so both carry the same one.
   */
  private activityLink(): MomentsLink {
    const { agentGuid, fromWechat } = this.linkValues();
    const base = `${HttpConfig.CORVEL_TO_WEIXIN}/#/HouseDetail/${this.acitvityHouseGuid}/${agentGuid}/1/${this.page.data?.houseNo ?? ''}/0/`;
    const query = `?sessionGuid=${guid()}&mode=${getCompanyConfig().mode}&fromWechat=${fromWechat}`;
    const assistGuid = guid();
    return {
      record: this.activityRecord(base + assistGuid + query, assistGuid),
      withGuid: (shareGuid) => `${base}${shareGuid}${query}&shareGuid=${shareGuid}`,
    };
  }

  private reservationLink(): MomentsLink {
    const { houseGuid, tradeType, agentGuid, fromWechat } = this.linkValues();
    // What follows is joined with &, so companyQuery has to open the query string itself.
    const query = `${companyQuery(this.page.data ?? CHOSEN_CITY)}&fromWechat=${fromWechat}`;
    const sharePath = `${HttpConfig.CORVEL_TO_WEIXIN}/#/reservationPage/${agentGuid}/${houseGuid}/${tradeType}/0${query}`;
    return {
      record: shareRecord({ agentGuid, houseGuid, sharePath, shareType: RESERVATION_SHARE, shareAssistGuid: '' }),
      withGuid: (shareGuid) => `${sharePath}&shareGuid=${shareGuid}`,
    };
  }

  private activityRecord(sharePath: string, shareAssistGuid: string) {
    const { params, opener } = this.page;
    // The route's agent guid comes first, then the agent she came with. The agent shown on the
    // page is not asked for here.
    const agentGuid = params.agentGuid ?? opener?.guid ?? '';
    const houseGuid = this.acitvityHouseGuid;
    return shareRecord({ agentGuid, houseGuid, sharePath, shareType: ACTIVITY_SHARE, shareAssistGuid });
  }

  private get acitvityHouseGuid(): string {
    const { params } = this.page;
    return params.acitvityGuid ?? params.guid ?? '';
  }

  /**
   * Missing values become empty strings, because they are written into link text, where undefined
   * would appear as a word. The route's tradeType goes before the page's.
   */
  private linkValues() {
    const { data, agent, params, tradeType } = this.page;
    return {
      houseGuid: data?.guid ?? '',
      tradeType: params.tradeType ?? tradeType,
      agentGuid: agent?.guid ?? '',
      fromWechat: params.fromWechat || '',
    };
  }

  private card() {
    const { data, media } = this.page;
    // Uses || so that an empty address is passed over too: the cover, then the first picture on
    // the page, then the default one.
    const img_small = data?.coverImage || media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
    return { about: data ?? CHOSEN_CITY, title: data?.title, description: data?.title, img_small };
  }

  private addShareLog(record: ShareLog, more?: ShareLog): Promise<string | undefined> {
    const { visit, data } = this.page;
    // Later fields win: activityGuid and houseNo replace those of the record, and `more` replaces
    // both.
    return askShareGuid(visit, { ...record, activityGuid: '', houseNo: data?.houseNo, ...more });
  }
}

/**
 * The defaults stand first, so a caller can override them by passing the same field.
 */
function shareRecord(fields: MomentsLink['record']): MomentsLink['record'] {
  return { deep: 0, shareCatalog: 1, parentShareGuid: '', ...fields };
}
