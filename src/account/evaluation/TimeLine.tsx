/*
 * Draws services as a vertical timeline, a dot and a line beside each one. What stands next to the
 * dot depends on the service's status: an invitation to rate, the rating given, or a note that the
 * time for it has passed. Tapping the invitation opens the rating form.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { AgentServiceComment } from '#/core/records/agent';
import { ServiceStatus } from '#/core/records/ratings';
import { Remark, TagChips } from '#/ui/agent/Remark';
import { Icon } from '#/ui/Icon';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  data?: AgentServiceComment[];
  /** Despite its name: only the first two services. The rating screen gets it under the same name. */
  showAll?: boolean;
}

export function TimeLine({ data = [], showAll }: Props) {
  // Slicing comes before drawing, so the second service of a short card counts as the last one
  // when lines are drawn.
  const services = showAll ? data.slice(0, 2) : data;
  // The line joins a dot to the next, so the last service goes without, unless it is rated: then
  // the line runs down beside the remark and tags. For a rated service followed by an open one,
  // only the first has a line; the other way round, both have. A service without a guid takes its
  // index as key.
  return (
    <View>
      {services.map((service, index) => (
        <View key={service.guid ?? index} style={styles.step}>
          <View style={styles.rail}>
            <View style={styles.dot} />
            {(index < services.length - 1 || service.status === ServiceStatus.rated) && <View style={styles.line} />}
          </View>
          <View style={styles.body}>
            <Service service={service} showAll={showAll} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * Chooses the content by status. The title, date and type joined by a space, is built once and
 * shared by the three cases.
 */
function Service({ service, showAll }: { service: AgentServiceComment; showAll?: boolean }) {
  const title = <Text style={styles.title}>{joined(' ', service.date, service.type)}</Text>;
  switch (service.status) {
    // The flag travels on to the rating form, which uses it to decide which list to refresh after
    // a rating.
    case ServiceStatus.open:
      return (
        <Tap
          hitSlop={12}
          onPress={() => push('evaluateAgent', { commentGuid: service.guid, showAll })}
          style={styles.head}
        >
          {title}
          <Text style={styles.invitation}>点击评价</Text>
          <Icon name="edit" size={14} color={CColor.CommonPurple} />
        </Tap>
      );
    // A rating may have been sent without a remark, so a fallback text is supplied.
    case ServiceStatus.rated:
      return (
        <>
          <View style={styles.head}>{title}</View>
          <Remark text={service.content} otherwise="未输入评论" />
          <TagChips tags={service.tag} />
        </>
      );
    case ServiceStatus.expired:
      return (
        <View style={styles.head}>
          {title}
          <Text style={styles.expired}>已过可评价期</Text>
        </View>
      );
    // For any other status there is no text, though the timeline still draws its dot.
    default:
      return null;
  }
}

/**
 * The line takes the height the rail has left under the dot, so its length is not set here.
 */
const styles = StyleSheet.create({
  step: { ...CFlex.row, gap: 10 },
  rail: { alignItems: 'center', gap: 4, paddingTop: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: CColor.CommonPurple },
  line: { flex: 1, width: 1, backgroundColor: '#E3E3F0' },
  body: { flex: 1, gap: 8, paddingBottom: 18 },
  head: { ...CFlex.row, ...CFlex.sc, gap: 4 },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: CColor.CommonGeneralGray },
  invitation: { fontSize: 13, color: CColor.CommonPurple },
  expired: { fontSize: 13, color: '#B3B3B3' },
});
