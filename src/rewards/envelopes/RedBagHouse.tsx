/*
 * Lists the cash activities that can be shared and opens the houses of the one tapped. The paging
 * built for the visit starts loading by itself, shortens the titles and reloads when the screen
 * comes to the front, so the screen only spreads its list props into the list. Each row formats
 * its own amounts and sends them along when it navigates, together with the ids of the activity
 * and its agent.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { ShareCashActivity } from '#/core/records/rewards';
import { useModel } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { Icon } from '#/ui/Icon';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { activityPaging } from './activityPaging';

export default observer(function RedBagHouseScreen() {
  const activities = useModel((visit) =>
    activityPaging<ShareCashActivity>(visit, RealHouseService.getCurrentDayEnableActivity),
  );
  return (
    <RenderRoot>
      <PageHeader title="红包活动" />
      <PageList {...activities.listProps} showScroll={false} renderItem={({ item }) => <Activity activity={item} />} />
    </RenderRoot>
  );
});

function Activity({ activity }: { activity: ShareCashActivity }) {
  // Missing prices count as 0, so an activity with only a maxPrice of 20 shows the range 0-20.
  const { guid, agentGuid, title, minPrice = 0, maxPrice = 0, balance } = activity;
  const range = `${minPrice}-${maxPrice}`;
  // The award carries the unit with it: prices 1 and 20 give `1-20元` here, while the badge shows
  // the same range as `¥1-20`.
  const open = () => push('agentHouseList', { agentGuid, activityGuid: guid, award: `${range}元` });
  return (
    <Tap feedback="shade" onPress={open} style={styles.row}>
      <View style={styles.badge}>
        <Text numberOfLines={1} style={styles.range}>{`¥${range}`}</Text>
        <Text style={styles.cash}>现金</Text>
      </View>
      <View style={styles.lines}>
        <Text numberOfLines={1} style={styles.title}>
          {title || '分享红包'}
        </Text>
        <Text style={styles.red}>兑换需先分享</Text>
        <Text style={styles.left}>{`剩余${balance ?? 0}元`}</Text>
      </View>
      <View style={styles.claim}>
        <Icon filled name="red-envelope" size={45} color={CColor.CommonOrginRed} />
        <Text style={styles.red}>去领红包</Text>
      </View>
    </Tap>
  );
}

/**
 * Only `lines` has flex, so it takes the width left beside the badge and the claim column, and a
 * long title is cut instead of pushing the envelope out.
 */
const styles = StyleSheet.create({
  row: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 12,
    padding: 15,
    borderBottomWidth: 2,
    borderBottomColor: CColor.CommonBackground,
  },
  badge: { ...CFlex.cc, width: 80, height: 60, borderRadius: 8, backgroundColor: '#E84C2F' },
  range: { fontSize: 18, fontWeight: 'bold', color: '#FFE066' },
  cash: { fontSize: 12, color: CColor.CommonWhite },
  lines: { flex: 1, gap: 3 },
  title: { ...CStyle.weightFont, fontSize: 15 },
  red: { fontSize: 12, color: CColor.CommonRed },
  left: { fontSize: 12, color: CColor.CommonDarkGray },
  claim: { alignItems: 'center', gap: 3 },
});
