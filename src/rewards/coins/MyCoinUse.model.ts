/*
 * Loads what the screen for spending coins shows: the balance, the chosen city's pictures and
 * whether the user is an owner. Each has its own loader, and only the balance is loaded again
 * whenever the screen comes to the front.
 */
import { Loader } from '#/core/loader';
import type { CoinBalance, PosterConfig } from '#/core/records/rewards';
import type { ScreenVisit } from '#/core/screen';
import { OwnerService } from '#/services/api/OwnerService';
import { inChosenCity } from '../inChosenCity';

export class MyCoinUseModel {
  readonly coins: Loader<CoinBalance>;
  readonly posters: Loader<{ welfarePosterConfig?: PosterConfig }>;
  readonly isOwner: Loader<boolean>;

  constructor(visit: ScreenVisit) {
    this.coins = new Loader(visit, OwnerService.getUserCorvelCoin, { ages: 'slowly' });
    this.posters = new Loader(visit, () => inChosenCity(OwnerService.getWelfareAllowancePosterConfig));
    this.isOwner = new Loader(visit, () => OwnerService.getIsOwner({}));
    // Both ways to spend coins come back here.
    visit.onFront(this.coins.reload);
  }
}
