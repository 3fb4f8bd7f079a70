/*
 * Draws an article as a web page between native parts: a header, a card for the agent who shared
 * it, a contact bar and the share sheet. ArticleViewModel holds the state and the actions, and the
 * view redraws as its loaders are answered. The web body does not wait for the article's data,
 * which brings its label and can replace it with a failure notice.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { iosWechat } from '#/platform/device';
import { callMerchant } from '#/services/phone';
import { CHOSEN_CITY } from '#/services/place';
import { Avatar } from '../agent/Avatar';
import { HeaderButton } from '../page/HeaderFrame';
import { PageHeader } from '../page/PageHeader';
import { RenderRoot, SafeBottom } from '../page/RenderRoot';
import { LoadFailure } from '../page/states/LoadFailure';
import { ShareModal } from '../sheet/ShareSheet';
import { CColor, CFlex, CStyle } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { ArticleViewModel } from './ArticleViewScreen.model';
import { BridgeWebView } from './BridgeWebView';

/**
 * The card and the bar each appear only once their agent has loaded, so a page opened without them
 * shows just header and body. A failure replaces the body alone; header, card and bar stay usable,
 * and the retry restarts the article's loader.
 */
export default observer(function ArticleViewScreen(params: RouteParams['articleView']) {
  const page = useModel((visit) => new ArticleViewModel(visit, params));
  const { failure, restart } = page.article;
  // Handed to the header only where iosWechat holds. Elsewhere the header gets a falsy value, and
  // the share sheet has no button to open it.
  const shareMark = (
    <HeaderButton label="分享" icon="share-alt" color={CColor.CommonBlack} onPress={() => page.setShareModal(true)} />
  );

  return (
    <RenderRoot style={styles.screen}>
      <PageHeader rightComponent={iosWechat && shareMark} />
      {page.agent.name ? (
        <AgentCard agent={page.agent} guid={params.agentGuid} isFollowed={page.collection} onFollow={page.follow} />
      ) : null}
      {failure ? (
        <LoadFailure failure={failure} onRetry={restart} />
      ) : (
        <BridgeWebView url={page.bodyAddress} label={page.artile.title || '文章'} />
      )}
      {page.showAgent ? <ContactBar agent={page.showAgent} onAsk={page.askOnline} /> : null}
      <ShareModal
        show={page.showShareModal}
        about={CHOSEN_CITY}
        shareWechat={page.shareWechat}
        shareTimeLine={page.shareTimeLine}
        closeModal={() => page.setShareModal(false)}
      />
    </RenderRoot>
  );
});

interface CardProps {
  agent: Agent;
  guid?: string;
  isFollowed: boolean;
  onFollow: () => unknown;
}

/**
 * The guid is that of the route, the one the model also follows and unfollows by. The follow
 * button lies beside the tappable person, not inside, so pressing it does not open the agent's
 * page. It is 30 high, and a hitSlop of 7 on both sides brings its touch area to 44, the minimum
 * height of the person.
 */
function AgentCard({ agent, guid, isFollowed, onFollow }: CardProps) {
  return (
    <View style={styles.card}>
      <Tap onPress={() => push('agentDetail', { guid })} style={styles.person}>
        <Avatar agent={agent} size={40} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {agent.name}
          </Text>
          <Text numberOfLines={1} style={styles.department}>
            {agent.departmentName}
          </Text>
        </View>
      </Tap>
      <Tap hitSlop={7} onPress={onFollow} style={[styles.follow, isFollowed && styles.followed]}>
        <Text style={[styles.followText, isFollowed && styles.followedText]}>
          {isFollowed ? '- 取消关注' : '+ 关注经纪人'}
        </Text>
      </Tap>
    </View>
  );
}

/**
 * Here the name is trueName and the guid is the agent's own, since this agent comes from the store
 * or the city and not from the route. An agent without a department gets no empty tag, and one
 * without a mobile number no call button. SafeBottom is a sibling below the bar, so the bar keeps
 * its height of 70.
 */
function ContactBar({ agent, onAsk }: { agent: Agent; onAsk: () => void }) {
  return (
    <>
      <View style={styles.bar}>
        <Tap label="经纪人主页" onPress={() => push('agentDetail', { guid: agent.guid })}>
          <Avatar agent={agent} size={50} tag="经纪人" />
        </Tap>
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {agent.trueName}
          </Text>
          {agent.departmentName ? (
            <View style={styles.tag}>
              <Text numberOfLines={1} style={CStyle.tag_text_new}>
                {agent.departmentName}
              </Text>
            </View>
          ) : null}
        </View>
        <Tap onPress={onAsk} style={styles.button}>
          <Text style={styles.buttonText}>在线问</Text>
        </Tap>
        {agent.mobile ? (
          <Tap onPress={() => callMerchant(agent)} style={[styles.button, styles.phone]}>
            <Text style={styles.buttonText}>打电话</Text>
          </Tap>
        ) : null}
      </View>
      <SafeBottom />
    </>
  );
}

/**
 * Spread first into each style that uses it, so that keys written after it win.
 */
const row = { ...CFlex.row, ...CFlex.sc, gap: 10 };

/**
 * In both rows names has flex 1 and takes the width left over, so a long name is cut to one line
 * and does not push the buttons out. The followed styles stand last in their arrays and override
 * only the colours. The tag aligns itself to the start to be as wide as its text, up to the full
 * column.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: CColor.CommonWhite },
  card: { ...row, ...CStyle.border_bottom, paddingHorizontal: 18, paddingVertical: 10 },
  person: { ...row, flex: 1, minHeight: 44 },
  names: { flex: 1, gap: 3 },
  name: { ...CStyle.weightFont, fontSize: 15 },
  department: { fontSize: 12, color: CColor.CommonDarkGray },
  follow: { ...CFlex.cc, height: 30, paddingHorizontal: 12, borderRadius: 15, backgroundColor: CColor.CommonPurple },
  followed: { backgroundColor: CColor.CommonBackground },
  followText: { fontSize: 12, color: CColor.CommonWhite },
  followedText: { color: CColor.CommonGeneralGray },
  bar: { ...row, height: 70, paddingHorizontal: 15, borderTopWidth: 1, borderTopColor: CColor.CommonGray },
  tag: { ...CStyle.tag_wrap_new, alignSelf: 'flex-start', maxWidth: '100%' },
  button: { ...CStyle.button, width: 84 },
  phone: { backgroundColor: CColor.CommonOrgin },
  buttonText: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
});
