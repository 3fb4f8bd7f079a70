/*
 * Draws the agent's page from AgentDetailModel: a scrolling column of profile, services, newest
 * comment and houses, a floating entrust button and a contact bar. Taps go mostly to model
 * methods, and the model's changes come back through the observer components. Comments and Houses
 * are observers of their own, so a change in their lists needn't redraw the whole screen. The two
 * sheets are driven by the model's single sheet field.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { AgentServiceComment } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { agentFields } from '#/services/herAgents';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { Remark } from '#/ui/agent/Remark';
import { Awaited, BLOCK_PADDING, Block, BlockTitle } from '#/ui/detail/Block';
import { HouseItem } from '#/ui/house/listKit';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { readTags } from '#/ui/row/tags';
import { joined } from '#/ui/row/wording';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BarAction, CallButton, ChatButton, ContactBar } from '../ContactBar';
import { HouseTabs } from '../HouseTabs';
import { NoHouses } from '../NoHouses';
import { AgentDetailModel, HOUSE_TABS } from './AgentDetail.model';
import { EntrustModal } from './EntrustModal';
import { ProfileCard } from './ProfileCard';
import { ServiceEntries } from './ServiceEntries';

type PageProps = { page: AgentDetailModel };

export default observer(function AgentDetailScreen(params: RouteParams['agentDetail']) {
  const page = useModel((visit) => new AgentDetailModel(visit, params));
  const { agent } = page;
  // Built once and used both while the profile is pending and after it has loaded, so the layout
  // stands from the start with an empty agent and fills in later. Chat works from page.guid and
  // needs no profile, whereas openShare does nothing until the profile has brought a guid.
  const content = (
    <>
      <View style={styles.body}>
        <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          <ProfileCard page={page} />
          <ServiceEntries onAsk={page.askFor} />
          <Comments page={page} />
          <Houses page={page} />
        </ScrollView>
        <Tap onPress={page.offerEntrust} style={styles.entrust}>
          <View style={styles.halo} />
          <Avatar agent={agent} size={50} tag="委托找房" tagColor={CColor.CommonPurple} />
        </Tap>
      </View>
      <ContactBar>
        <BarAction text="分享" icon={<Icon name="share-alt" size={20} />} onPress={page.openShare} />
        <ChatButton text="在线咨询" onPress={() => push('msgChat', { agentGuid: page.guid })} />
        <CallButton text="免费致电" onPress={() => callMerchant(agent)} />
      </ContactBar>
    </>
  );
  // Both sheets sit outside WhenLoaded, so their presence doesn't depend on the profile's state.
  // Each compares page.sheet with its own name, and closeSheet clears the field for either one.
  return (
    <RenderRoot>
      <PageHeader title="经纪人店铺" noSplit />
      <WhenLoaded record={page.profile} waiting={content} none={null}>
        {() => content}
      </WhenLoaded>
      <EntrustModal
        show={page.sheet === 'entrust'}
        agent={agent}
        onAgree={page.agreeEntrust}
        onClose={page.closeSheet}
      />
      <ShareModal
        show={page.sheet === 'share'}
        about={page.agent}
        shareWechat={page.shareWechat}
        shareTimeLine={page.shareTimeLine}
        closeModal={page.closeSheet}
      />
    </RenderRoot>
  );
});

/**
 * Shows a single comment, matching the model's query for one item per page. The default of an
 * empty object covers a list whose first entry is undefined, so Comment can read its fields
 * without a check.
 */
const Comments = observer(function Comments({ page }: PageProps) {
  return (
    <Block>
      <BlockTitle title="客户评价" more="查看全部评价" onPress={page.openComments} />
      <LoadedRows
        record={page.comments}
        waiting={<Awaited height={128} />}
        none={<Text style={styles.noComment}>该经纪人还没有用户评价呢</Text>}
      >
        {([newest = {}]) => <Comment comment={newest} />}
      </LoadedRows>
    </Block>
  );
});

/**
 * The commenter is a customer, not an agent, so Avatar is given undefined.
 */
function Comment({ comment }: { comment: AgentServiceComment }) {
  // Each tag carries its own trailing space because the pieces are later joined with an empty
  // string: tags A and B become "#A #B ". With no tags the whole line is left out.
  const tags = readTags(comment.tag).map((tag) => `#${tag} `);
  return (
    <View style={styles.comment}>
      <View style={styles.commenter}>
        <Avatar agent={undefined} size={34} />
        <View style={styles.commenterLines}>
          <Text style={styles.mobile}>{joined(' ', comment.customerMobile, comment.role)}</Text>
          <Text style={styles.date}>{comment.date}</Text>
        </View>
        <Text style={styles.level}>{comment.levelContent}</Text>
      </View>
      <Remark text={comment.content} />
      {tags.length > 0 && <Text style={styles.tags}>{tags.join('')}</Text>}
    </View>
  );
}

/**
 * Renders the rows of the chosen tab. choose switches the tab in the model, and openHouse later
 * reads the tab shown at that moment for its trade type.
 */
const Houses = observer(function Houses({ page }: PageProps) {
  const { houses } = page;
  // Reading rows here, inside the observer, is what makes this block redraw when the paging
  // changes. With zero rows NoHouses takes the place of the list and gets the whole houses object,
  // not just the empty rows.
  const { rows } = houses.paging;
  // cameWith and callback are functions, so agentFields and openHouse read the page when they are
  // called, not when the row is drawn. That matters because houses and profile come from separate
  // requests.
  return (
    <Block style={styles.houses}>
      <HouseTabs title="房源" tabs={HOUSE_TABS} marked={houses.marked} onChoose={houses.choose} style={styles.tabs} />
      {rows.length === 0 && <NoHouses houses={houses} />}
      {rows.map((house) => (
        <HouseItem
          key={house.guid}
          item={house}
          status="主推"
          cameWith={() => agentFields(page)}
          callback={() => page.openHouse(house)}
        />
      ))}
    </Block>
  );
});

/**
 * The halo is a white disc behind the avatar of 50: at 54 wide with top -2 it shows a rim of 2 all
 * round, and radius 27 is half its width. The content's bottom padding of 80 lets the last block
 * scroll up past the floating avatar, which takes 50 above a gap of 20. Change these numbers
 * together with the avatar size.
 */
const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: CColor.CommonBackground },
  content: { paddingTop: 10, paddingBottom: 80 },
  entrust: { position: 'absolute', right: 14, bottom: 20, alignItems: 'center' },
  halo: {
    position: 'absolute',
    top: -2,
    width: 54,
    height: 54,
    borderRadius: 27,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 10px rgba(0,0,0,0.18)',
  },
  noComment: { paddingVertical: 20, textAlign: 'center', fontSize: 14, color: CColor.CommonDarkGray },
  comment: { gap: 10 },
  commenter: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  commenterLines: { flex: 1, gap: 2 },
  mobile: { ...CStyle.weightFont, fontSize: 14 },
  date: { fontSize: 11, color: CColor.CommonDarkGray },
  level: { fontSize: 14, fontWeight: '600', color: CColor.CommonOrgin },
  tags: { fontSize: 12, lineHeight: 18, color: CColor.CommonPurple },
  houses: { overflow: 'hidden', paddingHorizontal: 0, paddingVertical: 4 },
  tabs: { paddingLeft: BLOCK_PADDING },
});
