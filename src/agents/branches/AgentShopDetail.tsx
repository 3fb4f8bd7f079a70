/*
 * Draws a shop's page as one long list: the deals are its rows and everything above them is its
 * header. AgentShopDetailModel supplies the data, and a placeholder fills the screen until the
 * model sets start. The header's sections appear as their loaders deliver, and those for promises,
 * estates and agents stay away while empty. Taps lead to the full lists, a promise or an agent's
 * own page.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { ServiceCommitmentItem } from '#/core/records/city';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { Block, BlockButton, BlockTitle } from '#/ui/detail/Block';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CallButton, ContactBar } from '../ContactBar';
import { Figures, shopFigures } from '../Figures';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { AgentShopDetailModel } from './AgentShopDetail.model';
import { DealRow } from './DealRow';
import { MainEstate } from './MainEstate';
import { promiseGrid } from './promises';

const BADGES = ['A级名店', '服务好店'];
/**
 * Goes with the staff card's width of 33.33%: three cards fill one row. The model asks for ten
 * agents, and the rest are left to the full list.
 */
const AGENTS_SHOWN = 3;

export default observer(function AgentShopDetailScreen({ agent }: RouteParams['agentShopDetail']) {
  // Without an agent in the route the model gets an empty record, so the shop's fields read as
  // undefined instead of throwing.
  const page = useModel((visit) => new AgentShopDetailModel(visit, agent ?? {}));
  const { shop } = page;
  // This return has to stay below useModel, because React needs the same hooks to run on every
  // render.
  if (!page.start) return <DetailEmpty />;
  // isLoaded comes after the spread, so it overrides any value in listProps and the list counts as
  // loaded even before the first deals arrive. The contact bar needs a fixed or mobile number; the
  // !! turns an empty string into false, which React Native can skip, where a bare string outside
  // Text is an error.
  return (
    <RenderRoot>
      <PageHeader title="门店店铺" noSplit />
      <ListWithBackToTop
        {...page.deals.listProps}
        isLoaded
        style={styles.list}
        header={<Sections page={page} />}
        renderItem={({ item }) => <DealRow deal={item} />}
      />
      {!!(shop.fixTel || shop.mobile) && (
        <ContactBar>
          <CallButton onPress={() => callMerchant(shop)} />
        </ContactBar>
      )}
    </RenderRoot>
  );
});

/**
 * Being an observer apart from the screen, it redraws when a loader in the header delivers,
 * without redrawing the deal rows' parent.
 */
const Sections = observer(function Sections({ page }: { page: AgentShopDetailModel }) {
  // The estates come as a list of groups and just the first group is shown: [[a, b], [c]] gives
  // [a, b]. The outer rowsOf covers the case where there is no first group.
  const estate = rowsOf(rowsOf(page.estates.value)[0]);
  const agents = rowsOf(page.agents.value);
  // The service figures and the title of the deals are drawn regardless of data; the deals' title
  // comes last because the list's rows follow directly below the header.
  return (
    <>
      <View style={styles.head}>
        <Picture source={`${IMAGE_OTHER_URL}/app_agent_shop_bg.png`} fit="cover" style={StyleSheet.absoluteFill} />
        <View style={styles.badges}>
          {BADGES.map((badge) => (
            <Text key={badge} style={styles.badge}>
              {badge}
            </Text>
          ))}
        </View>
        <Text style={styles.name}>{page.shop.departmentName || Constants.REGISTERED_COMPANY_NAME}</Text>
      </View>
      {page.promiseList.length > 0 && <Promises list={page.promiseList} />}
      <Block>
        <BlockTitle title="门店服务" />
        <Figures figures={shopFigures(page.service.value)} />
      </Block>
      {estate.length > 0 && (
        <Block>
          <BlockTitle title="主营小区" more="查看全部" onPress={page.openEstates} />
          <MainEstate houses={estate} />
          <BlockButton text="查看全部" onPress={page.openEstates} style={styles.allEstates} />
        </Block>
      )}
      {agents.length > 0 && (
        <Block>
          <BlockTitle title="门店经纪人" more="查看全部" onPress={page.openAgents} />
          <View style={CFlex.row}>
            {agents.slice(0, AGENTS_SHOWN).map((agent) => (
              <StaffCard key={agent.guid} agent={agent} />
            ))}
          </View>
        </Block>
      )}
      <BlockTitle title="成交动态" style={styles.dealsTitle} />
    </>
  );
});

/**
 * promiseGrid separates the block's title from the promises to draw. Each type serves as the React
 * key and as the parameter that tells the promise page which one was tapped, so types have to be
 * distinct.
 */
function Promises({ list }: { list: ServiceCommitmentItem[] }) {
  const { title, promises } = promiseGrid(list);
  return (
    <Block>
      <BlockTitle title={title} minor />
      <View style={styles.grid}>
        {promises.map(({ type, icon, header }) => (
          <Tap key={type} onPress={() => push('promise', { type })} style={styles.cell}>
            <Picture source={icon} style={styles.promiseIcon} />
            <Facts text={header} lines={2} style={CFlex.Vcenter} />
          </Tap>
        ))}
      </View>
    </Block>
  );
}

/**
 * An observer because it reads the company's firstName from nimStore. With firstName X and a score
 * of 4.8 the line reads "X分:4.8"; an absent score shows as 0. The tap passes on just the guid,
 * from which the agent's page loads its own profile.
 */
const StaffCard = observer(function StaffCard({ agent }: { agent: Agent }) {
  return (
    <Tap onPress={() => push('agentDetail', { guid: agent.guid })} style={styles.staff}>
      <Avatar agent={agent} size={56} tag="星光经纪人" />
      <Title text={agent.trueName} />
      <View style={styles.rule} />
      <Facts text={`${nimStore.companyConfig.firstName ?? ''}分:${agent.score ?? 0}`} />
      <Facts text="二手" />
    </Tap>
  );
});

const GOLD = '#F6DDB0';

/**
 * The head's bottom margin of -40 pulls the next block up over it. Of its bottom padding of 60, 20
 * therefore stays visible below the shop's name; with less padding than 40 the block would cover
 * the name. Cells of 25% put four promises in a row before the grid wraps.
 */
const styles = StyleSheet.create({
  list: { backgroundColor: CColor.CommonBackground },
  head: { backgroundColor: '#33333D', gap: 10, marginBottom: -40, padding: 20, paddingTop: 24, paddingBottom: 60 },
  badges: { ...CFlex.row, gap: 6 },
  badge: {
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: GOLD,
    fontSize: 11,
    lineHeight: 17,
    color: GOLD,
  },
  name: { fontSize: 24, fontWeight: 'bold', color: CColor.CommonWhite },
  grid: { ...CFlex.row, ...CFlex.warp, rowGap: 14, marginHorizontal: -8 },
  cell: { alignItems: 'center', gap: 6, width: '25%', paddingHorizontal: 3 },
  promiseIcon: { width: 36, height: 36 },
  allEstates: { marginTop: 14 },
  staff: { alignItems: 'center', gap: 4, width: '33.33%' },
  rule: { width: 20, height: 1, backgroundColor: CColor.CommonGray },
  dealsTitle: { marginTop: 6, marginHorizontal: 20 },
});
