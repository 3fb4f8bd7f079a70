/*
 * Frames an owner's screen with a white top, the page header, the content and the safe area at the
 * bottom. What the caller gives for the header passes straight on to `PageHeader`.
 */
import type { ReactNode } from 'react';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader, type PageHeaderProps } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';

interface Props extends Pick<PageHeaderProps, 'title' | 'centerComponent' | 'rightComponent'> {
  /** In place of closing the screen. */
  onBack?: () => unknown;
  ground?: string;
  children: ReactNode;
}

export function OwnerPage({ onBack, ground = CColor.CommonWhite, children, ...header }: Props) {
  // Undefined without `onBack`, so the left side of the header is then left to `PageHeader`.
  const arrow = onBack && <HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={onBack} />;
  return (
    <RenderRoot topColor={CColor.CommonWhite} style={{ backgroundColor: ground }}>
      <PageHeader {...header} leftComponent={arrow} />
      {children}
      <SafeBottom />
    </RenderRoot>
  );
}
