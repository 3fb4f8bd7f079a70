export interface Point {
  x: number;
  y: number;
}

/** How a picture lies in its frame: enlarged about the middle, then moved. */
export interface Zoom extends Point {
  scale: number;
}

export interface Size {
  width: number;
  height: number;
}

export const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };
const LARGEST = 5;

/** Keeps the spot that was under the fingers at `from` under them at `to`. Both count from the frame's middle. */
export function zoomed(start: Zoom, from: Point, to: Point, factor: number): Zoom {
  'worklet';
  const scale = Math.min(LARGEST, Math.max(1, start.scale * factor));
  const grown = scale / start.scale;
  return { scale, x: to.x - (from.x - start.x) * grown, y: to.y - (from.y - start.y) * grown };
}

/** Lets no edge of the picture come into the frame further than it must. */
export function keptInFrame({ scale, x, y }: Zoom, frame: Size, picture: Size): Zoom {
  'worklet';
  const fitted = Math.min(frame.width / picture.width, frame.height / picture.height) * scale;
  const within = (offset: number, side: keyof Size) => {
    const play = Math.max(0, (picture[side] * fitted - frame[side]) / 2);
    return Math.max(-play, Math.min(play, offset));
  };
  return { scale, x: within(x, 'width'), y: within(y, 'height') };
}
