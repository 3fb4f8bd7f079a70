/*
 * Shows a plain voice call as the agent's portrait with the call's status and a row of buttons
 * beneath. The model made for this visit places the call, and the observer draws again as the
 * status or the agent changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CallButton, ControlRow, LoudspeakerButton } from '../controls';
import { NIGHT_BLUE, Portrait } from '../Portrait';
import { TalkingAgentNoHouseModel } from './TalkingAgentNoHouse.model';

/**
 * The loudspeaker button appears once the call is connected, while hanging up is possible from the
 * start. Here it goes straight to the call, without the question that the tour screen asks, and
 * closes the screen as well.
 */
export default observer(function TalkingAgentNoHouseScreen(params: RouteParams['talkingAgentNoHouse']) {
  const { call, peer } = useModel((visit) => new TalkingAgentNoHouseModel(visit, params));
  return (
    <RenderRoot style={styles.page}>
      <StatusBarComp barStyle="light-content" />
      <Portrait agent={peer.agent} status={call.statusLine} />
      <ControlRow>
        {call.isConnected && <LoudspeakerButton atFirst />}
        <CallButton look="hangUp" label="挂断" onPress={call.hangUpAndClose} />
      </ControlRow>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: NIGHT_BLUE },
});
