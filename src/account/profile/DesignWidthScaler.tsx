import type { ReactNode } from 'react';
import { Dimensions, View } from 'react-native';
import { getStatusBarHeight, ISANDROID } from '#/platform/device';
import { type Canvas, CanvasView, designCanvases } from '#/ui/page/DesignScale';

let canvas = measure();

/** Content laid out for the design's width, and drawn scaled to the width of the device. */
export const DesignWidthScaler = {
  setDesignSize(...design: Parameters<typeof measure>): void {
    canvas = measure(...design);
  },
  Render: ({ children }: { children?: ReactNode }) => (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <CanvasView canvas={canvas}>{children}</CanvasView>
    </View>
  ),
};

function measure(designWidth = 375, designHeight = 667, kind: 'window' | 'screen' = 'window'): Canvas {
  const { fixWidth } = designCanvases(designWidth, designHeight, kind);
  const navHeight = ISANDROID ? getStatusBarHeight() : 64;
  const height = Dimensions.get(kind).height - navHeight * (kind === 'screen' ? 1 : 2);
  return { ...fixWidth, height: height / fixWidth.scale };
}
