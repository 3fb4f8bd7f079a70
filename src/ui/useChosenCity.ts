import { observable, runInAction } from 'mobx';
import type { ChosenCity } from '#/core/records/city';
import { type ScreenVisit, useModel } from '#/core/screen';
import { getChooseCityInfo } from '#/services/chosenCity';

/** Observable. `city` is missing until the stored choice has been read. */
export interface FollowedCity {
  readonly city?: ChosenCity;
}

/**
 * For a model that follows the chosen city. `onCity` runs once the stored city is read, without `previous`,
 * and again whenever the customer picks another one. Picking the same city again runs nothing. A page about another
 * city names that as its `first`.
 */
export function followChosenCity(
  visit: ScreenVisit,
  onCity?: (city: ChosenCity, previous?: ChosenCity) => unknown,
  first?: ChosenCity,
): FollowedCity {
  const followed = observable<{ city?: ChosenCity }>({ city: undefined }, {}, { deep: false });
  const take = (city: ChosenCity) => {
    const previous = followed.city;
    if (previous && String(previous.city_code) === String(city.city_code)) return;
    runInAction(() => {
      followed.city = city;
    });
    onCity?.(city, previous);
  };

  visit.listen('chooseLocationCall', take);
  // A city that was picked while the store was being read is the newer one.
  Promise.resolve(first ?? getChooseCityInfo()).then((stored) => visit.ended || followed.city || take(stored));
  return followed;
}

/** The same for an `observer` view without a model. */
export function useChosenCity(): ChosenCity | undefined {
  return useModel((visit) => followChosenCity(visit)).city;
}
