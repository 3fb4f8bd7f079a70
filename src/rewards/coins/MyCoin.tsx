/*
 * Shows one month of coin entries by day, with the balance and the month's totals above them and a
 * picker for another month. The screen keeps no state of its own: it reads the model, and taps and
 * scrolling go back to it through its methods. A confirmed month restarts the paged list, while
 * the old totals stay on screen until the new first page has answered or failed.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { CascadePicker } from '#/ui/form/controls/CascadePicker';
import { PageList } from '#/ui/list/PageList';
import { isAtEnd } from '#/ui/list/useScrollRest';
import { Picture } from '#/ui/Picture';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BalanceBlock, COIN_PURPLE, CoinPage } from './CoinPage';
import { type DayGroup, MyCoinModel } from './MyCoin.model';
import { monthOf, monthsUpTo, monthText } from './months';
import { openCoinRules } from './rules';

export default observer(function MyCoinScreen() {
  const statement = useModel((visit) => new MyCoinModel(visit));
  const { days, totals, month, isPicking } = statement;
  // Without totals a figure is unknown and reads "--". Once they are there, a missing field counts
  // as 0, so totals without `pay` show 0.
  const figure = (coins: number | string | undefined) => (totals ? (coins ?? 0) : '--');
  const arrow = isPicking ? 'app_icon_top_orange' : 'app_icon_bottom_white';
  // The placeholder and the empty component are blank views, which leaves the words for a month
  // without entries to the footer. A retry is offered only after a failed load, and more days are
  // asked for when a scroll comes to rest at the list's end. The picker's options are worked out
  // at each render, so they end with the current month, and its values go through `Number` because
  // the model compares and formats numbers.
  return (
    <CoinPage title="我的福利津贴" link="规则" onLink={openCoinRules}>
      <BalanceBlock>
        <Text style={styles.white}>总资产</Text>
        <Text style={styles.total}>{figure(totals?.welfareAllowanceBalance)}</Text>
      </BalanceBlock>
      <View style={styles.bar}>
        <Tap onPress={() => statement.setPicking(true)} style={styles.month}>
          <Text style={styles.white}>{monthText(month)}</Text>
          <Picture source={`${Constants.IMAGE_URL_APP}${arrow}.png`} style={styles.arrow} />
        </Tap>
        <Text style={styles.white}>{`总兑换：${figure(totals?.pay)}`}</Text>
        <Text style={styles.white}>{`总收入：${figure(totals?.income)}`}</Text>
      </View>
      <PageList
        isLoaded
        data={days.rows}
        renderItem={({ item }) => <Day day={item} />}
        isWaiting={days.isLoading}
        onRetry={days.hasFailed ? days.retry : undefined}
        placeholder={<View />}
        showEmptyComponent={<View />}
        showFooterComponent={<Loading noMore={days.noMore} text="暂无收支记录" />}
        style={styles.list}
        onMomentumScrollEnd={(event) => isAtEnd(event) && days.loadMore()}
      />
      <CascadePicker
        show={isPicking}
        title="选择月份"
        options={monthsUpTo(monthOf(new Date()))}
        preset={[month.year, month.month]}
        onConfirm={(year, chosen) => statement.chooseMonth({ year: Number(year), month: Number(chosen) })}
        onClose={() => statement.setPicking(false)}
      />
    </CoinPage>
  );
});

/**
 * One card per day. In an entry, `welfareAllowanceBalance` is the amount of that entry, not the
 * total that the same name holds in the statement's totals. Above 0 it takes the earned colour; 0,
 * a negative amount or a text that is no number stays black. The dividing line belongs to the
 * lower of two entries, so the first has none.
 */
function Day({ day }: { day: DayGroup }) {
  return (
    <View style={styles.day}>
      <Text style={styles.date}>{day.date}</Text>
      {rowsOf(day.record).map(({ remark, time, welfareAllowanceBalance: amount }, place) => (
        <View key={place} style={[styles.entry, place > 0 && styles.divided]}>
          <View style={styles.lines}>
            <Text style={styles.remark}>{remark}</Text>
            <Text style={styles.time}>{time}</Text>
          </View>
          <Text style={[styles.amount, Number(amount) > 0 && styles.earned]}>{amount}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * `lines` takes the width that the amount leaves, so a long remark wraps instead of pushing the
 * amount out.
 */
const styles = StyleSheet.create({
  white: { fontSize: 14, color: CColor.CommonWhite },
  total: { fontSize: 40, fontWeight: 'bold', color: CColor.CommonWhite },
  bar: { ...CFlex.row, ...CFlex.sb, paddingHorizontal: 24, backgroundColor: COIN_PURPLE },
  month: { ...CFlex.row, ...CFlex.sc, gap: 4, height: 44 },
  arrow: { width: 12, height: 12 },
  list: { backgroundColor: CColor.CommonBackground },
  day: {
    marginTop: 12,
    marginHorizontal: 12,
    paddingTop: 14,
    paddingHorizontal: 14,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  date: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  entry: { ...CFlex.row, ...CFlex.sc, gap: 12, paddingVertical: 12 },
  divided: { borderTopWidth: 1, borderTopColor: CColor.CommonGray },
  lines: { flex: 1, gap: 4 },
  remark: { fontSize: 15, color: CColor.CommonBlack },
  time: { fontSize: 12, color: CColor.CommonDarkGray },
  amount: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  earned: { color: CColor.CommonOrgin },
});
