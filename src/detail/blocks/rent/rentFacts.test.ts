/*
 * Pins down the wording and order of the facts shown for houses and rooms, including what stands
 * in for missing values.
 */
import { featureMarks, furnitureOf, highlightsOf, keyFigures, roomSummary } from './rentFacts';

// The expected figures are split at spaces, so no single value may contain one. The last two cases
// show that a room, even an empty one, replaces the orientation of the house.
test.each([
  [
    { room: 2, hall: 1, buildingArea: 78, orientation: '南', currentFloor: 3, totalFloor: 18 },
    undefined,
    '2室1厅 78m² 南 3/18层',
  ],
  [{ orientation: '未选择', currentFloor: '中层' }, undefined, '0室0厅 --m² -- 中层'],
  [{ orientation: '南' }, { direction: '北' }, '0室0厅 --m² 北 --'],
  [{ orientation: '南' }, {}, '0室0厅 --m² -- --'],
])('key figures of %j with the room %j', (house, room, figures) => {
  expect(keyFigures(house, room).map(([value]) => value)).toEqual(figures.split(' '));
});

// Tags without a mark, such as "新上", are dropped, and the order of the input does not count.
test('feature marks keep their own order, and the easier deposit hides the other', () => {
  const namesOf = (tag: string[]) => featureMarks({ tag }).map(({ name }) => name);
  expect(namesOf(['押一付三', 'VR', '新上', '押一付一', '省心租'])).toEqual(['省心租', 'VR', '押一付一']);
  expect(namesOf(['押一付三'])).toEqual(['押一付三']);
});

// The stored text names WiFi first, yet the bed leads, so the order is that of the furniture list.
// All 12 pieces are returned, the absent ones after those present.
test('furniture that is there comes first, and a room does not inherit that of its house', () => {
  const house = { realHouseExtension: { ancillaryFacilitys: 'WiFi,床/床垫' } };
  const items = furnitureOf(house).map(({ name, isPresent }) => (isPresent ? name : `-${name}`));
  expect(items).toHaveLength(12);
  expect(items.slice(0, 4)).toEqual(['床/床垫', 'WiFi', '-空调', '-洗衣机']);
  expect(furnitureOf(house, {}).some(({ isPresent }) => isPresent)).toBe(false);
});

// An unselected direction drops out of the summary, while a missing area still shows as "--".
test.each([
  [{ direction: '南', washroom: true, haveWindow: true, haveElevator: true, square: 12 }, '南卧·公卫·有窗·电梯·12㎡'],
  [{ direction: '未选择' }, '独卫·无窗·步梯·--㎡'],
])('the summary of the room %j', (room, summary) => {
  expect(roomSummary(room)).toBe(summary);
});

// Null entries are skipped, and broken JSON or a missing value gives an empty list instead of
// throwing.
test.each([
  ['[{"Field":"室友","Value":"安静"},null]', ['【室友】安静']],
  ['{"Field":"室友"}', []],
  ['[{', []],
  [undefined, []],
])('the highlights %s', (highlights, lines) => {
  expect(highlightsOf({ highlights })).toEqual(lines);
});
