/*
 * Runs the page of houses for sale: it turns the route parameters into the opening query of a
 * HouseList and loads the advertisements and the league article around it. The constructor starts
 * the filter options and the list side by side; the list is given the promise of prepare, which
 * brings the estate and the city. The city is the one kept for this page, so a city chosen
 * elsewhere later does not change its queries.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { Article } from '#/core/records/article';
import type { ChosenCity } from '#/core/records/city';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { SessionStorage } from '#/core/session/SessionStorage';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';
import { ArticleService } from '#/services/api/ArticleService';
import { processCityCode } from '#/services/position';
import { KeptCity } from '#/ui/city/KeptCity';
import { getSellSearchParams } from '#/ui/filter/builders';
import { copyTags } from '#/ui/filter/filterItem';
import { takeSortCodesFromValues } from '#/ui/filter/presets';
import { rowsOrNone } from '#/ui/paging';
import { HouseList } from '../lists/HouseList';
import { RedEnvelope } from '../lists/RedEnvelope';

const MOST_ADS = 5;
const HEADLINE = 1;

export class SellHouseListModel {
  ads: Article[] = [];
  leagueArticle?: Article;
  readonly list: HouseList;
  readonly redEnvelope = new RedEnvelope();
  private readonly kept: KeptCity;
  private readonly loadFilters: () => void;
  private isEnterDetail = false;

  constructor(
    private readonly visit: ScreenVisit,
    { searchKey, estateGuid, defaultTags, defaultSort = 0, defaultPropertyType }: RouteParams['sellHouseList'],
  ) {
    const tags = copyTags(defaultTags);
    this.kept = new KeptCity();
    // The opening presets are stored by label; the tags use their own joined names, so VR and 新上
    // would give the key VR、新上. An estate in the route switches the pinned houses off.
    this.list = new HouseList(visit, {
      tradeType: SALE,
      text: searchKey,
      opening: {
        排序: { sort: defaultSort },
        [tags.join('、')]: { tags },
        房屋类型: defaultPropertyType ? { houseType: defaultPropertyType } : {},
      },
      cityCode: () => this.kept.city?.city_code,
      asksAgent: hasToken,
      hasPinned: !estateGuid,
      // Asked with the page number, so a house opened before page 2 is put together keeps the live
      // row out of it.
      leadOf: (page) => (page === 2 && !this.isEnterDetail ? { type: 'live' } : undefined),
    });
    this.loadFilters = () =>
      this.list.filter.load(async () => {
        // The sort codes are rewritten in these very items, so that must happen before they are
        // returned to the filter.
        const items = await getSellSearchParams(SALE, true);
        takeSortCodesFromValues(items);
        return items;
      });
    makeModel(this);

    this.loadFilters();
    this.list.begin(this.prepare(estateGuid));
  }

  get cityCode(): string {
    // Until the kept city has been read the default code stands in.
    return this.kept.city?.city_code ?? Constants.DEFAULT_CITY_CODE;
  }

  refresh(): void {
    this.redEnvelope.renew();
    this.list.paging.pull();
    // Options are fetched again only if there are none, as after a failed load. Otherwise the
    // customer's choices stay untouched by a pull.
    if (this.list.filter.items.length === 0) this.loadFilters();
  }

  /** Who has found a house worth opening is no longer offered the live viewings. */
  handleHouseItem(): void {
    this.isEnterDetail = true;
  }

  private async prepare(estateGuid: string | undefined): Promise<void> {
    // The estate comes first because its name belongs in the first query. The two article loads at
    // the end are not awaited, so they cannot hold up the houses.
    if (estateGuid) await this.list.loadEstate(estateGuid);
    const city = await this.kept.isRead;
    if (this.visit.ended) return;
    this.loadLeagueArticle(city);
    this.loadAd(city);
  }

  private async loadLeagueArticle(city: ChosenCity): Promise<void> {
    // A copy, because processCityCode changes the object it is given and the kept city must keep
    // its code for the list.
    const place = { ...city };
    processCityCode(place);
    const request = ArticleService.getLeagueArticle({ cityCode: place.city_code, articleType: HEADLINE });
    const [article] = await rowsOrNone(request);
    runInAction(() => {
      this.leagueArticle = article;
    });
  }

  private async loadAd({ city_code }: ChosenCity): Promise<void> {
    const ads = await rowsOrNone(
      ArticleService.getArticleList(Constants.HOME_ARTICLE_CATEGORY, 1, MOST_ADS, city_code),
    );
    // Code after an await is outside any mobx action, so the write needs one of its own. A failed
    // request gives no rows and leaves the page without advertisements.
    runInAction(() => {
      this.ads = ads;
    });
  }
}

async function hasToken(): Promise<boolean> {
  // A failed read of the session is dropped and counts as not logged in.
  const [, token] = await to(SessionStorage.getAccessToken());
  return Boolean(token);
}
