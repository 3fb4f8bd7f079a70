import * as L from 'leaflet';
import type { MapCamera, MapLine, MapMarker } from '../mapContent';
import { MarkerLayer } from './MarkerLayer';
import { ACCENT } from './mapCss';

export interface CameraMove extends MapCamera {
  ms: number;
  /** Tells a second move to the same place from a second drawing of the first. */
  serial: number;
}

interface Options {
  tiles: string;
  start: MapCamera;
  still: boolean;
  onMarkerPress?: (id: string) => void;
  onCameraStop: (camera: MapCamera) => void;
}

const ZOOMS = { minZoom: 9, maxZoom: 20 };

/** Leaflet, told what to show instead of what to change. */
export class LeafletMap {
  private readonly map: L.Map;
  private readonly line: L.Polyline;
  private readonly markers: MarkerLayer;
  private readonly sizeWatcher = new ResizeObserver(() => this.measure());
  private hasSize = false;
  private isMeasuring = false;
  private lastMove?: number;
  private heldMove?: CameraMove;

  constructor(
    private readonly container: HTMLElement,
    private readonly options: Options,
  ) {
    const { tiles, start, still, onMarkerPress } = options;
    this.map = L.map(container, {
      ...ZOOMS,
      center: start.target,
      zoom: start.zoom,
      zoomSnap: 0.125,
      wheelPxPerZoomLevel: 25,
      zoomControl: false,
      attributionControl: false,
      trackResize: false,
      keyboard: !still,
      dragging: !still,
      touchZoom: !still,
    });
    L.tileLayer(tiles, { ...ZOOMS, updateWhenZooming: false, updateWhenIdle: false }).addTo(this.map);
    this.line = L.polyline([], { interactive: false }).addTo(this.map);
    this.markers = new MarkerLayer(this.map, onMarkerPress);
    this.map.on('moveend', () => this.reportStop());
    this.sizeWatcher.observe(container);
  }

  showMarkers(markers: MapMarker[]): void {
    this.markers.show(markers);
  }

  showLine({ points, color = ACCENT, width = 4 }: MapLine = { points: [] }): void {
    this.line.setLatLngs(points).setStyle({ color, weight: width });
  }

  moveCamera(move: CameraMove): void {
    if (move.serial === this.lastMove) return;
    this.lastMove = move.serial;
    this.heldMove = move;
    this.flyIfHeld();
  }

  remove(): void {
    this.sizeWatcher.disconnect();
    this.map.off('moveend');
    // Leaflet ends a zoom by a timer that outlives the map, unless it finds the zoom already over.
    Object.assign(this.map, { _animatingZoom: false }).remove();
  }

  private measure(): void {
    this.hasSize = this.container.clientWidth > 0 && this.container.clientHeight > 0;
    if (!this.hasSize) return;
    this.isMeasuring = true;
    this.map.invalidateSize();
    this.isMeasuring = false;
    this.flyIfHeld();
  }

  /** A map without a size cannot fly: its move waits until it has one. */
  private flyIfHeld(): void {
    const move = this.heldMove;
    if (!move || !this.hasSize) return;
    this.heldMove = undefined;
    this.fly(move);
  }

  /** A flight on the spot would show nothing, and its stop would come late, after the customer's next tap. */
  private fly({ target, zoom, ms }: CameraMove): void {
    const pixelsAway = this.map.project(target).distanceTo(this.map.project(this.map.getCenter()));
    const isThere = zoom === this.map.getZoom() && pixelsAway < 1;
    const animate = ms > 0 && !isThere;
    this.map.flyTo(target, zoom, { duration: ms / 1000, animate });
    if (animate) this.markers.headFor({ target, zoom });
  }

  private reportStop(): void {
    // Leaflet calls a change of size a move.
    if (this.isMeasuring) return;
    const { lat, lng } = this.map.getCenter();
    this.options.onCameraStop({ target: { lat, lng }, zoom: this.map.getZoom() });
  }
}
