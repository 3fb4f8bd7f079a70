/*
 * Shows escrow accounts as a list of cards, loaded through one main record that is asked for by
 * `mobile`. Pull to refresh, two events and the return to the app all run the same reload, so the
 * cards have a single source. A card opens the details of its account. If it has a house amount to
 * show, it can also start an early transfer through `startFundTransfer`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { FundListItem } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { type ScreenVisit, useModel } from '#/core/screen';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { PageList } from '#/ui/list/PageList';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { MoreLink, Pill } from '../../blocks/Pill';
import { EscrowPage } from '../EscrowPage';
import { mainRecord } from '../escrowRecord';
import { startFundTransfer } from '../transfers/startFundTransfer';

export default observer(function PriceListScreen({ mobile }: RouteParams['priceList']) {
  const { visit, list } = useModel((visit) => {
    const list = mainRecord(visit, () => FundCustodyService.GetFundList({ mobile }));
    // `PriceMoreModel.apply` emits this after an application went through, and
    // `WaitingMatterModel` emits the next one after a decision. Without them the cards would keep
    // the state from before.
    visit.listen('priceToRefresh', list.reload);
    visit.listen('back_PriceDetail', list.reload);
    // The agreement is signed outside the app.
    visit.onAppReturn(list.reload);
    return { visit, list };
  });
  return (
    <EscrowPage title="资金存管" record={list}>
      <PageList
        isLoaded
        data={rowsOf(list.value?.FundList)}
        style={cards.page}
        onRefresh={list.reload}
        renderItem={({ item }) => <AccountCard account={item} mobile={mobile} visit={visit} />}
      />
    </EscrowPage>
  );
});

function AccountCard({ account, mobile, visit }: { account: FundListItem; mobile?: string; visit: ScreenVisit }) {
  // The defaults keep the word "undefined" off the card. Without `FundNo` the line ends after its
  // colon, and without `ContractType` the tag is empty and takes the second colour.
  const { Id, ContractType = '', Address, FundNo = '', ContractStatus } = account;
  // For a status other than 'End' the empty object leaves all three fields undefined, so the house
  // money, the total, the custody line and the transfer pill drop out together, even if the record
  // carries a `HouseAmount`.
  const { HouseAmount, TotalAmount, MonitorName }: FundListItem = account.Status === 'End' ? account : {};
  // `!!` matters before `&&`: an amount of 0 would otherwise be rendered as a bare number outside
  // a Text, which React Native rejects.
  return (
    <View style={cards.card}>
      <View style={cards.beside}>
        <View style={[styles.kind, { backgroundColor: ContractType === '买房' ? '#6889F6' : '#F2676A' }]}>
          <Text style={styles.kindText}>{ContractType}</Text>
        </View>
        <View style={cards.grow}>
          <Text style={cards.heading}>{Address}</Text>
          <Text style={cards.note}>{`存管码：${FundNo}`}</Text>
        </View>
        {!!HouseAmount && <Pill text="划转发起" isFilled onPress={() => startFundTransfer(visit, Id)} />}
      </View>
      {!!HouseAmount && (
        <View style={styles.houseMoney}>
          <Text style={cards.note}>房款</Text>
          <Text style={styles.figure}>{`￥${HouseAmount}`}</Text>
        </View>
      )}
      {!!TotalAmount && (
        <View style={cards.between}>
          <Text style={cards.line}>合计</Text>
          <Text style={cards.title}>{`￥${TotalAmount}`}</Text>
        </View>
      )}
      {!!MonitorName && (
        <View style={cards.between}>
          <Text style={cards.line}>存管方式</Text>
          <Text style={cards.line}>{MonitorName}</Text>
        </View>
      )}
      <View style={CStyle.split} />
      <View style={cards.between}>
        <Text style={cards.line}>{ContractStatus}</Text>
        <MoreLink text="查看详情" onPress={() => push('priceDetail', { id: Id, mobile })} />
      </View>
    </View>
  );
}

/**
 * A width of 14 at font size 12 fits one Chinese character per line, so 买房 stands upright: two
 * lines of 15 make 30, within the height of 40.
 */
const styles = StyleSheet.create({
  kind: { ...CFlex.cc, width: 22, height: 40, borderRadius: 5 },
  kindText: { width: 14, fontSize: 12, lineHeight: 15, textAlign: 'center', color: CColor.CommonWhite },
  houseMoney: { padding: 12, borderRadius: 8, backgroundColor: CColor.PaleGray },
  figure: { ...CStyle.weightFont, fontSize: 22 },
});
