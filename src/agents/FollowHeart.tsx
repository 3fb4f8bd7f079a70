/*
 * Draws the follow mark as one of two remote pictures, red or black, at a fixed size of 22 by 22.
 */
import { StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';

export function FollowHeart({ isRed }: { isRed: boolean }) {
  const file = isRed ? 'app_icon_collection_red_1.png' : 'app_icon_collection_black.png';
  return <Picture source={`${IMAGE_ICON_URL}/${file}`} style={styles.heart} />;
}

const styles = StyleSheet.create({
  heart: { width: 22, height: 22 },
});
