/*
 * Wraps a page in `RenderRoot` with a white ground and a lower margin that depends on the
 * platform.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ISANDROID, ISIOS } from '#/platform/device';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';

interface Props {
  container?: StyleProp<ViewStyle>;
  /** The ground beside the notch. */
  bg?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The root of the earnest-money pages. */
export function RenderView({ container, bg = CColor.CommonWhite, style, children }: Props) {
  // The caller's styles come last in both arrays, so a page can override the white ground or the
  // lower margin.
  return (
    <RenderRoot style={[styles.root, container]} topColor={bg} contentStyle={[styles.content, style]}>
      {children}
    </RenderRoot>
  );
}

const styles = StyleSheet.create({
  root: { backgroundColor: CColor.CommonWhite },
  content: { marginBottom: ISIOS ? 20 : ISANDROID ? 10 : 0 },
});
