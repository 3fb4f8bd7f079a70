/*
 * Draws an escrow account: a purple summary of the money once the agreement is signed, the
 * agreement with its actions, and the facts of the order. The data comes from PriceDetailModel,
 * and the screen and Summary are both observers, so each redraws when what it read has changed.
 * Pulling down reloads the account alone, without the waiting count. The progress sheet opens
 * through page.act and closes through page.closeProgress.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { MoreLink, Pill } from '../../blocks/Pill';
import { ProgressSheet } from '../../blocks/ProgressSheet';
import { EscrowPage } from '../EscrowPage';
import { ALL_SIGNED, PriceDetailModel } from './PriceDetail.model';

export default observer(function PriceDetailScreen(params: RouteParams['priceDetail']) {
  const page = useModel((visit) => new PriceDetailModel(visit, params));
  // The content below is built before EscrowPage decides whether to show it, so the account may
  // still be missing here, and the empty object keeps the reads from throwing.
  const account = page.account.value ?? {};
  // This one status decides both whether the summary appears and whether the state is drawn in
  // blue or in red.
  const isSigned = account.Status === ALL_SIGNED;
  // Each key is the label on the page as well as the React key, and the rows appear in this order.
  // 存管编号 is not among them because its row also holds the copy button.
  const facts = {
    物业地址: account.Address,
    创建时间: account.CreateDate,
    创建人: account.Creator,
    付款人: account.PayUserName,
    收款人: account.ReceiveUserName,
  };
  // In the row of actions all but the first are filled: 待签约 gives an outlined 签约进度 and a filled
  // 立即签约, while a signed agreement has a single outlined 查看协议. The sheet is part of the content
  // too, so it cannot open before the account has come.
  return (
    <EscrowPage title="资金存管详情" headerColor={CColor.CommonPurple} record={page.account}>
      <RenderScrollView showMore={false} onRefresh={page.account.reload} contentContainerStyle={cards.end}>
        {isSigned && <Summary page={page} />}
        <View style={cards.card}>
          <Text style={cards.heading}>我的协议</Text>
          <View style={cards.between}>
            <Text style={CStyle.label}>存管协议</Text>
            <Text style={[styles.state, isSigned ? styles.signed : styles.unsigned]}>{account.Status}</Text>
          </View>
          <Text style={cards.note}>{account.CreateDate}</Text>
          <View style={CStyle.split} />
          <View style={cards.buttons}>
            {page.agreementActions.map((action, index) => (
              <Pill key={action} text={action} isFilled={index > 0} onPress={() => page.act(action)} />
            ))}
          </View>
        </View>
        <View style={cards.card}>
          <Text style={cards.heading}>订单详情</Text>
          <View style={cards.beside}>
            <Fact label="存管编号" value={account.FundNo} />
            <Tap hitSlop={12} onPress={page.copyNumber}>
              <Text style={[cards.line, styles.copy]}>复制</Text>
            </Tap>
          </View>
          {Object.entries(facts).map(([label, value]) => (
            <View key={label} style={cards.beside}>
              <Fact label={label} value={value} />
            </View>
          ))}
        </View>
      </RenderScrollView>
      <ProgressSheet
        show={page.showsProgress}
        title="在线签约"
        hint="所有主体签约完毕合同即生效"
        creator={account.MyContract?.Creator || '-'}
        parties={rowsOf(account.MyContract?.FundProgress).map(({ CreateDate, Name, Status }) => ({
          time: `同意时间：${CreateDate || '-'}`,
          name: Name,
          status: Status,
        }))}
        onClose={page.closeProgress}
      />
    </EscrowPage>
  );
});

/**
 * An observer in its own right, because it alone reads the waiting count. Its page prop stays the
 * same object, so without the observer a new count would redraw nothing.
 */
const Summary = observer(function Summary({ page }: { page: PriceDetailModel }) {
  const { id } = page;
  const { TotalMoney, AccountItem } = page.account.value?.Amount ?? {};
  // Zero stands for a count that is still missing as well as for none, and either way the badge
  // stays away; a count of 3 shows as "+3".
  const count = page.waitingCount.value ?? 0;
  // The sums are shown as the server sends them, and the caption above the total names the unit.
  // The comparison count > 0 matters: a bare count would put a 0 directly into a View, where React
  // Native accepts no loose text.
  return (
    <View style={styles.band}>
      <View style={cards.between}>
        <Text style={styles.caption}>总金额（元）</Text>
        <MoreLink text="资金明细" color={CColor.CommonWhite} onPress={() => push('priceMore', { id })} />
      </View>
      <Text style={styles.total}>{TotalMoney}</Text>
      <View style={styles.items}>
        {rowsOf(AccountItem).map(({ Name, Money, UnFreeze }, index) => (
          <View key={index} style={styles.item}>
            <Text style={styles.caption}>{Name}</Text>
            <View style={styles.itemLine}>
              <Text style={styles.money}>{Money}</Text>
              <Text style={[styles.frost, { backgroundColor: UnFreeze ? '#53CE67' : '#F1544D' }]}>
                {UnFreeze ? '已解冻' : '未解冻'}
              </Text>
            </View>
          </View>
        ))}
      </View>
      <View style={cards.buttons}>
        {page.canTransfer && <Pill text="提前划转" onPress={page.transfer} />}
        <View>
          <Pill text="待办事项" onPress={() => push('waitingMatter', { id })} />
          {count > 0 && <Text style={styles.count}>{`+${count}`}</Text>}
        </View>
      </View>
    </View>
  );
});

/**
 * Returns two siblings without a box of their own, so it has to stand in a row such as
 * cards.beside. The label is 64 wide and the value takes what is left, which keeps the values
 * aligned and leaves room for 复制.
 */
function Fact({ label, value }: { label: string; value?: string }) {
  return (
    <>
      <Text style={[cards.line, styles.label]}>{label}</Text>
      <Text style={[cards.line, styles.value]}>{value}</Text>
    </>
  );
}

/**
 * A plain object, as it is spread into three styles below. Keys written after the spread win, so
 * state has a font of 12 and not 11. Without as const, overflow would widen to string and no
 * longer fit the style types.
 */
const small = { overflow: 'hidden', paddingHorizontal: 5, fontSize: 11, lineHeight: 18 } as const;

/**
 * The count is placed against the View that wraps its button and sticks out over the upper right
 * corner by 8 and 6. Its radius of 9 is half the line height of 18, which rounds its ends.
 */
const styles = StyleSheet.create({
  band: { gap: 8, padding: 20, paddingTop: 12, backgroundColor: CColor.CommonPurple },
  caption: { fontSize: 13, color: '#E4E4FF' },
  total: { fontSize: 34, fontWeight: 'bold', color: CColor.CommonWhite },
  items: { ...CFlex.row, ...CFlex.warp, rowGap: 12, marginBottom: 8 },
  item: { width: '50%', gap: 2 },
  itemLine: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  money: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonWhite },
  frost: { ...small, borderRadius: 4, color: CColor.CommonWhite },
  count: {
    ...small,
    position: 'absolute',
    top: -8,
    right: -6,
    borderRadius: 9,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonRed,
  },
  state: { ...small, borderRadius: 4, fontSize: 12, lineHeight: 22 },
  signed: { color: CColor.CommonBlue, backgroundColor: '#EAF1FE' },
  unsigned: { color: CColor.CommonRed, backgroundColor: '#FEEDED' },
  label: { width: 64, alignSelf: 'flex-start', color: CColor.CommonDarkGray },
  value: { flex: 1, color: CColor.CommonBlack },
  copy: { color: CColor.CommonPurple },
});
