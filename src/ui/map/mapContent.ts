import type { MapPoint } from '#/core/records/map';
import type { appPictures } from '../appPictures';

// On a phone all of this crosses into a web view as JSON, so it is plain data. Positions are GCJ-02.

export interface MapCamera {
  target: MapPoint;
  zoom: number;
}

export interface MapMarker {
  /** A marker that keeps its id stays on the map while the list changes. */
  id: string;
  at: MapPoint;
  /**
   * `pin`: a drop without words. `pill`: one line on a coloured ground. `callout`: a white card above a pin.
   * `bubble`: a coloured disc. `ring`: a small white disc in a coloured ring.
   */
  look: 'pin' | 'pill' | 'callout' | 'bubble' | 'ring';
  text?: string;
  /** The second line of a bubble or a callout. */
  detail?: string;
  /** The app's purple unless given. */
  color?: string;
  fontSize?: number;
  /** The width of a bubble, the height of a pill. */
  size?: number;
  /** Before the text of a pill. */
  icon?: MarkerPicture;
  /** Under a pill, in place of its small arrow. */
  foot?: { picture: MarkerPicture; size: number };
  /** Higher ones lie on top. */
  order?: number;
  /** Springs from nothing to its size when it is first drawn. */
  springs?: boolean;
}

/** The name of a picture that comes with the app, or an address. */
export type MarkerPicture = keyof typeof appPictures | (string & {});

export interface MapLine {
  points: MapPoint[];
  color?: string;
  width?: number;
}

/** Whether a position can be shown. Servers write 0 for one they do not know. */
export function isOnEarth(point: Partial<MapPoint> | null | undefined): point is MapPoint {
  const { lat, lng } = point ?? {};
  return !!lat && !!lng && Math.abs(lat) <= 85 && Math.abs(lng) <= 180;
}
