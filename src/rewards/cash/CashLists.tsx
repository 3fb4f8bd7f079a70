/*
 * Shows two tabs and, under them, the rows of the chosen one. The model holds the chosen tab and
 * both loaded lists, so a tap merely changes page.tab and the observer draws the other list
 * without a request. Rows are plain components fed with one record each, and their wording comes
 * from the shared text helpers.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { CashHelpRecord, CashPayoutRecord } from '#/core/records/rewards';
import { rowsOf } from '#/core/rows';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { shortened } from '../shortened';
import { gainLabel, payoutDay, payoutLine, sloganOf } from './cashTexts';
import { CASH_TABS, type PinDuoDuoHomeModel } from './PinDuoDuoHome.model';

/** The friends' helps, or other customers' payouts. */
export const CashLists = observer(function CashLists({ page }: { page: PinDuoDuoHomeModel }) {
  // The tabs come from CASH_TABS, but the choice of list compares with the first tab's literal
  // text, so the two must be changed together. Whatever is not that first tab shows the payouts,
  // which a third tab would do as well. Rows are keyed by place, so after a reload a row is reused
  // for whichever record now stands there.
  return (
    <View style={styles.panel}>
      <Picture source={`${IMAGE_OTHER_URL}/pin_opacity_bg.png`} fit="fill" style={StyleSheet.absoluteFill} />
      <View role="tablist" style={styles.tabs}>
        {CASH_TABS.map((tab) => (
          <Tap
            key={tab}
            role="tab"
            aria-selected={tab === page.tab}
            onPress={() => page.selectTab(tab)}
            style={styles.tab}
          >
            <Text style={[styles.tabText, tab === page.tab && styles.bold]}>{tab}</Text>
            {tab === page.tab && <View style={styles.underline} />}
          </Tap>
        ))}
      </View>
      {page.tab === '现金记录'
        ? rowsOf(page.helps.value).map((help, place) => <Help key={place} help={help} total={page.amount} />)
        : rowsOf(page.payouts.value).map((payout, place) => <Payout key={place} payout={payout} />)}
    </View>
  );
});

/**
 * The total goes along because gainLabel words a gain by both the record and the whole sum: a
 * friend's row says that he helped, her own opening sum that she gained it.
 */
function Help({ help, total }: { help: CashHelpRecord; total: number }) {
  // A missing amount counts as 0 here, since Number(undefined) would hand NaN to sloganOf. The sum
  // printed at the end of the row is the record's own, not this converted one.
  const amount = Number(help.amount ?? 0);
  return (
    <View style={styles.row}>
      <Avatar agent={{ avatar: help.identifyAvatar }} size={44} />
      <View style={styles.lines}>
        <Text style={styles.name}>{shortened(help.identifyName)}</Text>
        <Text style={styles.small}>{sloganOf(amount)}</Text>
      </View>
      <Text style={styles.small}>
        {gainLabel(help, total)}
        <Text style={styles.gain}>{help.amount}</Text>元
      </Text>
    </View>
  );
}

/**
 * The +100 is fixed text and not read from the record. Name, day, story and the friend mark are
 * what differ between rows.
 */
function Payout({ payout }: { payout: CashPayoutRecord }) {
  return (
    <View style={[styles.row, styles.payout]}>
      <Avatar agent={payout} size={44} />
      <View style={styles.lines}>
        <View style={styles.nameLine}>
          <Text style={styles.name}>{shortened(payout.nickName)}</Text>
          <Text style={styles.chip}>+100</Text>
        </View>
        <Text style={styles.small}>{payoutDay(payout)}</Text>
        <Text style={[styles.small, styles.story]}>{payoutLine(payout)}</Text>
      </View>
      {!!payout.friend && <Text style={[styles.chip, styles.friend]}>好友</Text>}
    </View>
  );
}

/**
 * Shared by the underline, the gained sum and the chips, so that they stay alike.
 */
const CREAM = '#FFE9BD';

/**
 * The components above may use these styles although they are defined below, because they read
 * them only when rendered, after the whole module has run. The payout's hidden overflow also clips
 * the friend chip in its top right corner to the rounded edge.
 */
const styles = StyleSheet.create({
  panel: { alignSelf: 'stretch', minHeight: 500, marginHorizontal: 12, paddingHorizontal: 10, paddingBottom: 10 },
  tabs: { ...CFlex.row, borderBottomWidth: 1, borderBottomColor: 'rgba(255,255,255,0.25)' },
  tab: { ...CFlex.cc, flex: 1, height: 48 },
  tabText: { fontSize: 16, color: CColor.CommonWhite },
  bold: { fontWeight: 'bold' },
  underline: { position: 'absolute', bottom: 4, width: 24, height: 3, borderRadius: 2, backgroundColor: CREAM },
  row: { ...CFlex.row, ...CFlex.sc, gap: 10, paddingVertical: 12 },
  payout: { marginTop: 10, paddingHorizontal: 10, overflow: 'hidden', borderRadius: 10, backgroundColor: '#F07A35' },
  lines: { flex: 1, gap: 3 },
  nameLine: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  name: { fontSize: 15, fontWeight: '500', color: CColor.CommonWhite },
  small: { fontSize: 12, color: CColor.CommonWhite },
  story: { fontSize: 11 },
  gain: { fontSize: 17, fontWeight: 'bold', color: CREAM },
  chip: {
    paddingHorizontal: 6,
    overflow: 'hidden',
    borderRadius: 4,
    fontSize: 11,
    lineHeight: 18,
    fontWeight: 'bold',
    color: '#C22B1E',
    backgroundColor: CREAM,
  },
  friend: { position: 'absolute', top: 0, right: 0 },
});
