/*
 * Shows the voice call with a guided tour: the web tour or the agent's portrait fills the page,
 * the house panel lies over its top, and the controls stand below. The model is created through
 * `useModel` with the screen's visit, and the observer draws again when the call connects, the
 * house arrives or the panel is toggled. Taps go back to the model, which asks before hanging up.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon, type IconName } from '#/ui/Icon';
import { SafeBottom, SafeTop } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { WebPage } from '#/ui/web/WebPage';
import { HANG_UP_RED } from '../controls';
import { turnOnLoudspeaker } from '../loudspeakerSwitch';
import { NIGHT_BLUE, Portrait } from '../Portrait';
import { HousePanel } from './HousePanel';
import { TalkingAgentModel } from './TalkingAgent.model';

/**
 * The page has three layers. The tour area takes the height that the foot leaves. The top is laid
 * over it and lets touches through, so the tour can be turned beneath the panel. The foot shows a
 * waiting line until the call is connected, then the agent with a second hang-up button.
 */
export default observer(function TalkingAgentScreen(params: RouteParams['talkingAgent']) {
  // `toggleHouse` and `askToHangUp` are handed to the buttons without their object although they
  // use `this`, so the model's methods must be bound.
  const tour = useModel((visit) => new TalkingAgentModel(visit, params));
  const { call, peer, house, showsHouse, vrUrl } = tour;
  // The portrait depends on the `houseGuid` asked for, not on the loaded house. While a house is
  // loading, or when it has no tour, neither tour nor portrait is drawn, the page gets no dark
  // background and the status bar uses dark content.
  const hasPortrait = !params.houseGuid && !vrUrl;
  return (
    <View style={[styles.page, vrUrl !== undefined && styles.behindTour, hasPortrait && styles.behindPortrait]}>
      {/* The tour ends above the controls: it has its own buttons for the rooms at its foot. */}
      <View style={styles.page}>
        {vrUrl ? <WebPage url={vrUrl} label="VR看房" scrollEnabled /> : null}
        {hasPortrait && <Portrait agent={peer.agent} status={call.statusLine} />}
      </View>
      <View style={styles.top}>
        <SafeTop />
        <StatusBarComp barStyle={vrUrl || hasPortrait ? 'light-content' : 'dark-content'} />
        {house && showsHouse && <HousePanel house={house} />}
      </View>

      <View style={styles.foot}>
        <View style={styles.controls}>
          <Control icon="logout" label="挂断退出" onPress={tour.askToHangUp} />
          {house && (
            <Control
              icon={showsHouse ? 'up' : 'down'}
              label={showsHouse ? '隐藏房源' : '查看房源'}
              onPress={tour.toggleHouse}
            />
          )}
          <Control icon="sound" label="扬声器播放" onPress={turnOnLoudspeaker} />
        </View>
        <View style={styles.status}>
          {call.isConnected ? (
            <>
              <Avatar agent={peer.agent} size={44} />
              <Text numberOfLines={1} style={styles.name}>
                {peer.agent?.trueName}
              </Text>
              <Tap onPress={tour.askToHangUp} hitSlop={4} style={styles.hangUp}>
                <Text style={styles.hangUpText}>挂断</Text>
              </Tap>
            </>
          ) : (
            <Text style={styles.waiting}>经纪人正在赶来的路上...</Text>
          )}
        </View>
        <SafeBottom />
      </View>
    </View>
  );
});

/**
 * One of the round buttons in the row above the status box. It is 32 high, and the slop of 6 above
 * and below makes 44 that can be touched.
 */
function Control({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} hitSlop={{ top: 6, bottom: 6 }} style={styles.control}>
      <Icon name={icon} size={13} color={CColor.CommonWhite} />
      <Text style={styles.controlText}>{label}</Text>
    </Tap>
  );
}

/**
 * The controls share their row evenly through `flex: 1`, whether there are two of them or, with a
 * house, three. The hang-up button of 80 by 36 can be touched over 88 by 44, with its slop of 4 on
 * each side.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  behindTour: { backgroundColor: '#101119' },
  behindPortrait: { backgroundColor: NIGHT_BLUE },
  top: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  foot: { padding: 12 },
  controls: { ...CFlex.row, gap: 10, marginBottom: 12 },
  control: {
    ...CFlex.row,
    ...CFlex.cc,
    flex: 1,
    gap: 5,
    height: 32,
    borderRadius: 16,
    backgroundColor: CColor.CommonPurple,
  },
  controlText: { fontSize: 12, color: CColor.CommonWhite },
  status: {
    ...CFlex.row,
    ...CFlex.cc,
    gap: 12,
    height: 72,
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: '#2E3245',
  },
  waiting: { fontSize: 15, color: CColor.CommonWhite },
  name: { flex: 1, fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  hangUp: { ...CFlex.cc, width: 80, height: 36, borderRadius: 18, backgroundColor: HANG_UP_RED },
  hangUpText: { fontSize: 15, fontWeight: '500', color: CColor.CommonWhite },
});
