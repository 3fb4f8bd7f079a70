/*
 * Holds the state of a listing's page and loads its records in two steps: the listing first, then,
 * once it has come, the sections that need its fields. Views read the loaders and getters and call
 * the methods; contact with agents goes through the consults. Whatever listens or waits is tied to
 * the visit, so it ends with it. Booking and sharing pass through the login, so a guest can start
 * them too.
 */
import { runInAction, when } from 'mobx';
import { isKnown, type Loaded, Loader, type RecordRequest } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Estate } from '#/core/records/estate';
import { type HouseIntroduction, type MediaResource, RENT, type RealHouse, SALE } from '#/core/records/house';
import type { PagedRecords } from '#/core/records/paging';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { keyboard } from '#/platform/keyboard';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ResourceService } from '#/services/api/ResourceService';
import { ViewLogService } from '#/services/api/ViewLogService';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant } from '#/services/phone';
import { bookViewing } from '#/ui/detail/booking/bookViewing';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';
import { startViewLoggers } from '#/ui/detail/viewLog/houseViewLog';
import { whenKnown } from '#/ui/detail/viewLog/whenKnown';
import { joined } from '#/ui/row/wording';
import { ShopConsults } from './ShopConsults';

/**
 * Content stays hidden for at least this long, even if the listing comes sooner.
 */
const PLACEHOLDER_MS = 1000;
const MOST_RECOMMENDED = 5;
/**
 * Sent with 0 as the bounds of the price, so that the price hardly narrows the listings of the
 * estate.
 */
const ANY_PRICE = 999_999;

type Houses = Loader<PagedRecords<RealHouse>>;

export class ShopDetailsModel {
  readonly guid: string;
  readonly tradeType: number;
  /**
   * Becomes true after PLACEHOLDER_MS and stays so. The screen needs both this and the listing
   * before it draws the sections.
   */
  start = false;
  readonly listing: Loader<RealHouse>;
  readonly estate: Loader<Estate>;
  /** Others of the same kind. */
  readonly recommended: Houses;
  readonly sameEstate: Houses;
  readonly media = new MediaTabs();
  /** The pictures have come, or are known to be none. */
  showSwpier = false;
  readonly consults: ShopConsults;
  /** The agent bar makes room for the keyboard. */
  showBotton = true;
  /**
   * One field for both sheets, so they can't be open together; undefined means none.
   */
  sheet?: 'share' | 'booking';
  private readonly pictures: Loader<MediaResource[]>;
  private readonly introduction: Loader<HouseIntroduction>;

  constructor(
    readonly visit: ScreenVisit,
    readonly params: RouteParams['shopDetails'],
  ) {
    const guid = params.guid ?? '';
    // Anything but rent counts as a sale, also a missing or unreadable trade: '1' gives RENT,
    // while undefined gives NaN and so SALE.
    const tradeType = Number(params.tradeType) === RENT ? RENT : SALE;
    // For the sections. They are lazy because their requests read fields of the listing, which are
    // undefined before it has come; loadSections starts them.
    const later = <Value>(request: RecordRequest<Value>, onValue?: (value: Value) => void) =>
      new Loader(visit, request, { lazy: true, onValue });
    this.guid = guid;
    this.tradeType = tradeType;
    // Made before the listing's loader, whose onValue reaches for the consults. The arrow puts off
    // reading this.listing, which is not yet set here.
    this.consults = new ShopConsults(visit, {
      guid,
      tradeType,
      appointAgent: params.appointAgent,
      listing: () => this.listing.value,
    });
    this.listing = new Loader(visit, () => RealHouseService.getRealHouseById(guid), {
      required: true,
      ages: 'slowly',
      onValue: () => this.loadSections(),
    });
    // Pictures are filed under imagesGuid; a listing without one is looked up by its own guid.
    this.pictures = later(
      async () => ({ data: rowsOf((await ResourceService.getResource(this.data.imagesGuid || guid)).data) }),
      (pictures) => this.showMedia(pictures),
    );
    this.estate = later(() => EstateService.getEstateById(this.data.estateGuid));
    // The answer may contain the listing of this page itself, so one more is asked for than is
    // shown. Of 6 records, dropping this one leaves 5; if it is not among them, slice cuts the 6
    // to 5.
    this.recommended = later(async () => {
      const { propertyTypeCode: houseType, cityCode } = this.data;
      const query = { page: 1, itemsPerPage: MOST_RECOMMENDED + 1, houseType, tradeType, cityCode };
      const listings = rowsOf((await ViewLogService.getRealHouseList(query)).data);
      return { data: { records: listings.filter((other) => other.guid !== guid).slice(0, MOST_RECOMMENDED) } };
    });
    this.sameEstate = later(() =>
      RealHouseService.getSameHouseByEstate(this.data.estateGuid, tradeType, 0, ANY_PRICE, 1, 10),
    );
    this.introduction = later(() => RealHouseService.getRealHouseIntroductionById(guid));
    // Comes after the fields are set and before the lines below, which hand over methods bare and
    // so rely on them being bound.
    makeModel(this);

    // What listen returns is run at the end of the visit, so the keyboard no longer reaches a page
    // that is gone.
    visit.onEnd(keyboard.listen(this.yieldToKeyboard));
    // A guest may still log in here.
    visit.onEnd(when(() => Boolean(nimStore.currentUserInfo.guid && this.estate.value), this.logVisit));
    visit.after(PLACEHOLDER_MS, this.reveal);
  }

  /**
   * An empty record until the listing has come, so readers can take fields without a check but
   * must expect each to be undefined.
   */
  get data(): RealHouse {
    return this.listing.value ?? {};
  }

  get agent(): Agent | undefined {
    return this.consults.agents.agent;
  }

  /** The texts of the introduction, by the titles of their tabs; empty until their record has come. */
  get tabs(): Record<string, string> {
    // A text that is missing shows as '' while its record is still loading and as 暂无介绍 once it is
    // known. An empty sellPoint thus leaves the first tab blank at first, then says that there is
    // no introduction.
    const { introduction, estate } = this;
    const { sellPoint, houseDetails } = introduction.value ?? {};
    const { entertainment, transportation, business } = estate.value ?? {};
    const textOf = (record: Loaded<unknown>, text?: string) => text || (isKnown(record) ? '暂无介绍' : '');
    return {
      核心卖点: textOf(introduction, sellPoint),
      小区介绍: textOf(estate, entertainment),
      周边配套: textOf(estate, joined('\n', transportation, business)),
      售房详情: textOf(introduction, houseDetails),
    };
  }

  consultationDetails(): Promise<void> {
    return callMerchant(this.agent);
  }

  /**
   * The login may finish much later, outside the action that share() itself is, so the change
   * needs an action of its own.
   */
  share(): void {
    afterLogin(() => runInAction(() => (this.sheet = 'share')));
  }

  /**
   * While a booking is under way the sheet does not open again, which keeps a second one from
   * being started there.
   */
  openBooking(): void {
    if (this.visit.isBusy('bookViewing')) return;
    this.sheet = 'booking';
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  /**
   * The page's guid is put over the record's, so the house is named even if the listing has not
   * come. What is booked is read before the login and does not change during it.
   */
  book(start: string | undefined): void {
    const { visit, agent, guid, data, tradeType } = this;
    afterLogin(() => bookViewing(visit, { agent, house: { ...data, guid }, tradeType, start }));
  }

  private reveal(): void {
    this.start = true;
  }

  private yieldToKeyboard(isShown: boolean): void {
    this.showBotton = !isShown;
  }

  /**
   * Runs on every value of the listing, so a refreshed listing refreshes its sections as well.
   * They load side by side and none waits for another.
   */
  private loadSections(): void {
    const { pictures, estate, recommended, sameEstate, introduction, consults } = this;
    for (const section of [pictures, estate, recommended, sameEstate, introduction, consults.agents.offered])
      section.reload();
  }

  /**
   * The VR tour and the video have no picture of their own here and borrow the cover, or the
   * default picture without one. A kind with an empty list gets no tab.
   */
  private showMedia(pictures: MediaResource[]): void {
    const { coverImage, vrUrl, videoUrl } = this.data;
    const cover = [{ objUrl: coverImage || Constants.DEFAULT_HOUSE }];
    this.media.offerTabs({
      VR: vrUrl ? cover : [],
      Images: pictures.map(({ serverPath, description }) => ({ objUrl: serverPath, description })),
      VideoImage: videoUrl ? cover : [],
    });
    this.showSwpier = true;
  }

  /**
   * Runs once, when the user is logged in and the estate has come. House and estate are taken as
   * they are now, while the agent is read anew at each check, since the agents may come later.
   * Without a guid on both house and estate no logger starts.
   */
  private logVisit(): void {
    const { visit, data: house, tradeType } = this;
    const estate = this.estate.value ?? {};
    whenKnown(
      visit,
      { everyMs: 1000, checks: 9 },
      () => (estate.guid && house.guid ? this.agent : undefined),
      (agent) => startViewLoggers(visit, { house, estate, agent, tradeType }),
    );
  }
}
