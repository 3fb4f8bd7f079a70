/*
 * Joins the model to the shared video page. The model drives the engine, so the page gets an empty
 * object as `video`, which merely says that the picture is shown.
 */
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { NativeCallBridge } from '#/platform/callEngine';
import { TalkingAgentVideoModel } from './TalkingAgentVideo.model';
import { VideoCallPage } from './VideoCallPage';

export default observer(function TalkingAgentVideoScreen(params: RouteParams['talkingAgentVideo']) {
  const { call, showsVideo } = useModel((visit) => new TalkingAgentVideoModel(visit, params));
  return <VideoCallPage call={call} video={showsVideo ? {} : undefined} onCamera={NativeCallBridge.switchDevice} />;
});
