import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CVVideoView, type VideoViewProps } from '#/platform/call/CVVideoView';
import { SafeTop } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor } from '#/ui/style';
import type { Call } from '../Call';
import { CallButton, ControlRow, LoudspeakerButton, StatusLine } from '../controls';

interface Props {
  call: Call;
  /** What the video's view is given; without it there is no view. */
  video: VideoViewProps | undefined;
  onCamera: () => void;
  /** Stands at the top right. */
  children?: ReactNode;
}

/** What both video screens draw: the picture on black, and the controls over its foot. */
export const VideoCallPage = observer(function VideoCallPage({ call, video, onCamera, children }: Props) {
  return (
    <View style={styles.page}>
      {video && <CVVideoView {...video} style={StyleSheet.absoluteFill} />}
      <SafeTop />
      <StatusBarComp barStyle="light-content" />
      <View style={styles.top}>{children}</View>
      <View style={styles.foot}>
        <StatusLine text={call.statusLine} />
        <ControlRow>
          {call.isConnected && <LoudspeakerButton atFirst={false} />}
          <CallButton look="hangUp" label="挂断" onPress={call.hangUp} />
          <CallButton look="camera" label="摄像头" onPress={onCamera} />
        </ControlRow>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: CColor.CommonDarkBlack },
  top: { flex: 1, alignItems: 'flex-end', paddingTop: 24, paddingRight: 12 },
  // The shade keeps the white words readable over a bright room.
  foot: { gap: 24, backgroundColor: 'rgba(0,0,0,0.4)', boxShadow: '0 0 60px 60px rgba(0,0,0,0.4)' },
});
