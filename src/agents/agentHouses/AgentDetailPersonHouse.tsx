/*
 * Renders an agent's page with her card, comments and tabbed houses in one scrolling list, and a
 * contact bar beneath it. The model made through useModel holds the state, and the observer
 * wrapper draws the screen again when values read here change. Presses go back to the model,
 * except chat and phone, which are started directly from here. The methods are handed over
 * detached from their objects, so they must stay bound.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { iosWechat } from '#/platform/device';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon } from '#/ui/Icon';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { joined } from '#/ui/row/wording';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { BarAction, CallButton, ChatButton, ContactBar } from '../ContactBar';
import { AgentCommentsBlock } from '../comments/AgentCommentsBlock';
import { AgentScore } from '../comments/AgentScore';
import { FollowHeart } from '../FollowHeart';
import { HouseTabs } from '../HouseTabs';
import { NoHouses } from '../NoHouses';
import { AgentDetailPersonHouseModel, HOUSE_TABS } from './AgentDetailPersonHouse.model';
import { AgentHouseRow } from './AgentHouseRow';

export default observer(function AgentDetailPersonHouseScreen({ guid = '' }: RouteParams['agentDetailPersonHouse']) {
  const page = useModel((visit) => new AgentDetailPersonHouseModel(visit, guid));
  const { agent, houses } = page;
  const { isFollowed } = page.follow;
  // Rows are priced by the tab they were requested for, not by the marked one. After a tap from
  // sale to rent, the sale rows still on screen keep their sale prices until the rent rows arrive.
  const { tradeType } = houses.shown;

  const actions = (
    <View style={styles.actions}>
      <Tap label={isFollowed ? '取消关注经纪人' : '关注经纪人'} onPress={page.toggleFollow} style={styles.action}>
        <FollowHeart isRed />
      </Tap>
      {iosWechat && (
        <Tap label="分享" onPress={() => page.showShare(true)} style={styles.action}>
          <Icon name="share-alt" size={20} />
        </Tap>
      )}
    </View>
  );
  // Card, comments and tabs travel as the list's header, so they scroll with the rows, and the
  // tabs can still be reached when a trade has no houses.
  const header = (
    <>
      <AgentCard agent={agent} />
      <AgentCommentsBlock guid={guid} count={3} />
      <HouseTabs
        title="精选房源"
        tabs={HOUSE_TABS}
        marked={houses.marked}
        onChoose={houses.choose}
        style={styles.tabs}
      />
    </>
  );
  // isLoaded and isWaiting come after the spread and so override what listProps says. Loading,
  // failure and emptiness of the houses are left to NoHouses, which reads the paging itself;
  // moving the spread below them would undo this. The !! before the phone number turns an empty
  // string into false, since React Native does not accept bare text inside a View.
  const content = (
    <>
      <PageList
        {...houses.paging.listProps}
        isLoaded
        isWaiting={false}
        header={header}
        showEmptyComponent={<NoHouses houses={houses} />}
        renderItem={({ item }) => <AgentHouseRow house={item} tradeType={tradeType} onPress={() => page.open(item)} />}
      />
      <ContactBar>
        <Avatar agent={agent} size={42} />
        <BarAction
          text={isFollowed ? '已关注' : '关注'}
          icon={<FollowHeart isRed={isFollowed} />}
          onPress={page.toggleFollow}
        />
        <ChatButton onPress={() => push('msgChat', { agentGuid: guid })} />
        {!!agent.mobile && <CallButton onPress={() => callMerchant(agent)} />}
      </ContactBar>
    </>
  );
  // The same content serves while the profile is awaited and once it is there, so houses and tabs
  // can be used before the agent is known. The share sheet stands outside WhenLoaded and is
  // governed by isSharing alone.
  return (
    <RenderRoot>
      <PageHeader title="经纪人店铺" rightComponent={actions} />
      <WhenLoaded record={page.profile} waiting={content} none={null}>
        {() => content}
      </WhenLoaded>
      <ShareModal
        show={page.isSharing}
        about={page.agent}
        shareWechat={() => page.share('chat')}
        shareTimeLine={() => page.share('moments')}
        closeModal={() => page.showShare(false)}
      />
    </RenderRoot>
  );
});

/**
 * Until the profile has come the agent is an empty object, so name, score and the rest are
 * undefined here, and the components below must accept that.
 */
function AgentCard({ agent }: { agent: Agent }) {
  return (
    <View style={styles.card}>
      <View style={frames.beside}>
        <Avatar agent={agent} size={64} />
        <View style={frames.lines}>
          <View style={styles.nameLine}>
            <Title text={agent.name} style={styles.name} />
            <Facts text={joined('  ', agent.sex, agent.mobile)} />
          </View>
          <Facts text={agent.companyName} />
          <Facts text={agent.departmentName} />
        </View>
      </View>
      <AgentScore score={agent.score} note="按照表现从高到低划分为：极佳、优秀、良好、 中等、一般5个等级" />
    </View>
  );
}

/**
 * The 10-wide borders in the background colour form the bands between card, comments and tabs.
 */
const styles = StyleSheet.create({
  actions: { ...CFlex.row, alignSelf: 'flex-end', marginRight: 4 },
  action: { ...CFlex.cc, width: 40, height: 50 },
  card: { padding: 15, paddingTop: 20, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  nameLine: { ...CFlex.row, alignItems: 'baseline', gap: 10 },
  name: { fontSize: 20, lineHeight: 28 },
  tabs: { paddingTop: 4, borderTopWidth: 10, borderTopColor: CColor.CommonBackground },
});
