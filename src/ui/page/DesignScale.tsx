import type { ReactNode } from 'react';
import { Dimensions, View } from 'react-native';
import { getWindow } from '#/platform/device';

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

let canvases = designCanvases();

export const DesignScale = {
  setDesignSize(designWidth?: number, designHeight?: number, source?: SizeSource): void {
    canvases = designCanvases(designWidth, designHeight, source);
  },
  get: (fixWidth = true): Canvas => ({ ...(fixWidth ? canvases.fixWidth : canvases.fixHeight) }),
  FixWidthView: ({ children }: { children?: ReactNode }) => (
    <CanvasView canvas={canvases.fixWidth}>{children}</CanvasView>
  ),
  FixHeightView: ({ children }: { children?: ReactNode }) => (
    <CanvasView canvas={canvases.fixHeight}>{children}</CanvasView>
  ),
};

export function CanvasView({ canvas: { width, height, scale }, children }: { canvas: Canvas; children?: ReactNode }) {
  return <View style={{ width, height, transform: [{ scale }], transformOrigin: 'left top' }}>{children}</View>;
}
