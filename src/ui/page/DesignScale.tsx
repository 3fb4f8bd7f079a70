import type { ReactNode } from 'react';
import { Dimensions, View } from 'react-native';
import { getWindow, useWindow } from '#/platform/device';

/** A drawing space in the units of a design, and the factor that brings it to the size of the window. */
export interface Canvas {
  width: number;
  height: number;
  scale: number;
  navHeight: 0;
}

type SizeSource = 'window' | 'screen';

/** The two canvases of a design: one as wide as the design, one as high. */
export function designCanvases(designWidth = 375, designHeight = 667, source: SizeSource = 'window') {
  const width = Math.min(Dimensions.get(source).width, getWindow().WIDTH);
  const { height } = Dimensions.get(source);
  const scaledBy = (scale: number): Canvas => ({ width: width / scale, height: height / scale, scale, navHeight: 0 });
  return { fixWidth: scaledBy(width / designWidth), fixHeight: scaledBy(height / designHeight) };
}

let design: Parameters<typeof designCanvases> = [];

export const DesignScale = {
  setDesignSize(...wanted: typeof design): void {
    design = wanted;
  },
  get: (fixWidth = true): Canvas => designCanvases(...design)[fixWidth ? 'fixWidth' : 'fixHeight'],
  FixWidthView: ({ children }: { children?: ReactNode }) => <ScaledView fixWidth>{children}</ScaledView>,
  FixHeightView: ({ children }: { children?: ReactNode }) => <ScaledView fixWidth={false}>{children}</ScaledView>,
};

function ScaledView({ fixWidth, children }: { fixWidth: boolean; children?: ReactNode }) {
  // Draws it anew when the window changes.
  useWindow();
  return <CanvasView canvas={DesignScale.get(fixWidth)}>{children}</CanvasView>;
}

export function CanvasView({ canvas: { width, height, scale }, children }: { canvas: Canvas; children?: ReactNode }) {
  return <View style={{ width, height, transform: [{ scale }], transformOrigin: 'left top' }}>{children}</View>;
}
