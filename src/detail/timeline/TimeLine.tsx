/*
 * Lists the events of a house as a vertical time line, with a ring and a piece of line beside the
 * words of an event. The paging comes ready from loadTimeLine, and its list props go straight to
 * the list, so the screen holds no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { HouseTimelineEvent } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { dayOf } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { loadTimeLine } from './TimeLine.model';

export default observer(function TimeLineScreen(params: RouteParams['timeLine']) {
  const events = useModel((visit) => loadTimeLine(visit, params));
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="房源时光机" />
      <PageList
        {...events.listProps}
        renderItem={({ item }) => <EventRow event={item} />}
        contentContainerStyle={styles.list}
      />
    </RenderRoot>
  );
});

/**
 * The ring (16) and the line (36) make the left column 52 high, while date, gap and text take 16 +
 * 4 + 18 = 38. The left side therefore sets the height of the row, and the line reaches down to
 * the next ring. The text is held to one line for this reason: with a second one the words would
 * need 56 and leave a gap in the line.
 */
function EventRow({ event }: { event: HouseTimelineEvent }) {
  return (
    <View style={styles.row}>
      <View style={CFlex.sc}>
        <View style={styles.ring}>
          <View style={styles.dot} />
        </View>
        <View style={styles.line} />
      </View>
      <View style={styles.words}>
        <Text style={styles.date}>{dayOf(event.pushDate)}</Text>
        <Text numberOfLines={1} style={styles.content}>
          {event.content}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  list: { paddingTop: 24 },
  row: { ...CFlex.row, gap: 12, paddingHorizontal: 20 },
  ring: { ...CFlex.cc, width: 16, height: 16, borderRadius: 8, borderWidth: 1, borderColor: CColor.CommonPurple },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: CColor.CommonPurple },
  line: { width: 1, height: 36, backgroundColor: CColor.CommonPurple },
  words: { flex: 1, gap: 4 },
  date: { ...CStyle.weightFont, height: 16, fontSize: 14, lineHeight: 16 },
  content: { fontSize: 12, lineHeight: 18, color: CColor.CommonGeneralGray },
});
