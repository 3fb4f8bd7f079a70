import { appPictures } from '../../appPictures';
import type { MapMarker, MarkerPicture } from '../mapContent';

/** Texts come from servers, so they are only ever set as text. */
export function drawMarker(marker: MapMarker): HTMLElement {
  const element = block(`look-${marker.look}`, ...partsOf(marker));
  if (marker.color) element.style.setProperty('--color', marker.color);
  if (marker.size) element.style.setProperty('--size', `${marker.size}px`);
  if (marker.fontSize) element.style.fontSize = `${marker.fontSize}px`;
  return element;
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
      return [(text || detail) && block('ground', ...words), block('drop')];
    case 'bubble':
    case 'ring':
      return words;
  }
}

type Part = Node | string | undefined;

function block(className: string, ...parts: Part[]): HTMLElement {
  const element = Object.assign(document.createElement('span'), { className });
  for (const part of parts) if (part) element.append(part);
  return element;
}

/** In a page, the bundler gives a picture as its address, or as a record with it. */
const ownPictures: Record<string, unknown> = appPictures;

function picture(name: MarkerPicture, size: number): HTMLElement {
  const source = (ownPictures[name] ?? name) as string | { uri: string };
  const src = typeof source === 'string' ? source : source.uri;
  return Object.assign(new Image(size, size), { src, alt: '', draggable: false });
}
