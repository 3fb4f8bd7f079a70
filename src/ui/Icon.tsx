import type { StyleProp, TextStyle } from 'react-native';
import { useFont } from '#/platform/fonts';
import { FILL_CODES, OUTLINE_CODES } from './iconCodes';
import { CColor } from './style';
import { Text } from './Text';

export type IconName = keyof typeof OUTLINE_CODES;

type IconProps = { size?: number; color?: string; style?: StyleProp<TextStyle> } & (
  | { name: IconName; filled?: false }
  | { name: keyof typeof FILL_CODES; filled: true }
);

const FONTS = {
  antoutline: require('@ant-design/icons-react-native/fonts/antoutline.ttf'),
  antfill: require('@ant-design/icons-react-native/fonts/antfill.ttf'),
};

/** A glyph of the kit's icon fonts, as decoration: the button around it has the name. */
export function Icon(props: IconProps) {
  // Each font is fetched when its first glyph is drawn; the key lets an icon change from one to the other.
  return props.filled ? (
    <Glyph key="antfill" {...props} font="antfill" code={FILL_CODES[props.name]} />
  ) : (
    <Glyph key="antoutline" {...props} font="antoutline" code={OUTLINE_CODES[props.name]} />
  );
}

type GlyphProps = IconProps & { font: keyof typeof FONTS; code: number };

function Glyph({ font, code, size = 18, color = CColor.CommonBlack, style }: GlyphProps) {
  const loaded = useFont(font, FONTS[font]);
  const square = { width: size, height: size, fontSize: size, lineHeight: size, color };
  return (
    <Text aria-hidden selectable={false} style={[square, loaded && { fontFamily: font }, style]}>
      {loaded ? String.fromCharCode(code) : ''}
    </Text>
  );
}
