import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pop } from '#/core/navigation';
import { ISANDROID, ISIOS } from '#/platform/device';
import { Icon } from '#/ui/Icon';
import { PageHeader, type PageHeaderProps } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

export function RenderHeader(props: Pick<PageHeaderProps, 'title' | 'rightComponent' | 'backgroundColor'>) {
  return <PageHeader {...props} />;
}

interface Props {
  container?: StyleProp<ViewStyle>;
  /** The ground beside the notch. */
  bg?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The root of the earnest-money pages. */
export function RenderView({ container, bg = CColor.CommonWhite, style, children }: Props) {
  return (
    <RenderRoot style={[styles.root, container]} topColor={bg} contentStyle={[styles.content, style]}>
      {children}
    </RenderRoot>
  );
}

/** The way back from a page whose picture reaches under the status bar. */
export function RoundBackButton({ look }: { look: 'light' | 'dark' }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.corner, { top }]}>
      <Tap label="返回" hitSlop={7} onPress={pop} style={[CFlex.cc, styles[look]]}>
        <Icon name="left" size={16} color={look === 'light' ? CColor.CommonBlack : CColor.CommonWhite} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { backgroundColor: CColor.CommonWhite },
  content: { marginBottom: ISIOS ? 20 : ISANDROID ? 10 : 0 },
  corner: { position: 'absolute', left: 0 },
  light: {
    width: 40,
    height: 40,
    marginTop: 10,
    marginLeft: 12,
    borderRadius: 20,
    backgroundColor: CColor.CommonWhite,
  },
  dark: { width: 30, height: 30, marginTop: 17, marginLeft: 20, borderRadius: 15, backgroundColor: 'rgba(0,0,0,0.5)' },
});
