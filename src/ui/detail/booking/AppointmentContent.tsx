/*
 * Shows a bottom sheet on which a viewing is set for today, for tomorrow or for a time to be
 * agreed. The modal keeps `show` for itself and hands the rest to the content, which works out the
 * first free hour of both days once, when it mounts. Those hours decide which days can be tapped,
 * which one is chosen at first and which time is displayed. Confirming closes the sheet and then
 * passes the displayed hour to `onBook`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import { Avatar } from '#/ui/agent/Avatar';
import { agentName } from '#/ui/agent/agentName';
import { Divider } from '#/ui/detail/Block';
import { TO_BE_AGREED, TODAY, TOMORROW, VIEWING_DAY_OPTIONS } from '#/ui/detail/tables';
import { Icon } from '#/ui/Icon';
import { Chip } from '#/ui/row/tags';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { firstHour } from './times';

interface Props {
  /**
   * May be missing: the sheet still opens, with "暂无" in place of the shop.
   */
  agent: Agent | null | undefined;
  house: RealHouse;
  /**
   * Called by the cross, by the modal's own request to close and as the first step of confirming,
   * so it must not be taken for a cancellation.
   */
  onClose: () => void;
  /** Told the time on show; nothing when it is to be agreed. */
  onBook: (start: string | undefined) => unknown;
}

export function AppointmentModal({ show, ...content }: Props & { show: boolean }) {
  return (
    <BottomModal
      label="预约看房"
      show={show}
      style={[sheetBox, styles.modal]}
      onRequestClose={content.onClose}
      renderContent={<AppointmentContent {...content} />}
    />
  );
}

/** With whom and when. The sheet only collects the choice: its page books the viewing. */
function AppointmentContent({ agent, house, onClose, onBook }: Props) {
  // As at the opening: what she confirms is what she has read.
  const [starts] = useState(() => [TODAY, TOMORROW].map((day) => firstHour(house, day, new Date())));
  // The day's value doubles as the index into `starts`. This holds while TODAY is 0 and TOMORROW
  // is 1, as in the array above, and TO_BE_AGREED lies outside it.
  const isPossible = (day: number) => day === TO_BE_AGREED || Boolean(starts[day]);
  // Tomorrow is preferred to today: when both have an hour, tomorrow is preselected, and a house
  // closed tomorrow falls back to today. The `??` matters, since a found TODAY of 0 is a valid
  // choice that `||` would throw away.
  const [day, setDay] = useState<number>(() => [TOMORROW, TODAY].find(isPossible) ?? TO_BE_AGREED);
  // Undefined for a time to be agreed, which is how `onBook` learns of that choice.
  const start = starts[day];

  // The sheet is closed first and the booking is not awaited, so its outcome has to be reported by
  // whoever passed `onBook`. `start` belongs to this render and is not changed by the closing.
  function confirm() {
    onClose();
    onBook(start);
  }

  return (
    <View style={styles.sheet}>
      <View style={styles.agent}>
        <Text style={styles.label}>经纪人</Text>
        <Avatar agent={agent} size={50} />
        <View style={styles.who}>
          <Text numberOfLines={1} style={styles.name}>
            {agentName(agent, '--')}
          </Text>
          <Chip text={agent?.departmentName || '暂无'} style={styles.shop} />
        </View>
        <Tap label="关闭" onPress={onClose} style={styles.close}>
          <Icon name="close" color={CColor.CommonDarkGray} />
        </Tap>
      </View>
      <Divider />
      <Text style={styles.label}>时间</Text>
      <View role="radiogroup" aria-label="时间" style={styles.days}>
        {VIEWING_DAY_OPTIONS.map(({ name, value }) => (
          <Tap
            key={value}
            role="radio"
            aria-checked={value === day}
            disabled={!isPossible(value)}
            hitSlop={4}
            onPress={() => setDay(value)}
            style={[styles.day, value === day && styles.chosenDay]}
          >
            <Text style={value === day ? styles.onPurple : [styles.dayName, !isPossible(value) && styles.closed]}>
              {name}
            </Text>
          </Tap>
        ))}
      </View>
      <Text style={styles.start}>{start ? `${start.slice(0, -3)} 起可看房` : '具体时间由您与经纪人商议'}</Text>
      <Divider />
      <Tap onPress={confirm} style={styles.confirm}>
        <Text style={[styles.onPurple, styles.confirmText]}>确定</Text>
      </Tap>
    </View>
  );
}

/**
 * The margins of -12 move the 44 by 44 close button into the sheet's padding, which keeps the area
 * to tap large while the cross sits near the corner.
 */
const styles = StyleSheet.create({
  modal: { minHeight: 300, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  sheet: { paddingHorizontal: 20, paddingVertical: 22 },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 12, marginBottom: 4 },
  label: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  who: { flex: 1, alignItems: 'flex-start', gap: 4 },
  name: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  shop: { marginBottom: 0 },
  close: { ...CFlex.cc, alignSelf: 'flex-start', width: 44, height: 44, marginTop: -12, marginRight: -12 },
  days: { ...CFlex.row, gap: 12, marginTop: 12, marginBottom: 4 },
  day: { ...CFlex.cc, flex: 1, height: 38, borderWidth: 1, borderRadius: 6, borderColor: '#DDDDDD' },
  chosenDay: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  dayName: { fontSize: 14, color: CColor.CommonGeneralGray },
  closed: { color: '#CCCCCC' },
  start: { marginTop: 8, fontSize: 12, color: CColor.CommonDarkGray },
  onPurple: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonWhite },
  confirm: { ...CFlex.cc, height: 44, borderRadius: 22, backgroundColor: CColor.CommonPurple },
  confirmText: { fontSize: 16 },
});
