/*
 * Joins the model to the shared video page and lays a reconnect button over it. The model's
 * `video` decides on both: while it is undefined there is neither a picture nor a button.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { TalkingAgentVideoAndroidModel } from './TalkingAgentVideoAndroid.model';
import { VideoCallPage } from './VideoCallPage';

export default observer(function TalkingAgentVideoAndroidScreen(params: RouteParams['talkingAgentVideoAndroid']) {
  const { call, video, switchCamera, reconnect } = useModel(
    (visit) => new TalkingAgentVideoAndroidModel(visit, params),
  );
  // A tap on reconnect clears `video` for a second, so the button goes with the picture and cannot
  // be pressed again until the view is back.
  return (
    <VideoCallPage call={call} video={video} onCamera={switchCamera}>
      {video && (
        <Tap onPress={reconnect} hitSlop={4} style={styles.reconnect}>
          <Picture source={appPictures['house_icon_vr.png']} style={styles.picture} />
          <Text style={styles.label}>视频重连</Text>
        </Tap>
      )}
    </VideoCallPage>
  );
});

/**
 * The radius of 18 is half the height of 36, which rounds the ends fully.
 */
const styles = StyleSheet.create({
  reconnect: {
    ...CFlex.row,
    ...CFlex.cc,
    gap: 6,
    height: 36,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  picture: { width: 20, height: 20 },
  label: { fontSize: 13, color: CColor.CommonWhite },
});
