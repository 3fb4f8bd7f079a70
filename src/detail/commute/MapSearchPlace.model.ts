/*
 * Finds places and saves the one chosen as the customer's usual address. The loader asks for what
 * was typed last or, before that, for what lies around the customer. Submitting sets the query and
 * reloads, and choosing a place saves it and then closes the screen.
 */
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
  /**
   * Passed on to hasSearched only when the loader next delivers a value.
   */
  private isTypedSearchMade = false;
  /**
   * Once set it is only replaced, so a later reload repeats the last typed search and does not ask
   * for the position again.
   */
  private query?: Query;
  private readonly chosenCity = getChooseCityInfo();

  constructor(private readonly visit: ScreenVisit) {
    this.places = new Loader(visit, () => this.requestPlaces(), {
      onValue: () => {
        this.hasSearched = this.isTypedSearchMade;
      },
    });
    makeModel(this);
  }

  get poisData(): Place[] {
    return this.places.value ?? [];
  }

  type(text: string): void {
    this.searchKey = text;
  }

  async submit(): Promise<void> {
    this.isTypedSearchMade = true;
    // The keyword is read before the city is awaited, so text typed during the wait does not slip
    // into this search.
    this.query = { keyword: this.searchKey, region: (await this.chosenCity).city };
    await this.places.reload();
  }

  choose({ title, location }: Place): Promise<void> {
    // All places share the key 'save', so of two quick taps on different rows the first one
    // counts.
    return this.visit.onceForGood('save', async () => {
      const isSaved = await saveCommonAddress({ lng: location?.lng, lat: location?.lat, setAddressName: title });
      if (isSaved) this.visit.close();
      else showFail('保存失败，请重试');
      return isSaved;
    });
  }

  /** What lies around the customer, until she searches for something. */
  private async nearby(): Promise<Query> {
    const [error, located] = await to(getLocation());
    if (error) {
      showFail(error.msg);
      // Thrown on after the message, so that the load fails instead of passing for an empty
      // result.
      throw error;
    }
    const { formatted_addresses, ad_info } = located.result;
    const region = ad_info.city || (await this.chosenCity).city;
    return { keyword: formatted_addresses?.recommend || this.searchKey, region };
  }

  private async requestPlaces(): Promise<{ data: Place[] }> {
    const { visit } = this;
    // The query is read again after this wait, since submit() may have set it while the position
    // was sought.
    const asked = this.query ?? (await this.nearby());
    // The search that has been typed meanwhile has a load of its own.
    if (this.query && this.query !== asked) return { data: [] };
    const request = MapService.getSearchSuggestion({ ...asked, page_size: 20, page_index: 1 });
    return { data: rowsOf((await withLoading('加载中...', request, { seconds: 9, visit })).data) };
  }
}
