import { useMemo } from 'react';
import Svg, { Path, Rect } from 'react-native-svg';
import { toQR } from 'toqr';

/** Scanners need some white around the code. In modules. */
const QUIET_ZONE = 2;

/** A QR code, black on white. An empty value gives an empty square. */
export function QrCode({ value, size, label = '二维码' }: { value: string; size: number; label?: string }) {
  const { side, path } = useMemo(() => modulesOf(value), [value]);
  const whole = side + 2 * QUIET_ZONE;
  return (
    <Svg role="img" aria-label={label} width={size} height={size} viewBox={`0 0 ${whole} ${whole}`}>
      <Rect width={whole} height={whole} fill="#fff" />
      <Path d={path} fill="#000" />
    </Svg>
  );
}

function modulesOf(value: string) {
  const modules = value ? Array.from(toQR(value)) : [];
  const side = Math.sqrt(modules.length);
  const squares = modules.map((isDark, place) =>
    isDark ? `M${(place % side) + QUIET_ZONE} ${Math.floor(place / side) + QUIET_ZONE}h1v1h-1z` : '',
  );
  return { side, path: squares.join('') };
}
