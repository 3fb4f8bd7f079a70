import * as L from 'leaflet';
import type { MapMarker } from '../mapContent';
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

/** The markers of a map, one element each. Leaflet's own are slower to add, and each is a layer to sort in every frame. */
export class MarkerLayer {
  private readonly pins = new Map<string, Pin>();

  constructor(
    private readonly map: L.Map,
    private readonly onPress?: (id: string) => void,
  ) {
    map.on('zoom viewreset', () => this.place(this.pins.values()));
    map.on('zoomanim', ({ center, zoom }) => {
      const middle = map.containerPointToLayerPoint(map.getSize().divideBy(2));
      this.place(this.pins.values(), zoom, map.project(center, zoom).subtract(middle).round());
    });
    map.on('move resize', () => this.hideFar());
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
    const changed = markers.filter((marker) => !isSame(marker, this.pins.get(marker.id)?.marker));
    this.place(changed.map((marker) => this.draw(marker)));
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
    const corner = this.map.containerPointToLayerPoint([0, 0]);
    const near = L.bounds(corner.subtract([REACH, REACH]), corner.add(this.map.getSize()).add([REACH, REACH]));
    for (const pin of this.pins.values()) {
      const isFar = !!pin.point && !near.contains(pin.point);
      if (isFar !== pin.isFar) pin.element.style.visibility = isFar ? 'hidden' : '';
      pin.isFar = isFar;
    }
  }

  private press(target: Node): void {
    const pressed = [...this.pins.values()].find(({ element }) => element.contains(target));
    if (pressed) this.onPress?.(pressed.marker.id);
  }
}

/** In a phone's web view every drawing brings new copies. */
function isSame(marker: MapMarker, drawn?: MapMarker): boolean {
  return marker === drawn || JSON.stringify(marker) === JSON.stringify(drawn);
}
