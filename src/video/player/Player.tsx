/*
 * Draws a `PlayerModel` in two parts, the picture and the bar, which a screen places by itself and
 * which meet only in the model. A tap on the picture switches the controls, and the bar reads the
 * same flag. The play sign depends on the pause alone, so a paused video can be resumed while the
 * bar is hidden.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { PlaySign } from '../overVideo';
import { Film } from './Film';
import type { PlayerModel } from './Player.model';
import { SeekBar } from './SeekBar';

/** The whole video, as large as its parent allows. */
export const PlayerPicture = observer(function PlayerPicture({
  player,
  address,
}: {
  player: PlayerModel;
  address?: string;
}) {
  const { playback } = player;
  // The tap layer comes before the play sign, so the sign lies above it and takes its own taps.
  // The handlers are passed bare and must therefore stay bound to their models.
  return (
    <Film address={address} fit="contain" playback={playback} onEnd={player.onEnd}>
      <Tap
        label={player.showVideoControl ? '隐藏控制条' : '显示控制条'}
        feedback="none"
        onPress={player.toggleControls}
        style={[StyleSheet.absoluteFill, playback.isPaused && styles.veil]}
      />
      {playback.isPaused && (
        <Tap label="播放" onPress={playback.play} style={styles.play}>
          <PlaySign />
        </Tap>
      )}
    </Film>
  );
});

interface BarProps {
  player: PlayerModel;
  hasSlider?: boolean;
  /** A further button at its end. */
  children?: ReactNode;
}

/**
 * Left out, `hasSlider` reaches `SeekBar` as undefined and becomes true there; only an explicit
 * false removes the slider.
 */
export const PlayerBar = observer(function PlayerBar({ player, hasSlider, children }: BarProps) {
  const { playback } = player;
  if (!player.showVideoControl) return null;
  return (
    <View style={[styles.bar, !children && styles.openEnd]}>
      <BarButton
        label={playback.isPaused ? '继续播放' : '暂停'}
        icon={playback.isPaused ? 'caret-right' : 'pause'}
        onPress={playback.toggle}
      />
      <SeekBar playback={playback} hasSlider={hasSlider} color="#00c06d" onSlide={player.slideTo} />
      {children}
    </View>
  );
});

export function BarButton({ icon, ...button }: { label: string; icon: IconName; onPress: () => void }) {
  return (
    <Tap {...button} style={styles.button}>
      <Icon name={icon} size={20} color={CColor.CommonWhite} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  veil: { backgroundColor: 'rgba(0,0,0,0.2)' },
  play: { position: 'absolute', top: '50%', left: '50%', margin: -25 },
  bar: { ...CFlex.row, ...CFlex.sc, height: 44, backgroundColor: 'rgba(0,0,0,0.56)' },
  openEnd: { paddingRight: 14 },
  button: { ...CFlex.cc, width: 44, height: 44 },
});
