/*
 * Keeps the state of the house type order page and combines the house type, its deposit order, the
 * project and the details used for sharing. The house type and the order start from the route's
 * guid. When the house type arrives, it fills the media tabs, creates the contact and starts the
 * two lazy loads, which need its estateGuid. The getters merge these records for the view and fall
 * back to empty objects while something is still loading.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { EstateFormInfo, EstateHouseType, NewEstate } from '#/core/records/newHome';
import type { OrderFormRecord } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import type { Failure } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { NewEstateService } from '#/services/api/NewEstateService';
import { companyQuery, shareLink, shareMiniToWeChat } from '#/services/share';
import { MediaTabs } from '#/ui/detail/media/MediaTabs';
import { houseTypeLink, houseTypeMedia, houseTypePath, houseTypeTitle } from '#/ui/estate/houseTypeShare';
import { DepositOrder } from './DepositOrder';
import { ProjectContact } from './ProjectContact';
import { placeOf } from './rooms';

const RESIDENTIAL = 2;

export class HouseTypeDetailOrderModel {
  /** Until then a placeholder stands for the page. */
  start = false;
  overlay?: 'share' | 'viewer';
  /** Known once the house type has named its project. */
  contact?: ProjectContact;
  readonly media = new MediaTabs();
  readonly order: DepositOrder;
  private readonly detail: Loader<EstateHouseType>;
  private readonly estate: Loader<EstateFormInfo>;
  /** Gives the name under which it is shared. */
  private readonly estateInfo: Loader<NewEstate>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['houseTypeDetailOrder'],
  ) {
    const { guid = '' } = params;
    this.detail = new Loader(
      visit,
      () => withLoading('加载中...', NewEstateService.getHouseTypeDetail(params, { guid }), { visit }),
      { required: true, onValue: (houseType) => this.receive(houseType) },
    );
    this.order = new DepositOrder(visit, guid);
    // Lazy because the request reads estateGuid from the house type, which is unknown at
    // construction; receive starts it.
    this.estate = new Loader(
      visit,
      () => NewEstateService.getEstateFormInfo({ estateGuid: this.houseType.estateGuid }),
      {
        lazy: true,
        // The project's fields override route parameters of the same name, while those it lacks,
        // such as an appointed agent, are kept for the contact.
        onValue: ({ realHouseEstateVo: project }) => project && this.contact?.findAgentsAt({ ...params, ...project }),
      },
    );
    this.estateInfo = new Loader(visit, () => this.requestEstateInfo(), { lazy: true });
    makeModel(this);
    // begin is handed over as a bare function, so it has to be bound to this instance by now.
    visit.after(1000, this.begin);
  }

  /** The price and the rooms are the activity's, so there is no page without it. */
  get failure(): Failure | undefined {
    return this.detail.failure ?? this.order.activity.failure;
  }

  /**
   * Three things must come together. If both records arrive before the delay of 1000 has passed,
   * the page still waits for it; if they arrive later, the slower record decides.
   */
  get isLoaded(): boolean {
    return this.start && !!this.detail.value && !!this.order.activity.value;
  }

  retry(): void {
    // Restarts just the records that failed, so a house type that has loaded is not requested
    // again when only the activity is missing.
    for (const record of [this.detail, this.order.activity]) if (record.failure) record.restart();
  }

  get houseType(): EstateHouseType {
    return this.detail.value ?? {};
  }

  get project() {
    return this.estate.value?.realHouseEstateVo ?? {};
  }

  get cover(): string {
    // An empty coverImage also falls back to the default, which ?? would not do.
    return this.houseType.coverImage || Constants.DEFAULT_HOUSE;
  }

  /**
   * Merges three records into the form's shape. The price is the activity's deposit, not the price
   * of the home, and the count is fixed at 1. Until a room is chosen, its place is worked out from
   * an empty object and houseNo is undefined.
   */
  get orderForm(): OrderFormRecord {
    const { coverImage, buildingArea, room, hall, bathRoom } = this.houseType;
    const { name, orientation, orientationDesc, averagePrice } = this.project;
    const { title, tips, deposit, description } = this.order.activity.value ?? {};
    return {
      ...{ coverImage, buildingArea, room, hall, bathRoom, orientation, orientationDesc, averagePrice },
      estateName: name,
      count: 1,
      remark: this.order.remark,
      activityTitle: title,
      activitySubTitle: tips,
      price: deposit,
      note: description,
      canUpdate: true,
      value: placeOf(this.order.room ?? {}),
      houseNo: this.order.room?.houseNo,
    };
  }

  show(overlay?: 'share' | 'viewer'): void {
    this.overlay = overlay;
  }

  shareWechat(): void {
    const title = this.shareTitle;
    const path = houseTypePath(this.houseType, this.contact?.firstAgent?.guid);
    void shareMiniToWeChat({
      about: this.project,
      title,
      description: title,
      webpageUrl: path,
      path,
      img_small: this.cover,
    });
    this.show();
  }

  shareTimeLine(): void {
    shareLink('moments', {
      title: this.shareTitle,
      link: houseTypeLink(this.houseType) + companyQuery(this.project),
      picture: this.cover,
    });
    this.show();
  }

  private get shareTitle(): string {
    return houseTypeTitle(this.estateInfo.value?.name, this.houseType);
  }

  private begin(): void {
    this.start = true;
  }

  /**
   * The order matters: estateInfo is reloaded after the contact exists, because its request starts
   * by asking the contact for the customer's agent. The contact is also in place before the
   * project's answer needs it for findAgentsAt.
   */
  private receive(houseType: EstateHouseType): void {
    this.media.show(houseTypeMedia(houseType));
    this.media.offerTabs();
    this.estate.reload();
    this.contact = new ProjectContact(this.visit, houseType.estateGuid, this.params);
    this.estateInfo.reload();
  }

  /**
   * A customer bound to the project skips the agent lookup, so companyGuid and agentGuid are sent
   * blank, as they are when no agent is found.
   */
  private async requestEstateInfo() {
    const agent = this.contact?.isBound ? undefined : await this.contact?.hers.findOwn(this.params);
    return NewEstateService.getNewEstateDetail(this.params, {
      estateGuid: this.houseType.estateGuid,
      propertyType: RESIDENTIAL,
      companyGuid: agent?.companyGuid ?? '',
      agentGuid: agent?.guid ?? '',
    });
  }
}
