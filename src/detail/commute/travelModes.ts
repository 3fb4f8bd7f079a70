/*
 * Describes the ways to travel that a customer can choose, each with its service call, the wording
 * of its card and the points of its line. Driving, walking and cycling come as one stretch, while
 * a bus route is put together from its steps. routeSummary sets the duration before whatever the
 * mode says.
 */
import type { MapPoint, Route, RouteStep } from '#/core/records/map';
import { MapService } from '#/services/api/MapService';
import { decodePolyline } from '#/services/routeLine';
import type { AppPictureName } from '#/ui/appPictures';
import { joined, withUnit } from '#/ui/row/wording';

export interface TravelMode {
  label: string;
  icon: AppPictureName;
  /**
   * Typed after the transit call, so the other services must accept the same arguments and give a
   * compatible answer.
   */
  ask: typeof MapService.getTransitRoute;
  /** What a route's card says after its duration. */
  details(route: Route): string;
  points(route: Route): MapPoint[];
}

/**
 * Spread first in the entries below, so that driving can replace details and still keep points.
 */
const inOneStretch = {
  details: ({ distance }: Route) => distanceText(distance),
  points: ({ polyline }: Route) => decodePolyline(polyline),
};

/**
 * The tuple type promises at least one mode, so the first can be taken without a check for
 * undefined.
 */
export const linePOI: readonly [TravelMode, ...TravelMode[]] = [
  {
    label: '公交',
    icon: 'map_icon_bus_min.png',
    ask: MapService.getTransitRoute,
    details: ({ steps }) => (steps ?? []).map(stepText).join('·'),
    // Each stretch is compressed by itself.
    points: ({ steps }) => (steps ?? []).flatMap(stretchesOf).flatMap(({ polyline }) => decodePolyline(polyline)),
  },
  {
    ...inOneStretch,
    label: '驾车',
    icon: 'map_icon_drive.png',
    ask: MapService.getDriveRoute,
    details: (route) => joined('·', distanceText(route.distance), withUnit(route.traffic_light_count, '个红绿灯')),
  },
  { ...inOneStretch, label: '步行', icon: 'map_icon_walk.png', ask: MapService.getWalkeRoute },
  { ...inOneStretch, label: '骑行', icon: 'map_icon_cycling.png', ask: MapService.getBicyleRoute },
];

export function routeSummary(mode: TravelMode, route: Route): string {
  return `${covertTime(route.duration)}·${mode.details(route)}`;
}

/**
 * 75 minutes give 1小时15分钟, and 60 give 1小时 alone, as withUnit leaves out a zero.
 */
function covertTime(minutes = 0): string {
  return withUnit(Math.floor(minutes / 60), '小时') + withUnit(minutes % 60, '分钟');
}

/**
 * Rounded to hundreds of metres first: 1550 becomes 16 hundreds and reads 1.6公里.
 */
function distanceText(metres = 0): string {
  return metres > 1000 ? `${(Math.round(metres / 100) / 10).toFixed(1)}公里` : `${metres}米`;
}

/**
 * Only the first line of a transit step is worded. A step of another mode, or one without lines,
 * gives an empty text.
 */
function stepText({ mode, duration, lines }: RouteStep): string {
  if (mode === 'WALKING') return `步行预估${covertTime(duration)}`;
  const line = mode === 'TRANSIT' && lines?.[0];
  return line ? `公交${line.title ?? ''}${line.stations?.length ?? 0}站预估${covertTime(line.duration)}` : '';
}

/**
 * A walking step carries its own polyline, whereas in a transit step the lines carry them.
 */
function stretchesOf(step: RouteStep): Pick<Route, 'polyline'>[] {
  if (step.mode === 'WALKING') return [step];
  return (step.mode === 'TRANSIT' && step.lines) || [];
}
