/*
 * Shows who viewed one house and when, as a table of paged rows under fixed column heads. The two
 * counts at the top come from the opener through the route, not from the loaded rows, so loading
 * more pages leaves them as they are. The rows come from a paging object that asks for its first
 * page as soon as it is made. From a row the customer can call or chat with the agent of that
 * viewing.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { HouseViewing } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { callMerchant, pushCallInfo } from '#/services/phone';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { dayOf } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Figures } from '../Figures';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { startPaging } from '../pagingWithToast';

/**
 * The order must match the three cells of `ViewingRow`: day, name, contact buttons. Heads and
 * cells line up because both take an equal share of the width. The texts also serve as React keys,
 * so they must differ from one another.
 */
const COLUMNS = ['看房日期', '带看人', '联系经纪人'];

export default observer(function AgentTakeRecordScreen(params: RouteParams['agentTakeRecord']) {
  const { houseNo = '', companyGuid = '', sevenFollowCount, thirtyFollowCount } = params;
  // `houseNo` and `companyGuid` stand after the spread page, so they win over page fields of the
  // same name.
  const viewings = useModel((visit) =>
    startPaging(visit, (page) => RealHouseService.getViewLog({ ...page, houseNo, companyGuid })),
  );
  const messages = <HeaderButton label="消息" icon="message" color={CColor.CommonBlack} onPress={openMessages} />;
  return (
    <RenderRoot>
      <PageHeader title="带看记录" rightComponent={messages} />
      <View style={styles.counts}>
        <Figures
          figures={[
            ['近7天带看(次)', sevenFollowCount],
            ['总带看(次)', thirtyFollowCount],
          ]}
        />
        <View style={styles.divider} />
      </View>
      <View style={styles.heads}>
        {COLUMNS.map((head) => (
          <Text key={head} style={[styles.cell, styles.head]}>
            {head}
          </Text>
        ))}
      </View>
      <ListWithBackToTop {...viewings.listProps} renderItem={({ item }) => <ViewingRow viewing={item} />} />
    </RenderRoot>
  );
});

function openMessages(): void {
  push('messageList', { back: true });
}

/**
 * The viewing record calls its agent's id `agentGuid`, while `CallAndChat` expects an agent with a
 * `guid`, so a small object is built for it. The viewing itself is passed on only when a call is
 * made.
 */
function ViewingRow({ viewing }: { viewing: HouseViewing }) {
  const { agentGuid, houseGuid } = viewing;

  // Starts the call with the whole viewing, then reports it with the agent's and the house's ids.
  // Nothing is awaited, so the report does not wait for the outcome of the call.
  function call() {
    callMerchant(viewing);
    pushCallInfo(agentGuid, undefined, houseGuid);
  }

  return (
    <View style={styles.row}>
      <Text style={styles.cell}>{dayOf(viewing.date)}</Text>
      <Text numberOfLines={1} style={styles.cell}>
        {viewing.trueName}
      </Text>
      <View style={styles.contact}>
        <CallAndChat
          agent={{ guid: agentGuid }}
          chatFirst
          canCall
          onCall={call}
          cardFor={null}
          iconStyle={styles.icon}
        />
      </View>
    </View>
  );
}

/**
 * The divider is positioned absolutely, so it takes no room between the two figures. Its 26 points
 * from top and bottom keep it 6 points inside the block's padding of 20.
 */
const styles = StyleSheet.create({
  counts: { paddingVertical: 20 },
  divider: { position: 'absolute', top: 26, bottom: 26, left: '50%', width: 1, backgroundColor: CColor.CommonGray },
  heads: { ...CFlex.row, ...CFlex.sc, height: 40, backgroundColor: CColor.PaleGray },
  head: { fontSize: 13, color: CColor.CommonDarkGray },
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, height: 56 },
  cell: { flex: 1, textAlign: 'center', fontSize: 14, color: CColor.CommonBlack },
  contact: { flex: 1, alignItems: 'center' },
  icon: { width: 30, height: 30, marginHorizontal: 8 },
});
