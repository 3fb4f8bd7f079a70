/*
 * Puts the tab together from cards, each fed by the SettingModel or by the entry lists. The model
 * is made for the visit and lives behind `useModel`; the screen only reads its getters and passes
 * its methods to the tiles. Since the entry functions are called while the observer renders, a
 * change of city, company switches or loaded data redraws the tiles concerned. Cards that depend
 * on the customer's own data appear once there is something to show.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { isMainEdition } from '#/core/nimStore';
import type { AgentServiceComment } from '#/core/records/agent';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { ISANDROID } from '#/platform/device';
import { afterLogin } from '#/services/loginGuard';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { Picture } from '#/ui/Picture';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RightIcon } from '#/ui/page/RightIcon';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ContractRow } from './ContractRow';
import { CustomerCard } from './CustomerCard';
import { EntryGrid, EntryRow, Tile } from './EntryGrid';
import { mainEntries, OWNER_ENTRIES, ownHouseEntries, serviceEntries } from './entries';
import { SettingModel } from './Setting.model';

/** The tab "我的". */
export default observer(function SettingScreen() {
  // The model subscribes to events through the visit, so it has to be made with the visit given
  // here.
  const mine = useModel((visit) => new SettingModel(visit));
  // The methods go to the children bare, without an arrow, and rely on makeModel in the
  // constructor for their `this`. Grid entries pass their text on as a title, whereas the owner's
  // row uses openEntry and sends the parameters alone. The custody tile is a child of the grid and
  // no Entry, because its screen is known only after the server has answered.
  return (
    <RenderRoot style={styles.ground}>
      {ISANDROID && <StatusBarComp />}
      <CustomerCard mine={mine} />
      <RenderScrollView showMore={false} onRefresh={mine.reloadMine} contentContainerStyle={styles.cards}>
        <Card>
          {mine.agentSerivceCommnet && <RatingPrompt service={mine.agentSerivceCommnet} />}
          <EntryGrid entries={mainEntries()} onOpen={mine.openGridEntry}>
            {/* Hers in every city, and held by the brokerage itself alone. */}
            {isMainEdition() && (
              <Tile
                text="资金存管"
                icon={`${IMAGE_ICON_URL}/app_icon_order_refund.png`}
                onPress={() => afterLogin(mine.openFundCustody)}
              />
            )}
          </EntryGrid>
        </Card>
        <Card title="我的服务">
          <EntryGrid entries={serviceEntries(mine)} onOpen={mine.openGridEntry} />
        </Card>
        {mine.contract.length > 0 && (
          <Card title="通知签约">
            {mine.contract.map((contract) => (
              <ContractRow key={contract.guid} contract={contract} onPress={() => mine.openContract(contract)} />
            ))}
          </Card>
        )}
        <Card title="我是业主">
          <EntryRow entries={OWNER_ENTRIES} onOpen={mine.openEntry} />
        </Card>
        {mine.isOwner && (
          <Card title="更多操作">
            <EntryGrid entries={ownHouseEntries()} onOpen={mine.openGridEntry} />
          </Card>
        )}
      </RenderScrollView>
    </RenderRoot>
  );
});

/**
 * Without a title no heading is drawn, so that the first card starts directly with its content.
 */
function Card({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View style={styles.card}>
      {title ? (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      ) : null}
      {children}
    </View>
  );
}

/**
 * Rendered only for a service with a guid, which goes on to the rating screen as `commentGuid`. A
 * missing name or type becomes an empty string, since the template would otherwise print the word
 * undefined.
 */
function RatingPrompt({ service: { guid, agentName, type } }: { service: AgentServiceComment }) {
  return (
    <Tap hitSlop={4} onPress={() => push('evaluateAgent', { commentGuid: guid })} style={styles.prompt}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_collection_red.png`} style={styles.promptIcon} />
      <Text numberOfLines={1} style={styles.promptText}>
        {`诚邀您评价经纪人${agentName ?? ''}的${type ?? ''}服务`}
      </Text>
      <Text style={styles.promptLink}>去评价</Text>
      <RightIcon />
    </Tap>
  );
}

/**
 * The cards have no horizontal padding, so titles and the prompt bring their own margins. The
 * prompt is 36 high with margins of 4, and its hitSlop of 4 reaches over just these: 36 + 4 + 4
 * makes 44 to touch.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: '#F4F5FA' },
  cards: { gap: 12, paddingHorizontal: 12, paddingBottom: 56 },
  card: { paddingVertical: 8, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  title: { marginHorizontal: 16, marginVertical: 7, fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  prompt: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 36,
    marginHorizontal: 12,
    marginVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: '#FFF4F2',
  },
  promptIcon: { width: 15, height: 15 },
  promptText: { flex: 1, marginHorizontal: 6, fontSize: 13, color: CColor.CommonBlack },
  promptLink: { fontSize: 13, color: CColor.CommonOrginRed },
});
