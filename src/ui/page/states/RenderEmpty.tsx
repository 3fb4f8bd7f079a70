/*
 * Draws the picture for "nothing here" with an optional text below it. The page version always has
 * a text and grows to fill its parent; the bare block leaves both to its caller, as LoadFailure
 * does with the reason of a failure.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The empty state of a page, centred in the space it is given. */
export function RenderEmpty({ emptyComponentText }: { emptyComponentText?: string }) {
  // An empty string gets the default text too, which ?? would not do.
  return <EmptyPicture text={`${emptyComponentText || '我是有底线的'} `} style={styles.centred} />;
}

interface Props {
  text?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * Without a text the picture stands alone. The caller's styles come last and win over the
 * defaults.
 */
export function EmptyPicture({ text, style, textStyle }: Props) {
  return (
    <View style={[styles.block, style]}>
      <Picture source={`${IMAGE_ICON_URL}/app_empty_bg.png`} fit="fill" style={styles.picture} />
      {text ? <Text style={[styles.text, textStyle]}>{text}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  centred: { flexGrow: 1, justifyContent: 'center' },
  picture: { width: 230, height: 180 },
  text: { paddingHorizontal: 24, textAlign: 'center', fontSize: 12, color: CColor.CommonDarkGray },
});
