/** GCJ-02, as everything that the map service says and hears. */
export interface MapPoint {
  lat: number;
  lng: number;
}

export interface Place {
  id?: string;
  title?: string;
  address?: string;
  location?: MapPoint;
  /** Metres in a straight line from the centre of a search. */
  _distance?: number;
}

/** The first point as latitude and longitude; then each value's step from the one two before it, in millionths. */
export type CompressedPolyline = number[];

/** Distances are metres and durations minutes. */
export interface Route {
  distance?: number;
  duration?: number;
  polyline?: CompressedPolyline;
  traffic_light_count?: number;
  /** Public transport only. */
  steps?: RouteStep[];
}

export interface RouteStep {
  mode?: 'WALKING' | 'TRANSIT';
  distance?: number;
  duration?: number;
  polyline?: CompressedPolyline;
  lines?: TransitLine[];
}

export interface TransitLine {
  title?: string;
  stations?: { title?: string }[];
  duration?: number;
  polyline?: CompressedPolyline;
}

/** When the service refuses, `status` is not 0 and the rest is missing. */
export interface PlacesReply {
  status?: number;
  data?: Place[];
}

export interface RoutesReply {
  status?: number;
  result?: { routes?: Route[] };
}

/** Where the customer goes every day, as the place search keeps it on the device. */
export interface CommonAddress {
  setAddressName?: string;
  lat?: number | string;
  lng?: number | string;
}
