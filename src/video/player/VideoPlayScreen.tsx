/*
 * Plays one video on a screen of its own, with the controls laid over the picture. The route's
 * parameters supply the address and the callback for the end; one `PlayerModel` then serves both
 * the picture and the bar. Full screen is state of this screen, and an effect turns it into the
 * orientation of the device.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { useIsFront } from '#/core/useIsFront';
import { orientation } from '#/platform/orientation';
import { isOn } from '../isOn';
import { Controls, NIGHT, TopBar } from '../overVideo';
import { encodeVideoURI } from './encodeVideoURI';
import { BarButton, PlayerBar, PlayerPicture } from './Player';
import { PlayerModel } from './Player.model';

const CONTROLS_MS = 5000;

export default observer(function VideoPlayScreen(params: RouteParams['videoPlayScreen']) {
  const address = text(params.videoUrl || params.url);
  // Only a function is passed on, since the model calls whatever it is given.
  const onEnd = typeof params.onPlayEnd === 'function' ? params.onPlayEnd : undefined;
  const player = useModel((visit) => new PlayerModel(visit, { controlsMs: CONTROLS_MS, onEnd }));

  const isFront = useIsFront();
  const [isFullScreen, setIsFullScreen] = useState(false);
  // The page that follows the video is laid out upright, like every other.
  useEffect(() => {
    // Leaving the front runs the cleanup but keeps `isFullScreen`, so the device turns again when
    // the customer comes back.
    if (!isFullScreen || !isFront) return;
    orientation('right');
    return () => orientation('');
  }, [isFullScreen, isFront]);

  // The top bar also stays while the duration is 0, as it is during loading and after a failure,
  // even when the controls are hidden.
  return (
    <View style={styles.page}>
      {isFront && <StatusBar hidden />}
      <View style={styles.picture}>
        <PlayerPicture player={player} address={address && encodeVideoURI(address)} />
      </View>
      <Controls style={styles.controls}>
        {(player.showVideoControl || player.playback.duration === 0) && <TopBar />}
        <PlayerBar player={player} hasSlider={isOn(params.isShowProgress)}>
          <BarButton
            label={isFullScreen ? '退出全屏' : '全屏'}
            icon={isFullScreen ? 'fullscreen-exit' : 'fullscreen'}
            onPress={() => setIsFullScreen(!isFullScreen)}
          />
        </PlayerBar>
      </Controls>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NIGHT },
  picture: { flex: 1, marginTop: 10 },
  controls: { justifyContent: 'space-between' },
});
