/*
 * Draws a tappable box out of three pictures and calls `callBack` on a tap; choosing a picture is
 * left to the caller.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '../Picture';
import { CFlex } from '../style';
import { Tap } from '../Tap';

/**
 * File names are appended directly, so the constant has to end with a slash.
 */
const FOLDER = Constants.IMAGE_URL_APP;

/** An empty frame that asks for a picture. */
export function UploadButtonView({ callBack, style }: { callBack?: () => void; style?: StyleProp<ViewStyle> }) {
  // The border picture is positioned absolutely, so it takes no part in the centring, and it comes
  // first so that the other two are drawn over it.
  return (
    <Tap label="添加图片" onPress={callBack} style={[styles.box, style]}>
      <Picture source={`${FOLDER}app_image_border.png`} fit="fill" style={StyleSheet.absoluteFill} />
      <Picture source={`${FOLDER}app_image_bg.png`} style={styles.sign} />
      <Picture source={`${FOLDER}app_image_add_txt.png`} style={styles.words} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: { ...CFlex.cc, width: 150, height: 100, gap: 6 },
  sign: { width: 40, height: 34 },
  words: { width: 64, height: 16 },
});
