/*
 * Draws one of four line signs in a circle and makes it tappable. Apart from `sign` and `style`,
 * the props go on to `Tap` as they came, `label` and `aria-expanded` included.
 */
import Svg, { Circle, Path } from 'react-native-svg';
import { useChatSizes } from '#/chat/chatStyle';
import { CColor, CFlex } from '#/ui/style';
import { Tap, type TapProps } from '#/ui/Tap';
import { useUnits } from '#/ui/units';

/** Strokes on a grid of 32. */
const SIGNS = {
  microphone: 'M13.5 11.5a2.5 2.5 0 0 1 5 0v4a2.5 2.5 0 0 1-5 0zM10.8 15.8a5.2 5.2 0 0 0 10.4 0M16 21v2.5',
  keyboard: 'M10 12h1M13.7 12h1M17.3 12h1M21 12h1M10 16h1M13.7 16h1M17.3 16h1M21 16h1M12 20.5h8',
  smile: 'M12 12v2M20 12v2M10.5 18.5a6 6 0 0 0 11 0',
  plus: 'M16 10v12M10 16h12',
};

/** A sign in a circle, beside the text field. One whose panel is open is coloured. */
export function RoundButton({ sign, style, ...tap }: TapProps & { sign: keyof typeof SIGNS; label: string }) {
  const { RFT } = useUnits();
  const sizes = useChatSizes();
  // The colour follows the same `aria-expanded` that is passed on, so look and announced state
  // cannot differ.
  const stroke = tap['aria-expanded'] ? CColor.CommonPurple : '#55555F';
  // `hitSlop` stands before the spread so a caller can replace it; a caller's `style` is added
  // last and wins over the frame.
  return (
    <Tap hitSlop={3} {...tap} style={[sizes.iconSmall, CFlex.cc, style]}>
      <Svg width={8 * RFT} height={8 * RFT} viewBox="0 0 32 32" fill="none" stroke={stroke} strokeWidth={1.6}>
        <Circle cx={16} cy={16} r={14} />
        <Path d={SIGNS[sign]} strokeLinecap="round" />
      </Svg>
    </Tap>
  );
}
