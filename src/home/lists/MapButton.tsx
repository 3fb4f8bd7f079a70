/*
 * Draws a small icon with a caption below a shared tap area, and opens the `mapHouse` page without
 * parameters when pressed.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** Stands beside a search box and leads to the search by map. */
export function MapButton({ style }: { style: StyleProp<ViewStyle> }) {
  // The caller's style comes after the centring, so it sets size and margins and can override the
  // layout.
  return (
    <Tap onPress={() => push('mapHouse')} style={[CFlex.cc, style]}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_home_page_location.png`} style={styles.icon} />
      <Text style={styles.text}>地图</Text>
    </Tap>
  );
}

/**
 * The icon has a fixed size, so the button keeps its shape while the picture loads.
 */
const styles = StyleSheet.create({
  icon: { width: 14, height: 19 },
  text: { fontSize: 10, lineHeight: 12, color: CColor.CommonBlack },
});
