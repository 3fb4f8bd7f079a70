/*
 * Checks the wording on the card of a route for each travel mode, and the points that a bus route
 * yields for the map.
 */
import type { Route } from '#/core/records/map';
import { linePOI, routeSummary, type TravelMode } from './travelModes';

/**
 * The cast hides a miss: a misspelt label gives undefined and fails only where the mode is used.
 */
const mode = (name: string) => linePOI.find(({ label }) => label === name) as TravelMode;

/**
 * In a polyline the first pair is a place and later pairs are steps in millionths of a degree:
 * 30.5 + 0.5 = 31 and 104 - 0.5 = 103.5.
 */
const byBus: Route = {
  duration: 38,
  distance: 9000,
  steps: [
    { mode: 'WALKING', duration: 5, polyline: [30.5, 104, 500_000, -500_000] },
    { mode: 'TRANSIT', lines: [{ title: '1路', stations: Array(12).fill({}), duration: 30, polyline: [31, 103] }] },
    { mode: 'WALKING', duration: 3, polyline: [32, 102] },
  ],
};

// The distances stand on both sides of the limit: 1000 stays in metres, 1001 turns into
// kilometres. Zero traffic lights go unmentioned.
test.each<[string, Route, string]>([
  ['步行', { duration: 45, distance: 1000 }, '45分钟·1000米'],
  ['步行', { duration: 60, distance: 1001 }, '1小时·1.0公里'],
  ['骑行', { duration: 75, distance: 1550, traffic_light_count: 7 }, '1小时15分钟·1.6公里'],
  ['驾车', { duration: 9, distance: 800, traffic_light_count: 0 }, '9分钟·800米'],
  ['驾车', { duration: 9, distance: 800, traffic_light_count: 7 }, '9分钟·800米·7个红绿灯'],
  ['公交', byBus, '38分钟·步行预估5分钟·公交1路12站预估30分钟·步行预估3分钟'],
])('the card of a route by %s', (name, route, text) => expect(routeSummary(mode(name), route)).toBe(text));

test('each stretch of a bus route begins at its own first point', () => {
  expect(mode('公交').points(byBus)).toEqual([
    { lat: 30.5, lng: 104 },
    { lat: 31, lng: 103.5 },
    { lat: 31, lng: 103 },
    { lat: 32, lng: 102 },
  ]);
});
