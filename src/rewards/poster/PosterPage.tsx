import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { CColor } from '#/ui/style';
import { useUnits } from '#/ui/units';

interface Props {
  title?: string;
  poster?: string;
  /** On the phone that it is drawn for. Without one the poster fills the window. */
  height?: number;
  /** What lies on the poster. */
  children?: ReactNode;
  /** What follows it. */
  below?: ReactNode;
  /** What stays at the bottom of the screen. */
  pinned?: ReactNode;
}

/** A scrolling page that begins with a picture as wide as the window, and a white header over it. */
export function PosterPage({ title, poster, height, children, below, pinned }: Props) {
  const { HEIGHT, ART } = useUnits();
  return (
    <AboveKeyboard style={styles.page}>
      <FieldScrollView showsVerticalScrollIndicator={false}>
        <View style={[styles.poster, { height: height ? height * ART : HEIGHT }]}>
          <Picture source={poster} fit="fill" style={StyleSheet.absoluteFill} />
          <RenderHeader title={title} backgroundColor="transparent" color={CColor.CommonWhite} showRight />
          {children}
        </View>
        {below}
      </FieldScrollView>
      {pinned}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  // Without its picture the white header must still be seen.
  poster: { backgroundColor: CColor.CommonOrginRed },
});
