import { type Device, isField, isScroller, isText, textRuns } from './layout';
import { paragraph } from './letters';
import { clips, isHidden, type Surface, shownChildren, withChildren } from './surface';
import type { Props, View } from './views';

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Where something can be seen. */
interface Room {
  /** The part of the window that its content scrolls in, and of that what a finger reaches. */
  window: Box;
  tappable: Box;
  /** What cuts it off wherever it is scrolled to. */
  frame: Box;
  /** The views that it scrolls with, and how far up and down they can still go. */
  scroller?: View;
  up: number;
  down: number;
  isSideways: boolean;
}

/** A text, a control or a coloured surface. */
interface Piece {
  view: View;
  kind: 'text' | 'control' | 'cover';
  box: Box;
  room: Room;
}

/** Letters may touch, and layouts round. */
const TOLERANCE = 2;
const FINGER = 40;
const SMALLEST_LETTER = 8;
/** The icon fonts have their signs where Unicode has no letters. */
const ICONS = /\p{Co}/gu;
const ANYWHERE: Box = { left: -1e6, top: -1e6, right: 1e6, bottom: 1e6 };

/** What a customer could not read or tap, however far she scrolls. */
export function layoutFaults(surface: Surface, device: Device, keyboardHeight: number): string[] {
  const { width, height, insets } = device;
  const window = { left: 0, top: insets.top, right: width, bottom: height };
  const tappable = { ...window, bottom: height - Math.max(insets.bottom, keyboardHeight) };
  const room = { window, tappable, frame: ANYWHERE, up: 0, down: 0, isSideways: false };
  const front = surface.all().findLast(({ props }) => /dialog/.test(String(props.role)));
  const pieces = (front ? [front] : surface.roots).flatMap((view) => piecesOf(view, room, surface, device));

  const faults = new Set(surface.all().flatMap((view) => [...textFaults(view), ...sizeFaults(view, device)]));
  let named: View[] = [];
  for (const [place, piece] of pieces.entries()) {
    if (piece.kind === 'cover' || named.includes(piece.view)) continue;
    const fault = faultOf(piece, pieces.slice(place + 1), keyboardHeight > 0 ? 'the keyboard' : 'the home bar');
    if (!fault) continue;
    faults.add(`"${nameOf(piece.view)}" ${fault}`);
    named = withChildren(piece.view);
  }
  return [...faults];
}

function textFaults({ type, children }: View): string[] {
  const text = children.map((child) => (child.type === 'RCTRawText' ? child.props.text : '')).join('');
  if (text && !type.includes('Text')) return [`"${text}" stands outside a Text, which ends the app on a phone`];
  return /页面加载失败|地图加载失败|NaN|undefined|null/.test(text) ? [`"${text}" is shown`] : [];
}

function sizeFaults(view: View, device: Device): string[] {
  if (view.type !== 'RCTText') return [];
  const small = textRuns(view, device).find(
    ({ text, style }) => text.trim() && Number(style.fontSize) < SMALLEST_LETTER,
  );
  return small ? [`"${small.text}" is too small to read`] : [];
}

/** In the order in which they are drawn. */
function piecesOf(view: View, room: Room, surface: Surface, device: Device): Piece[] {
  const { props } = view;
  if (isHidden(view) || props.opacity === 0) return [];
  const place = surface.placeOf(view);
  const box = { left: place.left, top: place.top, right: place.left + place.width, bottom: place.top + place.height };
  if (isText(view) && !isField(view)) {
    const ink = inkOf(view, box, device);
    return ink ? [{ view, kind: 'text', box: ink, room: { ...room, frame: shared(room.frame, box) } }] : [];
  }

  const kind = isControl(view) ? 'control' : isOpaque(view) ? 'cover' : undefined;
  const own: Piece[] = kind ? [{ view, kind, box: kind === 'control' ? fingerIn(box) : box, room }] : [];
  const children = view.type === 'RNSScreenStack' ? view.children.slice(-1) : shownChildren(view);
  const inner = roomIn(view, box, room, surface);
  const height = ({ props }: View) => Number(props.zIndex ?? 0);
  const drawn = [...children].sort((one, other) => height(one) - height(other));
  return [...own, ...drawn.flatMap((child) => piecesOf(child, inner, surface, device))];
}

function roomIn(view: View, box: Box, room: Room, surface: Surface): Room {
  if (!clips(view)) return room;
  if (!isScroller(view)) return { ...room, frame: shared(room.frame, box) };
  if (surface.contentOf(view).width > widthOf(box) + TOLERANCE) {
    const frame = shared(room.frame, { ...ANYWHERE, top: box.top, bottom: box.bottom });
    return { ...room, frame, isSideways: true };
  }
  const { y } = surface.offsetOf(view);
  const rest = Math.max(0, surface.contentOf(view).height - surface.placeOf(view).height - y);
  const outer = shared(room.frame, box);
  const window = shared(room.window, outer);
  // A drag there hides the keyboard first.
  const { memoizedProps } = view.handle as { memoizedProps?: Props };
  const tappable = memoizedProps?.keyboardDismissMode === 'on-drag' ? window : shared(room.tappable, outer);
  return { ...room, window, tappable, frame: ANYWHERE, scroller: view, up: room.up + rest, down: room.down + y };
}

function faultOf(piece: Piece, later: Piece[], barBelow: string): string | undefined {
  const { view, box, room } = piece;
  const seen = shared(box, room.frame);
  if (heightOf(seen) <= 0 || widthOf(seen) <= 0) return undefined;
  if (piece.kind === 'text' && heightOf(box) - heightOf(seen) > TOLERANCE) return 'is cut off';
  if (heightOf(box) > heightOf(room.window) * 0.7) return undefined;
  const window = piece.kind === 'control' ? room.tappable : room.window;

  const relatives = withChildren(view);
  const others = later.filter((other) => {
    if (relatives.includes(other.view) || !canHide(other, piece)) return false;
    // What scrolls by itself has a frame of its own.
    return other.room.scroller === room.scroller || !other.room.scroller;
  });
  const faultAt = (move: number): string | undefined => {
    const moved = { ...box, top: box.top - move, bottom: box.bottom - move };
    if (!room.isSideways && (moved.left < window.left - TOLERANCE || moved.right > window.right + TOLERANCE))
      return 'reaches over the side';
    if (moved.top < window.top - TOLERANCE) return 'lies under the status bar';
    if (moved.bottom > window.bottom + TOLERANCE) return `lies under ${barBelow}`;
    const cover = others.find((other) => overlap(other.room.scroller === room.scroller ? box : moved, other.box));
    return cover && `lies under "${nameOf(cover.view)}"`;
  };

  const stops = [window, ...others.map((other) => other.box)].flatMap(({ top, bottom }) => [
    box.top - top,
    box.top - bottom,
    box.bottom - top,
    box.bottom - bottom,
  ]);
  const moves = [0, ...stops.filter((move) => move >= -room.down && move <= room.up), room.up, -room.down];
  const faults = moves.map(faultAt);
  return faults.includes(undefined) ? undefined : faults[0];
}

function canHide(other: Piece, piece: Piece): boolean {
  if (other.kind === 'text') return piece.kind === 'text';
  if (other.kind === 'control' && piece.kind === 'control') return !contains(piece.box, other.box);
  return piece.kind === 'text' || !contains(piece.box, other.box);
}

/** Where its letters stand, without the air in and around its lines. */
function inkOf(view: View, box: Box, device: Device): Box | undefined {
  const runs = textRuns(view, device);
  if (!runs.some(({ text }) => text.trim())) return undefined;
  const { props } = view;
  const width = widthOf(box);
  const text = paragraph(runs, width, Number(props.numberOfLines ?? 0), device.system);
  const size = Math.max(...runs.map(({ style }) => Number(style.fontSize ?? 14)));
  const air = Math.max(0, (text.lineHeight - size) / 2);
  const spare = Math.max(0, width - text.width);
  const before = { center: spare / 2, right: spare }[String(props.textAlign)] ?? 0;
  const left = box.left + before;
  return { left, right: left + text.width, top: box.top + air, bottom: box.top + text.height - air };
}

/** Where a finger would tap: the middle of what is larger. */
function fingerIn({ left, top, right, bottom }: Box): Box {
  const [x, y] = [Math.max(0, (right - left - FINGER) / 2), Math.max(0, (bottom - top - FINGER) / 2)];
  return { left: left + x, top: top + y, right: right - x, bottom: bottom - y };
}

const isControl = (view: View) =>
  isField(view) ||
  (view.props.accessible === true && view.props.onStartShouldSetResponder === true && view.children.length > 0);

const isOpaque = ({ props }: View) => typeof props.backgroundColor === 'number' && props.backgroundColor >>> 24 === 255;

function nameOf(view: View): string {
  const texts = withChildren(view).flatMap(({ props }) => [props.accessibilityLabel, props.text, props.placeholder]);
  const name = texts.filter(Boolean).join(' ').replace(ICONS, '').trim();
  return name.slice(0, 40) || view.type;
}

const widthOf = ({ left, right }: Box) => right - left;
const heightOf = ({ top, bottom }: Box) => bottom - top;

const shared = (one: Box, other: Box): Box => ({
  left: Math.max(one.left, other.left),
  top: Math.max(one.top, other.top),
  right: Math.min(one.right, other.right),
  bottom: Math.min(one.bottom, other.bottom),
});

function overlap(one: Box, other: Box): boolean {
  const both = shared(one, other);
  return widthOf(both) > TOLERANCE && heightOf(both) > TOLERANCE;
}

const contains = (outer: Box, inner: Box) =>
  inner.left >= outer.left - 1 &&
  inner.right <= outer.right + 1 &&
  inner.top >= outer.top - 1 &&
  inner.bottom <= outer.bottom + 1;
