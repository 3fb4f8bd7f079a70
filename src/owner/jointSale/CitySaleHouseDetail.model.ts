/*
 * Backs the page for one of two city programmes, picked by the route's type. It loads the chosen
 * city's configuration behind a loading toast, with the deals and a featured agent in loaders of
 * their own, and takes its blocks from the list that belongs to the programme. Entrusting needs a
 * login, finds out whether the owner has suitable houses, and then opens the house list or the
 * release form. If the city has neither programme configured, an alert offers to close the page.
 */
import { alertOn } from '#/core/alertOn';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT } from '#/core/records/house';
import type { ActivityBlock, CityActivityConfig, JointSaleDeal } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { withLoading } from '#/core/withLoading';
import { OwnerService } from '#/services/api/OwnerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { shareMiniToWeChat } from '#/services/share';
import { submit } from '#/ui/form/submit';
import { LOADING } from '../dialogs';
import { LISTED_HOUSES } from '../ownHouses';
import { chosenCityCode, LEVEL } from './activity';

/**
 * Both programmes have the same fields, so the rest of the model reads this.kind without asking
 * which one it is. The key must be the name of a list in CityActivityConfig.
 */
const JOINT_SALE = {
  key: 'citySellActivityObj',
  title: '全城联卖',
  bottomText: '我要委托',
  thumbnail: 'app_all_city_sell_share_cover_1.png',
  shareQuery: '',
  listParams: undefined,
} as const;

const GOOD_HOUSE = {
  key: 'goodRoomActivityObj',
  title: 'vu好房',
  bottomText: '升级vu好房',
  thumbnail: 'app_good_room_cover_2.png',
  shareQuery: 'isNice=true&',
  listParams: { type: 3 },
} as const;

export class CitySaleHouseDetailModel {
  readonly kind: typeof JOINT_SALE | typeof GOOD_HOUSE;
  readonly config: Loader<CityActivityConfig>;
  readonly deals: Loader<JointSaleDeal[]>;
  private readonly featured: Loader<Agent[]>;
  showShare = false;
  /** Unknown until an answer has come. */
  private hasHouses?: boolean;

  constructor(
    private readonly visit: ScreenVisit,
    { type }: RouteParams['citySaleHouseDetail'],
  ) {
    // Number accepts both '1' and 1 as the good house. A missing type becomes NaN and falls to the
    // joint sale.
    this.kind = Number(type) === 1 ? GOOD_HOUSE : JOINT_SALE;
    // A reply without data becomes an empty object, because leaveWithout destructures the value.
    this.config = new Loader(
      visit,
      async () => ({ data: (await OwnerService.getCitySellActivity(await chosenCityCode())).data ?? {} }),
      {
        lazy: true,
        onValue: (config) => this.leaveWithout(config),
      },
    );
    const askForDeals = async () => OwnerService.getUnitedSellDealList({ cityCode: await chosenCityCode() });
    this.deals = new Loader(visit, askForDeals, { ages: 'slowly' });
    this.featured = new Loader(visit, () => RealHouseService.weekVIP(CHOSEN_CITY, { houseGuid: '' }));
    makeModel(this);
    // The loader is lazy, so its first load is started here, where the toast can cover it.
    withLoading(LOADING, this.config.reload(), { seconds: 0, visit });
  }

  /** The top picture and the services come first. */
  get blocks(): ActivityBlock[] {
    const blocks = rowsOf(this.config.value?.[this.kind.key]);
    const isHead = ({ level }: ActivityBlock) => level === LEVEL.top || level === LEVEL.services;
    // Filtering twice keeps the server's order within each half: other, services, top becomes
    // services, top, other.
    return [...blocks.filter(isHead), ...blocks.filter((block) => !isHead(block))];
  }

  get agent(): Agent | undefined {
    const [first] = rowsOf(this.featured.value);
    // A first row without a guid counts as no agent, and the screen then shows the entrust button
    // in its place.
    return first?.guid ? first : undefined;
  }

  setShowShare(showShare: boolean): void {
    this.showShare = showShare;
  }

  entrust(): Promise<void> | undefined {
    return afterLogin(() =>
      this.visit.once('entrust', async () => {
        if (this.hasHouses === undefined) await this.findHouses();
        // A failed lookup leaves the answer undefined, so nothing opens and the next tap asks
        // again. The owner may also have moved on during the wait, and a push would then land on
        // another screen.
        if (this.hasHouses === undefined || !this.visit.isFront) return;
        if (this.hasHouses) push('citySaleHouseList', this.kind.listParams);
        else push('releaseHouse');
      }),
    );
  }

  share(): void {
    const { title, thumbnail, shareQuery } = this.kind;
    const path = `/pages/erpHouse/citySaleHouseDetail?${shareQuery}`;
    void shareMiniToWeChat({
      about: CHOSEN_CITY,
      title: `${title}卖房更省心`,
      description: '',
      path,
      webpageUrl: path,
      img_small: Constants.IMAGE_URL_OTHER + thumbnail,
    });
  }

  private async findHouses(): Promise<void> {
    const isJointSale = this.kind === JOINT_SALE;
    const list = isJointSale ? OwnerService.getCitySellHouseList : OwnerService.getCustomerOwnerHouse2;
    // The method is called without OwnerService in front of it, so neither of the two may rely on
    // this.
    const request = chosenCityCode().then((cityCode) => list({ ...LISTED_HOUSES, cityCode }));
    const reply = await submit('加载中,请稍后...', request, { visit: this.visit, failSeconds: 1.5 });
    // The joint sale accepts a row of whatever trade type. The good house needs one that is not a
    // rental: a single RENT row gives false, a RENT row beside a sale gives true. Without a reply
    // the answer stays unknown.
    if (reply) this.setHasHouses(rowsOf(reply.data).some(({ tradeType }) => isJointSale || tradeType !== RENT));
  }

  private setHasHouses(hasHouses: boolean): void {
    this.hasHouses = hasHouses;
  }

  private leaveWithout({ citySellActivityObj, goodRoomActivityObj }: CityActivityConfig): void {
    if (citySellActivityObj?.length || goodRoomActivityObj?.length) return;
    const leave = { text: '确定', onPress: () => this.visit.close() };
    alertOn(this.visit, `当前城市暂无${this.kind.title},请联系经纪人去后台配置`, [leave], '温馨提醒');
  }
}
