import type { ReactNode } from 'react';
import { Dimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ISANDROID, useWindow } from '#/platform/device';
import { CanvasView, designCanvases } from '#/ui/page/DesignScale';

let design: Parameters<typeof designCanvases> = [];

/** Content laid out for the design's width, and drawn scaled to the width of the device. */
export const DesignWidthScaler = {
  setDesignSize(...wanted: typeof design): void {
    design = wanted;
  },
  Render({ children }: { children?: ReactNode }) {
    // Draws it anew when the window changes.
    useWindow();
    const { top } = useSafeAreaInsets();
    const { fixWidth } = designCanvases(...design);
    const [, , kind = 'window'] = design;
    const height = Dimensions.get(kind).height - (ISANDROID ? top : 64) * (kind === 'screen' ? 1 : 2);
    return (
      <View style={{ flex: 1, overflow: 'hidden' }}>
        <CanvasView canvas={{ ...fixWidth, height: height / fixWidth.scale }}>{children}</CanvasView>
      </View>
    );
  },
};
