import { StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';

/** Says that a tap explains the words before it. */
export function HelpSign() {
  return <Picture source={`${IMAGE_ICON_URL}/app_icon_help.png`} style={styles.sign} />;
}

const styles = StyleSheet.create({
  sign: { width: 12, height: 12, marginLeft: 4 },
});
