import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { video } from './engines';
import type { Direction } from './MediaSession';
import { StreamView } from './rtc';

/** With these the view connects by itself, for as long as it is mounted; without them it shows the video engine's stream. */
export interface VideoViewProps extends Pick<ViewProps, 'style'> {
  /** 1 runs the stream. */
  start?: number;
  ip?: string;
  port?: number;
  toAccountGuid?: string;
  appCode?: string;
  accountGuid?: string;
  loginToken?: string;
  direction?: Direction;
}

/** The agent's picture, and in a corner the customer's own. */
export const CVVideoView = observer(function CVVideoView({ style, ...call }: VideoViewProps) {
  useOwnSession(call);
  const { top } = useSafeAreaInsets();
  const { own, remote, direction } = video.streams;
  return (
    <View style={style}>
      {remote && <StreamView stream={remote} style={StyleSheet.absoluteFill} />}
      {own && <StreamView stream={own} isOwn isMirrored={direction === 0} style={[styles.own, { marginTop: top }]} />}
    </View>
  );
});

function useOwnSession(call: VideoViewProps): void {
  const { start, ip, port, toAccountGuid, appCode = '', accountGuid = '', loginToken = '', direction = 0 } = call;
  useEffect(() => {
    if (start !== 1 || !ip || !port || !toAccountGuid) return;
    const session = video.connect(ip, port);
    session.direction = direction;
    session.login({ appCode, accountGuid, token: loginToken });
    session.start(toAccountGuid);
    return () => {
      // A screen that takes this one's place may have connected already.
      if (video.session === session) video.stop();
    };
  }, [start, ip, port, toAccountGuid, appCode, accountGuid, loginToken, direction]);
}

const styles = StyleSheet.create({
  own: { position: 'absolute', top: 24, left: 12, width: 90, height: 120, borderRadius: 8, overflow: 'hidden' },
});
