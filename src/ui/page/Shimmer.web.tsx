import { type CSSProperties, useEffect, useRef } from 'react';
import { useLater } from '../useLater';
import type { Shape, ShimmerProps } from './Shimmer';

const BAND_WIDTH = 160;
/** Most loads have ended by then, and sooner when the browser has no frames to draw meanwhile. */
const STILL_MS = 300;

/** All shapes are cut out of one sheet, and the browser moves the band by itself: the script is free for the page. */
export function Shimmer({ shapes, width, sweepMs }: ShimmerProps) {
  const band = useRef<HTMLDivElement>(null);
  const isMoving = useLater(STILL_MS);
  useEffect(() => {
    if (!isMoving) return;
    const sweep = band.current?.animate(
      { transform: [`translateX(${-BAND_WIDTH}px)`, `translateX(${width}px)`] },
      { duration: sweepMs, iterations: Infinity },
    );
    return () => sweep?.cancel();
  }, [isMoving, width, sweepMs]);

  return (
    <div style={{ ...SHEET, clipPath: `path('${shapes.map(outlineOf).join('')}')` }}>
      {isMoving && <div ref={band} style={BAND} />}
    </div>
  );
}

function outlineOf([x, y, width, height, radius]: Shape): string {
  const [across, down] = [width - 2 * radius, height - 2 * radius];
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx * radius} ${dy * radius}`;
  return `M${x + radius} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
}

const SHEET: CSSProperties = { position: 'absolute', inset: 0, background: '#eee' };
const BAND: CSSProperties = {
  width: BAND_WIDTH,
  height: '100%',
  background: 'linear-gradient(90deg, #eee, #ccc, #eee)',
};
