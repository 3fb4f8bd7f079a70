import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { jump } from '#/core/navigation';
import { ISANDROID } from '#/platform/device';
import { CColor } from '#/ui/style';
import { BackButton, HeaderButton, HeaderFrame, HeaderTitle } from './HeaderFrame';
import { SafeTop } from './RenderRoot';
import { StatusBarComp } from './StatusBarComp';

interface Props {
  title?: string;
  backgroundColor?: string;
  color?: string;
  showLeft?: boolean;
  showRight?: boolean;
  split?: boolean;
  leftComponent?: ReactNode;
  rightComponent?: ReactNode;
}

/** The plain header: a title as wide as there is room, a back button and, on request, a home button. */
export function RenderHeader({
  title,
  backgroundColor = CColor.CommonWhite,
  color = CColor.CommonBlack,
  showLeft = true,
  showRight = false,
  split = false,
  leftComponent = <BackButton color={color} />,
  rightComponent = <HeaderButton label="首页" icon="home" color={color} onPress={() => jump('homePage')} />,
}: Props) {
  return (
    <HeaderFrame
      top={ISANDROID ? <StatusBarComp statusBarBgColor={backgroundColor} /> : <SafeTop />}
      left={showLeft && leftComponent}
      centre={<HeaderTitle title={title} style={[styles.title, { color }]} />}
      right={showRight && rightComponent}
      slotWidth={50}
      ground={backgroundColor}
      line={split ? CColor.CommonBackground : undefined}
      barStyle={styles.bar}
    />
  );
}

const styles = StyleSheet.create({
  // The padding above and below belongs to the buttons, which so are large enough for a finger.
  bar: { minHeight: 50, paddingHorizontal: 12 },
  title: { paddingHorizontal: 20 },
});
