/*
 * Draws the scanner screen: the camera with a moving line while the model allows it, a frame with
 * a hint, and a header that may hold the album button. The view keeps no scanning state of its
 * own; it hands the model's methods to the camera and the button and redraws when the model
 * changes. The line runs its own animation loop and is told just whether the scanner is armed.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Platform, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { CodeCamera } from '#/platform/codeScanner';
import { getWindow } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { BackButton, HeaderButton, HeaderFrame, HeaderTitle } from '#/ui/page/HeaderFrame';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ScannerModel } from './Scanner.model';

const SWEEP_MS = 4000;
const WHITE = CColor.CommonWhite;

export default observer(function ScannerScreen(params: RouteParams['scannerScreen']) {
  const scanner = useModel((visit) => new ScannerModel(visit, params));
  const { top } = useSafeAreaInsets();
  const album = <HeaderButton label="相册" icon="picture" color={WHITE} onPress={scanner.doLoadLocalImage} />;
  return (
    <View style={styles.page}>
      {scanner.showsCamera && (
        <>
          <StatusBar translucent barStyle="light-content" />
          <CodeCamera onRead={scanner.isArmed ? scanner.barcodeReceived : undefined} />
          <ScanLine isArmed={scanner.isArmed} />
        </>
      )}
      <Picture source={`${Constants.IMAGE_URL_OTHER}app_scan_bg.png`} style={styles.frame} />
      <Text style={styles.hint}>将二维码放入框内，即可自动扫描</Text>
      <View style={[styles.header, { top }]}>
        <HeaderFrame
          left={<BackButton color={WHITE} />}
          centre={<HeaderTitle title="扫一扫" style={styles.title} />}
          right={scanner.offersAlbum && album}
          slotWidth={60}
        />
      </View>
    </View>
  );
});

/** Sweeps down the window again and again; once the scanner is disarmed it ends its sweep and rests. */
function ScanLine({ isArmed }: { isArmed: boolean }) {
  // The initialiser function creates one value for the component's whole life, so a new render
  // does not reset the line.
  const [translateY] = useState(() => new Animated.Value(0));

  // An effect event sees the latest isArmed although the effect below runs on mounting alone. The
  // sweep under way is therefore not cut short, and the check at the start of the next one ends
  // the loop.
  const sweep = useEffectEvent(() => {
    if (!isArmed) return;
    translateY.setValue(0);
    // Linear easing keeps the speed even: a window 800 high is crossed in 4000 ms, at 0.2 units
    // per millisecond.
    Animated.timing(translateY, {
      toValue: getWindow().HEIGHT,
      duration: SWEEP_MS,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    }).start(({ finished }) => finished && sweep());
  });
  // Stopping the animation on unmounting calls back with finished false, so no further sweep
  // begins.
  useEffect(() => {
    sweep();
    return () => translateY.stopAnimation();
  }, []);

  return <Animated.View style={[styles.line, { transform: [{ translateY }] }]} />;
}

/**
 * The line is 2 high and lies at top -2, so it rests just outside the page, whose overflow is
 * hidden. The header is absolute and does not shift the centred frame.
 */
const styles = StyleSheet.create({
  page: { ...CFlex.cc, flex: 1, overflow: 'hidden', backgroundColor: CColor.CommonDarkBlack },
  line: { position: 'absolute', top: -2, left: 0, right: 0, height: 2, backgroundColor: '#00c050' },
  frame: { width: 200, height: 200 },
  hint: { marginTop: 20, fontSize: 14, color: WHITE },
  header: { position: 'absolute', left: 0, right: 0 },
  title: { color: WHITE },
});
