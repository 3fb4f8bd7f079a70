/*
 * Loads the first page of three ranking boards as one record for a preview screen, and opens a
 * board's full list. The loader calls request(), which waits for the kept city, sends the same
 * query to the three boards and unwraps their rows.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { KeptCity } from '#/ui/city/KeptCity';
import { BARGAINS, type Board, MOST_SEARCHED, NEWLY_LISTED } from './boards';

type Previews = Record<'miss' | 'newHouse' | 'hot', RealHouse[]>;

export class HouseNewHomeModel {
  readonly previews: Loader<Previews>;
  private readonly kept: KeptCity;

  constructor(visit: ScreenVisit) {
    this.kept = new KeptCity();
    this.previews = new Loader(visit, () => this.request(), { ages: 'slowly' });
    makeModel(this);
  }

  open({ name, value }: Board): void {
    push('houseNewList', { chooseTab: { name, value, choose: true } });
  }

  private async request(): Promise<{ data: Previews }> {
    // place() is read only after this wait, so the query carries the kept city.
    await this.kept.isRead;
    const query = { page: 1, itemsPerPage: 10, ...this.kept.place() };
    const firstPageOf = async (board: Board) => rowsOf((await board.request(query)).data) as RealHouse[];
    // One failed board rejects the whole load, so no partial record is returned.
    const [miss, newHouse, hot] = await Promise.all([
      firstPageOf(BARGAINS),
      firstPageOf(NEWLY_LISTED),
      firstPageOf(MOST_SEARCHED),
    ]);
    return { data: { miss, newHouse, hot } };
  }
}
