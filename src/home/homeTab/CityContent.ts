/*
 * Loads what the home tab shows for a city and shares part of it through the store. load() picks
 * the request for a name, ask() awaits it, notes success or failure and hands the data to a
 * callback, which writes to this object or, through userInfo, to nimStore. moveTo() must come
 * before loadCommonData(), since the requests carry the city code kept here.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { type AppConfigEntry, nimStore } from '#/core/nimStore';
import { number } from '#/core/readers';
import type { AppConfigFields } from '#/core/records/city';
import type { LayoutBlock, LayoutItem } from '#/core/records/layout';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { to } from '#/core/to';
import { AccountService } from '#/services/api/AccountService';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { OwnerService } from '#/services/api/OwnerService';
import { userInfo } from '#/services/userInfo';
import { chooseLayoutTab, keepLayoutTabs } from '#/ui/layout/chooseLayoutTab';

const HOME_TAB_LAYOUT = 1;
const DEFAULT_LIVE_COVER = `${IMAGE_OTHER_URL}/home_demand_live_bg.png`;
/**
 * These names are also the keys under which the visit tracks the requests and under which failures
 * are noted.
 */
const LOADS = ['liveCover', 'viewCount', 'layout', 'appConfig', 'commitments'] as const;

type Load = (typeof LOADS)[number];

/** What the chosen city's company has set up: for the home tab itself and, through the store, for other screens. */
export class CityContent {
  videoCoverImg = DEFAULT_LIVE_COVER;
  browseNumber?: number;
  /** Missing until a layout has come. */
  carousel?: LayoutItem[];
  layout: LayoutBlock[] = [];
  private cityCode?: string;
  /**
   * Holds the loads whose last accepted answer was an error; a later success takes the name out
   * again.
   */
  private readonly failed = new Set<Load>();

  /**
   * Methods are passed on bare, as in LOADS.map(this.load), so they rely on makeModel for their
   * this.
   */
  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    visit.onLateReturn(() => Promise.all((['viewCount', 'layout'] as const).map(this.load)));
  }

  /**
   * Ends with a layout or with a failure, so a failed request does not leave the tab waiting for
   * ever.
   */
  get isAwaitingLayout(): boolean {
    return !this.carousel && !this.failed.has('layout');
  }

  get hasFailed(): boolean {
    return this.failed.size > 0;
  }

  /** Answers for the city before are dropped from now on. Nothing is asked yet. */
  moveTo(cityCode: string): void {
    // Cover, carousel and layout stay in place until the new city's answers replace them; the view
    // count is cleared at once, because a failed count would otherwise leave the old city's number
    // standing.
    this.cityCode = cityCode;
    this.browseNumber = undefined;
    this.failed.clear();
    for (const load of LOADS) this.visit.forget(load);
  }

  /**
   * The view count is asked for a second time after all the others have finished. The code noted
   * at the start prevents this if the city has changed meanwhile or the visit has ended.
   */
  async loadCommonData(): Promise<void> {
    const { cityCode } = this;
    await Promise.all(LOADS.map(this.load));
    if (cityCode === this.cityCode && !this.visit.ended) await this.load('viewCount');
  }

  /** Failed commitments count as loaded, so their load asks nothing here. */
  async repeatFailed(): Promise<void> {
    // The set is copied first, because the answers add to it and delete from it while the loads
    // run.
    await Promise.all([...this.failed].map(this.load));
  }

  updateStateByType({ data }: { data: string | undefined }): void {
    this.layout = chooseLayoutTab(this.layout, data);
  }

  private async load(load: Load): Promise<void> {
    const { cityCode } = this;
    switch (load) {
      case 'liveCover':
        // A failed request arrives here without data, so it falls back to the default picture just
        // as an empty answer does.
        return this.ask(load, LiveVideoService.getVideoCoverImage({ cityCode }), (cover) => {
          this.videoCoverImg = cover || DEFAULT_LIVE_COVER;
        });
      case 'viewCount':
        return this.ask(load, LiveVideoService.getCompanyHouseViewCount(), (count, hasFailed) => {
          if (!hasFailed) this.browseNumber = number(count);
        });
      case 'layout':
        return this.ask(load, AccountService.loadLayout({ type: HOME_TAB_LAYOUT, cityCode }), (blocks, hasFailed) => {
          if (!hasFailed) this.showLayout(rowsOf(blocks));
        });
      case 'appConfig':
        return this.ask(load, AccountService.getAppConfig({ cityCode }), (fields, hasFailed) => {
          // Null marks a failure, while an answer without activities gives an empty list.
          userInfo.updateNimStore({ appConfig: hasFailed ? null : activitiesOf(fields ?? {}) });
        });
      case 'commitments':
        // The commitments are fetched until the store calls them loaded, and a failure sets that
        // too. The type is the place counted from 1, so the first item gets 1.
        if (nimStore.serviceCommitmentConfig.isLoaded) return;
        return this.ask(load, OwnerService.getServiceCommitmentConfig({ cityCode }), (config) => {
          const items = rowsOf(config?.securityService).map((item, place) => ({ ...item, type: place + 1 }));
          userInfo.updateServiceCommitmentConfig(true, items);
        });
    }
  }

  /**
   * The callback runs after a failure as well, with undefined data, and decides for itself whether
   * to keep the old value or reset it.
   */
  private async ask<Data>(
    load: Load,
    request: Promise<{ data?: Data }>,
    take: (data: Data | undefined, hasFailed: boolean) => void,
  ): Promise<void> {
    // No answer means that the request has been overtaken or forgotten; it then changes neither
    // the data nor the failures.
    const answer = await this.visit.latest(load, to(request));
    if (!answer) return;
    const [error, reply] = answer;
    if (error) log.info(`The city's ${load} could not be loaded`, error);
    runInAction(() => {
      if (error) this.failed.add(load);
      else this.failed.delete(load);
      take(reply?.data, Boolean(error));
    });
  }

  private showLayout(blocks: LayoutBlock[]): void {
    this.carousel = rowsOf(blocks.find((block) => block.layout === Constants.HOMECAROUSEL)?.category?.[0]?.items);
    // The tabs need an edition with a company of its own; without a companyGuid the layout stays
    // empty and just the carousel is used.
    this.layout = getCompanyConfig().companyGuid ? keepLayoutTabs(blocks, this.layout) : [];
  }
}

/** The activities that have a floating picture. The good-room one keeps two of its pictures under other names. */
function activitiesOf(answer: AppConfigFields): AppConfigEntry[] {
  const fields: AppConfigFields = {
    ...answer,
    goodRoomImg: answer.goodRoomGoodPriceImg,
    goodRoomPosterImg: answer.goodRoomGoodPosterImg,
  };
  // The kind is the prefix of the field names: goodRoom reads goodRoomTipImg. An entry without
  // that picture is filtered out below, so an answer with goodRoomTipImg alone gives one entry
  // with weightsType [4].
  const activity = (kind: string, weightsType: number[]): AppConfigEntry => ({
    priceImg: fields[`${kind}Img`],
    tipContent: fields[`${kind}TipContent`],
    tipHeader: fields[`${kind}TipHeader`],
    tipImg: fields[`${kind}TipImg`],
    posterImg: fields[`${kind}PosterImg`],
    params: { weightsType },
  });
  return [activity('goodRoom', [4]), activity('brokerageReturn', [5, 6])].filter(({ tipImg }) => tipImg);
}
