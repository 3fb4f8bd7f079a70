import * as L from 'leaflet';
import type { MapCamera, MapLine, MapMarker } from '../mapContent';
import { ACCENT } from './mapCss';
import { drawMarker } from './markerElement';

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

interface ShownMarker {
  pin: L.Marker;
  element: HTMLElement;
  /** The description that it was last drawn from. */
  drawn?: string;
}

const ZOOMS = { minZoom: 9, maxZoom: 20 };

/** Leaflet moves a marker in three dimensions, which makes it a layer that the browser must sort in every frame. */
class FlatMarker extends L.Marker {
  _setPos({ x, y }: L.Point): void {
    const style = this.getElement()?.style;
    style?.setProperty('transform', `translate(${x}px, ${y}px)`);
    style?.setProperty('z-index', String(y + (this.options.zIndexOffset ?? 0)));
  }
}

/** Leaflet, told what to show instead of what to change. */
export class LeafletMap {
  private readonly map: L.Map;
  private readonly line: L.Polyline;
  private readonly markers = new Map<string, ShownMarker>();
  private readonly sizeWatcher = new ResizeObserver(() => this.measure());
  private isMeasuring = false;
  private lastMove?: number;
  private heldMove?: CameraMove;

  constructor(
    private readonly container: HTMLElement,
    private readonly options: Options,
  ) {
    const { tiles, start, still } = options;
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
    this.map.on('moveend', () => this.reportStop());
    this.sizeWatcher.observe(container);
  }

  showMarkers(markers: MapMarker[]): void {
    const wanted = new Set(markers.map(({ id }) => id));
    for (const [id, { pin }] of this.markers) {
      if (wanted.has(id)) continue;
      pin.remove();
      this.markers.delete(id);
    }
    for (const marker of markers) this.showMarker(marker);
  }

  showLine({ points, color = ACCENT, width = 4 }: MapLine = { points: [] }): void {
    this.line.setLatLngs(points).setStyle({ color, weight: width });
  }

  moveCamera(move: CameraMove): void {
    if (move.serial === this.lastMove) return;
    this.lastMove = move.serial;
    this.heldMove = move;
    this.measure();
  }

  remove(): void {
    this.sizeWatcher.disconnect();
    this.map.off('moveend');
    // Leaflet ends a zoom by a timer that outlives the map, unless it finds the zoom already over.
    Object.assign(this.map, { _animatingZoom: false }).remove();
  }

  private showMarker(marker: MapMarker): void {
    const shown = this.markers.get(marker.id) ?? this.addMarker(marker);
    const description = JSON.stringify(marker);
    if (shown.drawn === description) return;
    shown.drawn = description;
    drawMarker(shown.element, marker);
    shown.pin.setLatLng(marker.at).setZIndexOffset((marker.order ?? 0) * 1000);
  }

  private addMarker({ id, at }: MapMarker): ShownMarker {
    const { onMarkerPress } = this.options;
    const element = document.createElement(onMarkerPress ? 'button' : 'div');
    const icon = L.divIcon({ html: element, className: '', iconSize: [0, 0] });
    const pin = new FlatMarker(at, { icon, interactive: !!onMarkerPress, keyboard: false }).addTo(this.map);
    pin.on('click', () => onMarkerPress?.(id));
    const shown = { pin, element };
    this.markers.set(id, shown);
    return shown;
  }

  /** A map without a size cannot fly: its move waits until it has one. */
  private measure(): void {
    if (!this.container.clientWidth || !this.container.clientHeight) return;
    this.isMeasuring = true;
    this.map.invalidateSize();
    this.isMeasuring = false;

    const move = this.heldMove;
    this.heldMove = undefined;
    if (move) this.fly(move);
  }

  /** A flight on the spot would show nothing, and its stop would come late, after the customer's next tap. */
  private fly({ target, zoom, ms }: CameraMove): void {
    const pixelsAway = this.map.project(target).distanceTo(this.map.project(this.map.getCenter()));
    const isThere = zoom === this.map.getZoom() && pixelsAway < 1;
    this.map.flyTo(target, zoom, { duration: ms / 1000, animate: ms > 0 && !isThere });
  }

  private reportStop(): void {
    // Leaflet calls a change of size a move.
    if (this.isMeasuring) return;
    const { lat, lng } = this.map.getCenter();
    this.options.onCameraStop({ target: { lat, lng }, zoom: this.map.getZoom() });
  }
}
