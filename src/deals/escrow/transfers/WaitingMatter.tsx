/*
 * Lists the transfer applications of an account under tabs by status. The model holds the tab and
 * the loaded rows, and choosing a tab makes it load again. A row opens the details of its
 * application, where the decision is made.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { push } from '#/core/navigation';
import type { FundApplyItem } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { recordList } from '#/ui/list/recordList';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { Badge } from '../../blocks/Pill';
import { EscrowPage } from '../EscrowPage';
import { TABS, WaitingMatterModel } from './WaitingMatter.model';

/**
 * Keyed by the status text as the server sends it. A status that is not listed here gets the gray
 * in `ApplicationRow`.
 */
const COLORS: Record<string, string> = { 已完成: '#57CC5F', 待同意: '#FF9000', 已拒绝: '#E66D6D' };

export default observer(function WaitingMatterScreen(params: RouteParams['waitingMatter']) {
  // `selectTab` is taken off the model, so it relies on being bound to it.
  const { tab, selectTab, applications } = useModel((visit) => new WaitingMatterModel(visit, params));
  return (
    <EscrowPage title="待办事项">
      <ListTabs tabs={TABS} current={tab} onChoose={selectTab} />
      <PageList
        {...recordList(applications)}
        style={cards.page}
        renderItem={({ item }) => <ApplicationRow application={item} />}
      />
    </EscrowPage>
  );
});

function ApplicationRow({ application }: { application: FundApplyItem }) {
  // `||` in the row below also passes over an empty `operateTime`, so `updateTime` stands in for
  // it, and with neither the label stays without a time.
  const { applyGuid, status = '', operateTime, updateTime } = application;
  return (
    <Tap onPress={() => push('waitingMatterDetail', { id: applyGuid })} style={cards.card}>
      <View style={cards.beside}>
        <Text style={cards.heading}>划款申请</Text>
        <Badge text={status} color={COLORS[status] ?? CColor.CommonDarkGray} />
      </View>
      <View style={cards.between}>
        <Text style={cards.note}>{`最新修改：${operateTime || updateTime || ''}`}</Text>
        <View style={CStyle.tag_wrap}>
          <Text style={CStyle.tag_text}>{status === '待同意' ? '去处理' : '查看详情'}</Text>
        </View>
      </View>
    </Tap>
  );
}
