import { useContext } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pop } from '#/core/navigation';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { IsBelowNotch } from './RenderRoot';

interface Props {
  look?: 'dark' | 'light' | 'small';
  onPress?: () => void;
}

/**
 * The way back from a page that has a picture in place of a header. A form lets it scroll away with that picture, since a
 * tap meant for a field under it would close the form.
 */
export function FloatingBackButton({ look = 'dark', onPress = () => pop() }: Props) {
  const insets = useSafeAreaInsets();
  const top = useContext(IsBelowNotch) ? 0 : insets.top;
  return (
    <Tap label="返回" hitSlop={7} onPress={onPress} style={[styles.button, styles[look], { top }]}>
      <Icon
        name="left"
        size={look === 'small' ? 16 : undefined}
        color={look === 'light' ? CColor.CommonBlack : CColor.CommonWhite}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { ...CFlex.cc, position: 'absolute', left: 12, zIndex: 1, width: 40, height: 40, borderRadius: 20 },
  dark: { marginTop: 14, backgroundColor: 'rgba(0,0,0,0.4)' },
  light: { marginTop: 10, backgroundColor: CColor.CommonWhite },
  small: { left: 20, width: 30, height: 30, marginTop: 17, backgroundColor: 'rgba(0,0,0,0.5)' },
});
