/*
 * Draws a ringing call from its `TalkingViewModel`: the other side's portrait above, the buttons
 * below. The accept button appears for an incoming call alone, while the red one is there for both
 * directions, as refusal or as hanging up.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CallButton, ControlRow } from './controls';
import { NIGHT_BLUE, Portrait } from './Portrait';
import { TalkingViewModel } from './TalkingView.model';

/**
 * `Portrait` is no observer, so the agent and the status must be read here for a change to redraw
 * the page.
 */
export default observer(function TalkingViewScreen() {
  const { call, peer, isIncoming, statusLine, accept } = useModel((visit) => new TalkingViewModel(visit));
  return (
    <RenderRoot style={styles.page}>
      <PageHeader backgroundColor={NIGHT_BLUE} noSplit />
      <Portrait agent={peer.agent} status={statusLine} />
      <ControlRow>
        {isIncoming && <CallButton look="accept" label="接听" onPress={accept} />}
        <CallButton look="hangUp" label={isIncoming ? '拒绝' : '挂断'} onPress={call.hangUp} />
      </ControlRow>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: NIGHT_BLUE },
});
