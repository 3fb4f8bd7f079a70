import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '#/ui/Icon';
import { Picture, type PictureSource } from '#/ui/Picture';
import { SafeTop } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** Outside a floating header a button lies on white. */
export const IsSolid = createContext(true);

interface Props {
  /** White with dark icons, once the pictures have scrolled away. */
  isSolid?: boolean;
  onBack: () => void;
  /** The buttons at the right end. */
  children?: ReactNode;
  /** Shown under the solid header. */
  below?: ReactNode;
}

/** The header that lies over the top of a page which begins with a picture. */
export function FloatingHeader({ isSolid = false, onBack, children, below }: Props) {
  return (
    <IsSolid value={isSolid}>
      <View style={[styles.header, isSolid && styles.solid]}>
        <SafeTop />
        <StatusBarComp barStyle={isSolid ? 'dark-content' : 'light-content'} />
        <View style={styles.bar}>
          <Disc label="返回" onPress={onBack}>
            <Icon name="left" size={isSolid ? 20 : 17} color={isSolid ? CColor.CommonBlack : CColor.CommonWhite} />
          </Disc>
          {children}
        </View>
        {isSolid && below}
      </View>
    </IsSolid>
  );
}

/** Keeps what follows it clear of the header's buttons. */
export function RoomForHeader() {
  return <View style={{ height: useSafeAreaInsets().top + styles.button.height }} />;
}

interface ButtonProps {
  label: string;
  onPress: () => unknown;
}

export function FloatingButton({ picture, ...button }: ButtonProps & { picture: PictureSource }) {
  return (
    <Disc {...button}>
      <Picture source={picture} style={styles.picture} />
    </Disc>
  );
}

/** Over a picture an icon lies on a dark disc: white alone would be lost on a white wall. */
function Disc({ children, ...button }: ButtonProps & { children: ReactNode }) {
  const isSolid = useContext(IsSolid);
  return (
    <Tap {...button} style={styles.button}>
      <View style={[styles.disc, !isSolid && styles.shade]}>{children}</View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  solid: { backgroundColor: CColor.CommonWhite, boxShadow: '0 1px 6px rgba(0,0,0,0.08)', pointerEvents: 'auto' },
  bar: { ...CFlex.row, ...CFlex.sb, paddingHorizontal: 6, pointerEvents: 'box-none' },
  button: { ...CFlex.cc, width: 44, height: 44 },
  disc: { ...CFlex.cc, width: 32, height: 32, borderRadius: 16 },
  shade: { backgroundColor: 'rgba(0,0,0,0.42)' },
  picture: { width: 20, height: 20 },
});
