import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const FINGER = 44;

interface Props {
  text: string;
  height: number;
  /** File names of the picture behind the band and of the icon before its text. */
  ground?: string;
  icon?: string;
  color?: string;
  onPress?: () => unknown;
  /** What stands at the right end. */
  children?: ReactNode;
}

/** One line of text on a tinted picture, across its block. */
export function Band(props: Props) {
  const { text, height, ground = 'app_other_house_dynamic_bg.png', icon, color = CColor.CommonBlack, onPress } = props;
  const content = (
    <View style={[styles.band, { height }]}>
      <Picture source={`${IMAGE_OTHER_URL}/${ground}`} fit="fill" style={StyleSheet.absoluteFill} />
      {icon && <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.icon} />}
      <Text numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </Text>
      {props.children}
    </View>
  );
  if (!onPress) return content;
  const reach = (FINGER - height) / 2;
  return (
    <Tap hitSlop={{ top: reach, bottom: reach }} onPress={onPress}>
      {content}
    </Tap>
  );
}

const styles = StyleSheet.create({
  band: { ...CFlex.row, ...CFlex.sc, paddingHorizontal: 10 },
  icon: { width: 16, height: 16, marginRight: 6 },
  text: { flex: 1, fontSize: 12 },
});
