import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ISANDROID } from '#/platform/device';
import { CColor } from '#/ui/style';
import { BackButton, HeaderFrame, HeaderTitle } from './HeaderFrame';
import { StatusBarComp } from './StatusBarComp';

export interface PageHeaderProps {
  title?: string;
  showLeft?: boolean;
  leftComponent?: ReactNode;
  /** Called after the back button has closed the screen. */
  leftCallback?: () => void;
  centerComponent?: ReactNode;
  rightComponent?: ReactNode;
  /** With a ground of its own, title and arrow are white. */
  backgroundColor?: string;
  statusBarBgColor?: string;
  /** Replaces the bar's style whole, also its height. */
  headerStyle?: StyleProp<ViewStyle>;
  centerStyle?: StyleProp<ViewStyle>;
  noSplit?: boolean;
}

/** The title bar of most screens. On an iPhone the screen's root keeps it below the notch. */
export function PageHeader({ title, showLeft = true, backgroundColor, ...props }: PageHeaderProps) {
  const arrowColor = backgroundColor ? CColor.CommonWhite : CColor.CommonBlack;
  const titleColor = backgroundColor ? CColor.CommonWhite : CColor.CommonDarkBlack;
  return (
    <HeaderFrame
      top={ISANDROID && <StatusBarComp statusBarBgColor={props.statusBarBgColor} />}
      left={showLeft && (props.leftComponent ?? <BackButton color={arrowColor} afterwards={props.leftCallback} />)}
      centre={props.centerComponent ?? <HeaderTitle title={title} style={[styles.title, { color: titleColor }]} />}
      right={props.rightComponent}
      slotWidth={70}
      ground={backgroundColor || CColor.CommonWhite}
      line={props.noSplit ? undefined : CColor.CommonGray}
      barStyle={props.headerStyle ?? styles.bar}
      centreStyle={props.centerStyle}
    />
  );
}

/** A white gap between two sections of a page. */
export function WhiteSpacer() {
  return <View style={styles.spacer} />;
}

const styles = StyleSheet.create({
  bar: { height: 50 },
  title: { maxWidth: 130, fontWeight: 'bold' },
  spacer: { width: '100%', height: 15, backgroundColor: CColor.CommonWhite },
});
