import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Place } from '#/core/records/map';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { MapService } from '#/services/api/MapService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { getLocation } from '#/services/position';
import { saveCommonAddress } from './commonAddress';

interface Query {
  keyword: string;
  region: string;
}

export class MapSearchPlaceModel {
  searchKey = '';
  readonly places: Loader<Place[]>;
  /** The service has answered a search that the customer typed. */
  hasSearched = false;
  private isTypedSearchMade = false;
  private query?: Query = undefined;
  private readonly chosenCity = getChooseCityInfo();

  constructor(private readonly visit: ScreenVisit) {
    this.places = new Loader(visit, () => this.query && this.requestPlaces(this.query), {
      lazy: true,
      onValue: () => {
        this.hasSearched = this.isTypedSearchMade;
      },
    });
    makeModel(this);
    this.suggestNearby();
  }

  get poisData(): Place[] {
    return this.places.value ?? [];
  }

  type(text: string): void {
    this.searchKey = text;
  }

  async submit(): Promise<void> {
    this.isTypedSearchMade = true;
    await this.search(this.searchKey, (await this.chosenCity).city);
  }

  choose({ title, location }: Place): Promise<void> {
    return this.visit.onceForGood('save', async () => {
      const isSaved = await saveCommonAddress({ lng: location?.lng, lat: location?.lat, setAddressName: title });
      if (isSaved) this.visit.close();
      else showFail('保存失败，请重试');
      return isSaved;
    });
  }

  private async suggestNearby(): Promise<void> {
    const answer = await this.visit.latest('position', to(getLocation()));
    if (!answer) return;
    const [error, located] = answer;
    if (error) return void showFail(error.msg);
    const { formatted_addresses, ad_info } = located.result;
    const region = ad_info.city || (await this.chosenCity).city;
    if (!this.isTypedSearchMade) this.search(formatted_addresses?.recommend || this.searchKey, region);
  }

  private async search(keyword: string, region: string): Promise<void> {
    this.query = { keyword: encodeURIComponent(keyword), region: encodeURIComponent(region) };
    await this.places.reload();
  }

  private async requestPlaces(query: Query): Promise<{ data: Place[] }> {
    const { visit } = this;
    const asked = MapService.getSearchSuggestion({ ...query, page_size: 20, page_index: 1 });
    return { data: rowsOf((await withLoading('加载中...', asked, { seconds: 9, visit })).data) };
  }
}
