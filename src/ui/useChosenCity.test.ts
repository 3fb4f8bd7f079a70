/*
 * Calls followChosenCity directly, without a view. The tests differ in whether a pick is emitted
 * before or after the stored city is read, and compare the codes that reached the callback.
 */
import { emit } from '#/core/events';
import { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { settle } from '#test/scriptedServer';
import { followChosenCity } from './useChosenCity';

const pick = (city_code: string) => emit('chooseLocationCall', { city_code, city: '', lat: 0, lng: 0 });

function follow() {
  const codes: string[] = [];
  followChosenCity(new ScreenVisit(), ({ city_code }) => codes.push(city_code));
  return codes;
}

test('a screen hears the stored city, then only other ones', async () => {
  const codes = follow();
  await settle();
  pick(Constants.DEFAULT_CITY_CODE);
  pick('156510100');
  expect(codes).toEqual([Constants.DEFAULT_CITY_CODE, '156510100']);
});

// The pick comes before settle, so the stored read finds a city already held and is dropped.
test('the stored city does not overtake one that was picked meanwhile', async () => {
  const codes = follow();
  pick('156510100');
  await settle();
  expect(codes).toEqual(['156510100']);
});
