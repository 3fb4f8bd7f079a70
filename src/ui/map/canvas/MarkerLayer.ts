import * as L from 'leaflet';
import type { MapCamera, MapMarker } from '../mapContent';
import { drawMarker } from './markerElement';

interface Pin {
  marker: MapMarker;
  element: HTMLElement;
  /** In pixels of the pane, which moves as a whole while the map is panned. */
  point?: L.Point;
  isFar?: boolean;
}

/** No marker reaches further from its point. */
const REACH = 180;
/** A flight is over by then. */
const FAR_ONES_AFTER_MS = 600;

/** The markers of a map, one element each. Leaflet's own are slower to add, and each is a layer to sort in every frame. */
export class MarkerLayer {
  private readonly pins = new Map<string, Pin>();
  /** New markers that are far from the camera. They must not hold up those that the customer is looking for. */
  private waiting: MapMarker[] = [];
  private waitingTimer?: ReturnType<typeof setTimeout>;
  private destination?: MapCamera;

  constructor(
    private readonly map: L.Map,
    private readonly onPress?: (id: string) => void,
  ) {
    map.on('zoom viewreset', () => this.place(this.pins.values()));
    map.on('zoomanim', ({ center, zoom }) => {
      this.place(this.pins.values(), zoom, map.project(center, zoom).subtract(this.middle()).round());
    });
    map.on('movestart moveend', () => this.headFor(undefined));
    map.on('move moveend resize', () => {
      this.drawNear();
      this.hideFar();
    });
    map.on('unload', () => clearTimeout(this.waitingTimer));
    // The map tells of no click at the end of a drag.
    map.on('click', ({ originalEvent }) => this.press(originalEvent.target as Node));
  }

  show(markers: MapMarker[]): void {
    const wanted = new Set(markers.map(({ id }) => id));
    for (const [id, { element }] of this.pins) {
      if (wanted.has(id)) continue;
      element.remove();
      this.pins.delete(id);
    }
    this.drawAll(markers.filter((marker) => this.hasChanged(marker)));
    this.waiting = markers.filter(({ id }) => !this.pins.has(id));
    this.drawNear();
    clearTimeout(this.waitingTimer);
    if (this.waiting.length > 0) this.waitingTimer = setTimeout(() => this.drawAll(this.waiting), FAR_ONES_AFTER_MS);
  }

  /** During this flight, near means near its end. Other new markers would only flash by, in a heap. */
  headFor(destination: MapCamera | undefined): void {
    this.destination = destination;
  }

  /** In a phone's web view every drawing brings new copies. */
  private hasChanged(marker: MapMarker): boolean {
    const drawn = this.pins.get(marker.id)?.marker;
    return !!drawn && drawn !== marker && JSON.stringify(drawn) !== JSON.stringify(marker);
  }

  private drawNear(): void {
    if (this.waiting.length === 0) return;
    const { map } = this;
    const { target, zoom } = this.destination ?? { target: map.getCenter(), zoom: map.getZoom() };
    const frame = this.around(map.project(target, zoom));
    const near = L.latLngBounds(map.unproject(frame.getTopLeft(), zoom), map.unproject(frame.getBottomRight(), zoom));
    this.drawAll(this.waiting.filter(({ at }) => near.contains(at)));
  }

  private drawAll(markers: MapMarker[]): void {
    if (markers.length === 0) return;
    this.place(markers.map((marker) => this.draw(marker)));
    this.waiting = this.waiting.filter(({ id }) => !this.pins.has(id));
  }

  private draw(marker: MapMarker): Pin {
    const pin = this.pins.get(marker.id) ?? this.add(marker);
    pin.marker = marker;
    drawMarker(pin.element, marker);
    return pin;
  }

  private add(marker: MapMarker): Pin {
    const pin = { marker, element: document.createElement(this.onPress ? 'button' : 'div') };
    this.map.getPanes().markerPane.append(pin.element);
    this.pins.set(marker.id, pin);
    return pin;
  }

  private place(pins: Iterable<Pin>, zoom = this.map.getZoom(), origin = this.map.getPixelOrigin()): void {
    for (const pin of pins) {
      const { at, order = 0, springs } = pin.marker;
      const { style } = pin.element;
      pin.point = this.map.project(at, zoom).round().subtract(origin);
      const { x, y } = pin.point;
      style.transform = `translate(${x}px, ${y}px) translate(var(--anchor))`;
      style.zIndex = String(y + order * 1000);
      if (springs) style.transformOrigin = `${x}px ${y}px`;
    }
    this.hideFar();
  }

  /** The browser works on every visible marker in every frame, also on those far outside the map's frame. */
  private hideFar(): void {
    const near = this.around(this.middle());
    for (const pin of this.pins.values()) {
      const isFar = !!pin.point && !near.contains(pin.point);
      if (isFar !== pin.isFar) pin.element.style.visibility = isFar ? 'hidden' : '';
      pin.isFar = isFar;
    }
  }

  private middle(): L.Point {
    return this.map.containerPointToLayerPoint(this.map.getSize().divideBy(2));
  }

  /** The points whose markers may reach into a frame with this middle. */
  private around(middle: L.Point): L.Bounds {
    const reach = this.map.getSize().divideBy(2).add([REACH, REACH]);
    return L.bounds(middle.subtract(reach), middle.add(reach));
  }

  private press(target: Node): void {
    const pressed = [...this.pins.values()].find(({ element }) => element.contains(target));
    if (pressed) this.onPress?.(pressed.marker.id);
  }
}
