import Portal from '@ant-design/react-native/es/portal';
import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { MAX_APP_WIDTH } from '#/platform/column';
import { scrollAtDesk } from '#/platform/desk';
import { ISANDROID, ISIOS } from '#/platform/device';
import { CColor } from '#/ui/style';
import { AppRouter } from './AppRouter';
import { FailureBoundary } from './FailureBoundary';
import { Overlays } from './overlays/Overlays';
import { startUp } from './startUp';

export default function App() {
  useEffect(startUp, []);
  useEffect(scrollAtDesk, []);

  // The portal's own container scrolls, which a browser shows as two bars; it passes these properties on to it.
  const portalContainer = { style: styles.screens };
  return (
    <View style={styles.window}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics} style={styles.column}>
        {ISIOS && <StatusBar barStyle="dark-content" translucent={false} />}
        <View style={styles.screens}>
          <View style={styles.screens}>
            {/* Sheets are drawn in the portal, where their screen's own boundary does not reach. */}
            <FailureBoundary>
              <Portal.Host {...portalContainer}>
                <AppRouter />
              </Portal.Host>
            </FailureBoundary>
          </View>
          <Overlays />
        </View>
        {/* Android lays its navigation bar over the app, and what lies under its buttons cannot be tapped. */}
        {ISANDROID && <SafeAreaView edges={['bottom']} />}
      </SafeAreaProvider>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: '#ECECF4' },
  column: { width: '100%', maxWidth: MAX_APP_WIDTH, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  // Its own stacking order keeps the screens' sheets below the overlays.
  screens: { flex: 1, zIndex: 0 },
});
