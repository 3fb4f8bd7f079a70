/*
 * Turns a marker's data into DOM: a class and custom properties that the style sheet reads, then
 * the pieces that its look calls for. An element can be drawn again with other data, because each
 * property is rewritten and the old children are cleared first.
 */
import { appPictures } from '../../appPictures';
import type { MapMarker, MarkerPicture } from '../mapContent';

/** Texts come from servers, so they are only ever set as text. */
export function drawMarker(element: HTMLElement, marker: MapMarker): void {
  const { look, color, size, fontSize, springs } = marker;
  const inPixels = (length?: number) => (length ? `${length}px` : '');
  element.className = `marker look-${look}${springs ? ' springs' : ''}`;
  // An empty string removes the property, so a marker redrawn without a colour or size falls back
  // to the sheet's values, such as 28px for a pill.
  element.style.setProperty('--color', color ?? '');
  element.style.setProperty('--size', inPixels(size));
  element.style.fontSize = inPixels(fontSize);
  element.textContent = '';
  element.append(...present(partsOf(marker)));
}

function partsOf({ look, text, detail, icon, foot }: MapMarker): Part[] {
  const words = [text && block('text', text), detail && block('detail', detail)];
  switch (look) {
    case 'pin':
      return [block('drop')];
    case 'pill':
      return [
        block('ground', icon && picture(icon, 12), ...words),
        foot ? picture(foot.picture, foot.size) : block('arrow'),
      ];
    case 'callout':
      // Without any words the white card is left out and only the drop remains.
      return [(text || detail) && block('ground', ...words), block('drop')];
    case 'bubble':
    case 'ring':
      return words;
  }
}

type Part = Node | string | undefined;

function block(className: string, ...parts: Part[]): HTMLElement {
  const element = Object.assign(document.createElement('span'), { className });
  element.append(...present(parts));
  return element;
}

function present(parts: Part[]): (Node | string)[] {
  // `flatMap` drops the empty array, so neither undefined nor an empty text becomes a node.
  return parts.flatMap((part) => part || []);
}

/** In a page, the bundler gives a picture as its address, or as a record with it. */
const ownPictures: Record<string, unknown> = appPictures;

function picture(name: MarkerPicture, size: number): HTMLElement {
  const source = (ownPictures[name] ?? name) as string | { uri: string };
  const src = typeof source === 'string' ? source : source.uri;
  return Object.assign(new Image(size, size), { src, alt: '', draggable: false });
}
