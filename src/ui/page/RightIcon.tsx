import { StyleSheet } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';

/** The small arrow at the end of a row that leads on. */
export function RightIcon({ size = 8 }: { size?: number }) {
  return (
    <Picture
      source={`${Constants.IMAGE_URL_APP}app_icon_right_gray.png`}
      style={[styles.arrow, { width: size, height: size }]}
    />
  );
}

const styles = StyleSheet.create({
  arrow: { marginLeft: 5 },
});
