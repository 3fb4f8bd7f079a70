/*
 * Draws the current house over its film and redraws as the feed moves on. House and agent are read
 * from the feed's model on each drawing, so a turn is enough to switch them; presses go back to
 * the feed's actions and follows. Folding hides the teaser but leaves the agent's row, which holds
 * the button that unfolds it again.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { number } from '#/core/readers';
import type { Agent } from '#/core/records/agent';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { agentName } from '#/ui/agent/agentName';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { feedFacts } from '../../houseFacts';
import { Controls, pill, SideColumn, SMOKE } from '../../overVideo';
import { ContactButtons, FollowButton } from '../../pager/HouseButtons';
import { HouseTeaser } from '../../pager/HouseTeaser';
import type { VideoListModel } from '../VideoList.model';

type Props = { feed: VideoListModel };

/** What lies over the current video: its heat value, its agent and house, and the column of actions. */
export const HouseControls = observer(function HouseControls({ feed }: Props) {
  const { shareHouse: house, agent, actions, follows } = feed;
  // The feed has no current house while its list is empty; past this line the callbacks can count
  // on one.
  if (!house) return null;
  // The house is passed through arrow functions, so that openHouse and goChat receive it and not
  // whatever the button hands over.
  return (
    <Controls style={styles.controls}>
      <Heat feed={feed} />
      <View style={styles.foot}>
        <View style={styles.houseBlock}>
          {agent && <AgentRow feed={feed} agent={agent} />}
          {actions.isShowHouse && (
            <HouseTeaser
              house={house}
              facts={feedFacts(house, feed.isRentHouse)}
              onPress={() => actions.openHouse(house)}
            />
          )}
        </View>
        <SideColumn>
          <FollowButton isFollowed={Boolean(follows.collection.value)} onPress={follows.toggleHouse} />
          {agent && <ContactButtons call={actions.call} chat={() => actions.goChat(house)} share={actions.openShare} />}
        </SideColumn>
      </View>
    </Controls>
  );
});

const Heat = observer(function Heat({ feed }: Props) {
  // Until a number has come the pill shows 0. The model asks for it when a video begins; nothing
  // is requested here.
  return (
    <View style={[pill.frame, styles.heat]}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_live_hot.png`} style={pill.icon} />
      <Text style={pill.text}>{`热度值 ${number(feed.browseNumber.value) ?? 0}`}</Text>
    </View>
  );
});

const AgentRow = observer(function AgentRow({ feed, agent }: Props & { agent: Agent }) {
  // The agent shown is either the house's own or the one the customer has chosen. recommendAgent
  // is set only in the second case, so the follow button shows for a house's own agent and is left
  // out for the chosen one.
  const { actions, follows, recommendAgent } = feed;
  // A state that has not come yet counts as not followed, so the button then offers to follow.
  const isFollowed = Boolean(follows.agentCollection.value);
  return (
    <View style={styles.agentRow}>
      <Tap onPress={actions.openAgent} style={styles.agent}>
        <Avatar agent={agent} size={32} />
        <Text numberOfLines={1} style={styles.name}>
          {agentName(agent)}
        </Text>
      </Tap>
      {!recommendAgent && (
        <Tap
          label={isFollowed ? '取消关注经纪人' : '关注经纪人'}
          hitSlop={6}
          onPress={follows.toggleAgent}
          style={[styles.follow, isFollowed && styles.followed]}
        >
          <Text style={pill.text}>{isFollowed ? '取消' : '关注'}</Text>
        </Tap>
      )}
      <Tap label={actions.isShowHouse ? '收起房源' : '展开房源'} onPress={actions.toggleHouse} style={styles.fold}>
        <Picture
          source={`${IMAGE_ICON_URL}/app_icon_${actions.isShowHouse ? 'bottom' : 'top'}_white.png`}
          style={pill.icon}
        />
      </Tap>
    </View>
  );
});

/**
 * These layers cover the film, so box-none lets taps and swipes between the buttons reach it, and
 * the heat pill, set to none, takes no touches at all. The agent's row is 40 high, an avatar of 32
 * with a padding of 4 above and below, and its radius of 20 rounds the ends fully.
 */
const styles = StyleSheet.create({
  // The bottom bar keeps clear of the lower edge.
  controls: { bottom: 0, justifyContent: 'space-between' },
  heat: { alignSelf: 'flex-start', marginTop: 60, marginLeft: 12, pointerEvents: 'none' },
  foot: { ...CFlex.row, ...CFlex.sbe, padding: 12, paddingRight: 7, pointerEvents: 'box-none' },
  houseBlock: { alignItems: 'flex-start', gap: 8, pointerEvents: 'box-none' },
  agentRow: { ...CFlex.row, ...CFlex.sc, borderRadius: 20, backgroundColor: SMOKE },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 8, padding: 4 },
  name: { maxWidth: 110, fontSize: 14, fontWeight: 'bold', color: CColor.CommonWhite },
  follow: {
    ...CFlex.cc,
    width: 46,
    height: 24,
    marginLeft: 4,
    borderRadius: 12,
    backgroundColor: CColor.CommonOrginRed,
  },
  followed: { backgroundColor: 'rgba(255,255,255,0.25)' },
  fold: { ...CFlex.cc, width: 36, height: 40 },
});
