/*
 * Draws the customer's complaints under two tabs, one row for each. The model owns the chosen tab
 * and the paging: its `listProps` feed the list, and choosing a tab goes back to it and reloads. A
 * row is drawn from its record alone and can open the house concerned.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { HouseComplaint } from '#/core/records/house';
import { useModel } from '#/core/screen';
import { formatServerTime } from '#/services/dates';
import { companion } from '#/services/herAgents';
import { Remark, TagChips } from '#/ui/agent/Remark';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { COMPLAINT_TABS, PersonReportListModel } from './PersonReportList.model';

export default observer(function PersonReportListScreen() {
  const list = useModel((visit) => new PersonReportListModel(visit));
  return (
    <RenderRoot>
      <PageHeader title="我的投诉" noSplit />
      <ListTabs tabs={COMPLAINT_TABS} current={list.tab} onChoose={list.selectTab} />
      <PageList {...list.paging.listProps} renderItem={({ item }) => <ComplaintRow complaint={item} />} />
    </RenderRoot>
  );
});

function ComplaintRow({ complaint }: { complaint: HouseComplaint }) {
  const { houseNo, houseGuid, tradeType, tradeTypeName } = complaint;
  // The keys are the labels, drawn in the order written. An empty or missing bank card spreads to
  // nothing, so its line is left out, as for a complaint without payment. Other missing values
  // keep their label with nothing after it.
  const facts = {
    投诉人: complaint.name,
    ...(complaint.bankCard && { 银行卡号: complaint.bankCard }),
    身份证号: complaint.idCard,
    投诉时间: formatServerTime(complaint.updateTime, 'yyyy-MM-dd:hh:mm'),
  };
  // `companion()` is called at the tap, so the route gets its result of that moment, not of the
  // drawing. The `hitSlop` of 7 on each side makes the button, 30 high, 44 high to the touch.
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={styles.title}>{`房源编号：${houseNo ?? ''}`}</Text>
        <TagChips tags={[tradeTypeName]} />
      </View>
      <View style={styles.line}>
        <View style={styles.facts}>
          {Object.entries(facts).map(([label, value]) => (
            <Text key={label} style={styles.fact}>{`${label}：${value ?? ''}`}</Text>
          ))}
        </View>
        <Tap
          hitSlop={7}
          onPress={() => push('houseDetail', { tradeType, guid: houseGuid, ...companion() })}
          style={styles.open}
        >
          <Text style={styles.openText}>查看房源</Text>
        </Tap>
      </View>
      <TagChips tags={complaint.tag} />
      <Remark text={complaint.remark} />
    </View>
  );
}

/**
 * A radius of 15 on a height of 30 rounds the ends of `open` fully, and `facts` takes the width
 * left beside it.
 */
const styles = StyleSheet.create({
  row: { gap: 10, padding: 15, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  line: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  title: { ...CStyle.weightFont, flexShrink: 1, fontSize: 16 },
  facts: { flex: 1 },
  fact: { fontSize: 13, lineHeight: 22, color: CColor.CommonGeneralGray },
  open: {
    ...CFlex.cc,
    height: 30,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: CColor.CommonPurple,
  },
  openText: { fontSize: 13, color: CColor.CommonPurple },
});
