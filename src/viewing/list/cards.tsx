/*
 * Draws the two cards of the viewing lists: one for a viewing order, one for a VR viewing held
 * with an agent. Each turns its record into a row with viewingRow or projectOf, and builds one
 * `open` closure for that row, which the details button shares where there is one. The cards hold
 * no state. Contacting or calling the agent goes back to the parent with the whole record, while
 * navigation starts here.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { ViewingStop, ViewingSummary, VrViewing } from '#/core/records/viewing';
import { formatServerTime } from '#/services/dates';
import { agentFields, companion } from '#/services/herAgents';
import { EstateItem } from '#/ui/estate/listKit';
import { HouseItem } from '#/ui/house/listKit';
import { readTags } from '#/ui/row/tags';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { AgentHead, InfoLine, openEntrust, PillButton } from '../parts';
import { projectRow, viewingRow } from '../viewingRow';

/** Begins the state of an order that the customer is to confirm: the appointment, or the viewing. */
const WAITING = '待确认';
const STATE_TEXTS: Record<string, string> = { 带看完成: '已看房', 未带看: '待看房' };

interface OrderProps {
  order: ViewingSummary;
  isNewHome: boolean;
  onContact: (order: ViewingSummary) => unknown;
}

/**
 * With isNewHome the filled button contacts the agent, so the details open from the row alone;
 * otherwise button and row both open them.
 */
export function OrderCard({ order, isNewHome, onContact }: OrderProps) {
  // Blank unless the order is entrusted, even if the record carries a url; the same value goes to
  // the detail page and to the entrust button.
  const entrustUrl = order.isEntrust ? order.entrustUrl : '';
  // The prefix test catches longer states too, as long as they begin with 待确认. A missing status
  // gives undefined and so takes the detail page.
  const open = () =>
    order.status?.startsWith(WAITING)
      ? push('appointmentConfirmation', { orderGuid: order.guid })
      : push('houseScheduleDetail', { orderGuid: order.guid, entrustUrl });
  return (
    <View style={styles.card}>
      <OrderHead order={order} unit={isNewHome ? '个楼盘' : '套'} />
      {isNewHome ? (
        <EstateItem item={projectOf(order)} cameWith={companion} callback={open} />
      ) : (
        <HouseItem item={viewingRow(order)} {...stateOf(order)} cameWith={companion} callback={open} />
      )}
      <View style={styles.buttons}>
        {isNewHome ? (
          <PillButton text="联系经纪人" isFilled onPress={() => onContact(order)} />
        ) : (
          <PillButton text="看房详情" isFilled onPress={open} />
        )}
        {!!order.isEntrust && <PillButton text="查看委托" onPress={() => openEntrust(entrustUrl)} />}
      </View>
    </View>
  );
}

/**
 * The grey of a finished viewing is decided by the raw status, not by the reworded text. A missing
 * count reads 0, as in 0套, and an empty finishTime falls through to appointStartDate, then to
 * '--'.
 */
function OrderHead({ order, unit }: { order: ViewingSummary; unit: string }) {
  const { status = '', agentName } = order;
  return (
    <View style={styles.head}>
      <View style={styles.titleRow}>
        <Text numberOfLines={1} style={[styles.title, styles.name]}>
          {order.title}
        </Text>
        <Text style={styles.title}>{`${order.prpCount ?? 0}${unit}`}</Text>
        <Text style={[styles.state, status === '带看完成' && styles.done]}>{STATE_TEXTS[status] ?? status}</Text>
      </View>
      <View style={styles.facts}>
        <InfoLine text={order.finishTime || order.appointStartDate || '--'} />
        {!!agentName && <InfoLine text={`由经纪人${agentName}带您看房`} />}
      </View>
    </View>
  );
}

export function VrCard({ viewing, onCall }: { viewing: VrViewing; onCall: (viewing: VrViewing) => void }) {
  const { agentGuid, agentName, agentAvatar, companyName, createTime } = viewing;
  const cameWith = () => agentFields({ guid: agentGuid });
  const open = () => push('houseDetail', { tradeType: viewing.tradeType, guid: viewing.houseGuid, ...cameWith() });
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <AgentHead agent={{ name: agentName, avatar: agentAvatar, companyName }}>
          <PillButton
            text="约实地看房"
            onPress={() => push('msgChat', { agentGuid, houseInfo: viewingRow(viewing) })}
          />
          <PillButton text="联系TA" onPress={() => onCall(viewing)} />
        </AgentHead>
        <View style={styles.facts}>
          <InfoLine text={`综合评分:${viewing.agentScore || '--'}`} />
          <InfoLine text={`接通时间:${formatServerTime(createTime, 'yyyy-MM-dd hh:mm:ss') || '--'}`} />
        </View>
      </View>
      <HouseItem item={viewingRow(viewing)} {...stateOf(viewing)} cameWith={cameWith} callback={open} />
      <View style={styles.buttons}>
        <PillButton text="看房详情" isFilled onPress={open} />
      </View>
    </View>
  );
}

function stateOf({ traded }: ViewingStop) {
  // Spread into HouseItem. A house not yet traded gets an undefined status, though the style is
  // passed either way.
  return { status: traded ? '已下架' : undefined, statusStyle: { backgroundColor: CColor.CommonGeneralGray } };
}

function projectOf(record: ViewingStop) {
  // The spread stands first so that these four fields win over what projectRow gives under the
  // same names.
  return { ...projectRow(record), name: record.title, averagePrice: record.price, tags: readTags(record.tag) };
}

/**
 * row-reverse puts the first button in the markup at the far right. In the title row only `name`
 * may shrink, and it follows `title` in the style array to override its flexShrink of 0: a long
 * title is cut while the count and the state stay whole.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 10,
    marginTop: 10,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: CColor.CommonWhite,
  },
  head: {
    gap: 6,
    marginHorizontal: 15,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: CColor.CommonBackground,
  },
  titleRow: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  title: { flexShrink: 0, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  name: { flexShrink: 1 },
  state: {
    flexShrink: 0,
    marginLeft: 'auto',
    paddingLeft: 8,
    fontSize: 13,
    fontWeight: 'bold',
    color: CColor.CommonOrgin,
  },
  done: { color: CColor.CommonDarkGray },
  facts: { ...CFlex.row, ...CFlex.warp, columnGap: 12 },
  buttons: { flexDirection: 'row-reverse', gap: 10, paddingHorizontal: 15, paddingBottom: 12 },
});
