/*
 * Draws an icon and a short name in a white rounded square, the whole of which takes the tap;
 * where it floats is up to the parent.
 */
import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '#/ui/Icon';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** A small white button that floats over a map. */
export function IconLabelButton({ icon, name, onPress }: { icon: IconName; name: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.box}>
      <Icon name={icon} size={18} color={CColor.CommonDarkBlack} />
      <Text style={styles.name}>{name}</Text>
    </Tap>
  );
}

/**
 * The box is 48 wide whatever the name, so a long name does not widen it.
 */
const styles = StyleSheet.create({
  box: {
    ...CFlex.cc,
    width: 48,
    height: 48,
    gap: 2,
    borderRadius: 8,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 8px rgba(0,0,0,0.16)',
  },
  name: { ...CStyle.weightFont, fontSize: 10 },
});
