import type { FillGlyphMapType } from '@ant-design/icons-react-native/es/fill';
import type { OutlineGlyphMapType } from '@ant-design/icons-react-native/es/outline';
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { to } from '#/core/to';
import { useFont } from '#/platform/fonts';
import { CColor } from './style';
import { Text } from './Text';

export type IconName = OutlineGlyphMapType;

type IconProps = { size?: number; color?: string; style?: StyleProp<TextStyle> } & (
  | { name: IconName; filled?: false }
  | { name: FillGlyphMapType; filled: true }
);

const FONTS = {
  antoutline: require('@ant-design/icons-react-native/fonts/antoutline.ttf'),
  antfill: require('@ant-design/icons-react-native/fonts/antfill.ttf'),
};

/** A glyph of the kit's icon fonts, as decoration: the button around it has the name. */
export function Icon(props: IconProps) {
  const codes = useCodes();
  // Each font is fetched when its first glyph is drawn; the key lets an icon change from one to the other.
  return props.filled ? (
    <Glyph key="antfill" {...props} font="antfill" code={codes?.fillGlyphMap[props.name]} />
  ) : (
    <Glyph key="antoutline" {...props} font="antoutline" code={codes?.outlineGlyphMap[props.name]} />
  );
}

let fetchedCodes: typeof import('./iconCodes') | undefined;

/** The codes of all the glyphs are of no use before a font has come, so they load beside it instead of at the start. */
function useCodes() {
  const [codes, setCodes] = useState(fetchedCodes);
  useEffect(() => {
    if (codes) return;
    void to(import('./iconCodes')).then(([, fetched]) => {
      fetchedCodes ??= fetched;
      setCodes(fetchedCodes);
    });
  }, [codes]);
  return codes;
}

type GlyphProps = IconProps & { font: keyof typeof FONTS; code?: number };

function Glyph({ font, code, size = 18, color = CColor.CommonBlack, style }: GlyphProps) {
  const loaded = useFont(font, FONTS[font]);
  const square = { width: size, height: size, fontSize: size, lineHeight: size, color };
  return (
    <Text aria-hidden selectable={false} style={[square, loaded && { fontFamily: font }, style]}>
      {loaded && code ? String.fromCharCode(code) : ''}
    </Text>
  );
}
