/*
 * Draws the placeholder as a single grey sheet, clipped to the joined outlines of the shapes, with
 * a gradient band sweeping across it. An effect starts the sweep through the Web Animations API
 * once the band is mounted, and starts it anew when the width or duration changes.
 */
import { type CSSProperties, useEffect, useRef } from 'react';
import type { Shape, ShimmerProps } from './Shimmer';

const BAND_WIDTH = 160;

/** All shapes are cut out of one sheet, and the browser moves the band by itself: the script is free for the page. */
export function Shimmer({ shapes, width, sweepMs }: ShimmerProps) {
  const band = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const sweep = band.current?.animate(
      { transform: [`translateX(${-BAND_WIDTH}px)`, `translateX(${width}px)`] },
      { duration: sweepMs, iterations: Infinity },
    );
    // Without this, a change of width would leave the old endless sweep running beside the new
    // one.
    return () => sweep?.cancel();
  }, [width, sweepMs]);

  return (
    <div style={{ ...SHEET, clipPath: `path('${shapes.map(outlineOf).join('')}')` }}>
      <div ref={band} style={BAND} />
    </div>
  );
}

/**
 * Goes clockwise from the end of the top left corner. A shape of 48 by 48 with radius 24 has
 * straight sides of 0 and becomes a circle; a radius above half a side would make them negative.
 */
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
