/*
 * Draws the feedback list as a timeline: a dot with the time, then the agent, then what was said.
 * The model supplies the title and the rows, and the scroll view calls back into its paging to
 * load more or to retry. As an observer, the screen redraws when the paging state it reads
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { AgentItem } from '#/ui/agent/listKit';
import { FeedbackItem } from '#/ui/detail/agents/FeedbackItem';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { TakeLookFeedbackModel } from './TakeLookFeedback.model';

export default observer(function TakeLookFeedback(params: RouteParams['takeLookFeedback']) {
  const { title, paging, isForOwner } = useModel((visit) => new TakeLookFeedbackModel(visit, params));
  // The paging methods are handed over as bare references, so they have to work without being
  // called on paging. The showMore flag follows hasFailed, which pairs it with the retry.
  return (
    <RenderRoot style={styles.page}>
      <RenderHeader title={title} split />
      <RenderScrollView
        showMore={paging.hasFailed}
        onRetry={paging.retry}
        onMore={paging.loadMore}
        contentContainerStyle={styles.list}
      >
        {paging.rows.map((feedback, index) => (
          <View key={index}>
            <View style={styles.when}>
              <View style={styles.dot} />
              <Text style={styles.time}>{feedback.createTime}</Text>
            </View>
            <AgentItem agent={feedback.agentVO} cardFor={params.cardFor} />
            <View style={styles.words}>
              <FeedbackItem item={feedback} isShow={isForOwner} />
            </View>
          </View>
        ))}
        <SafeBottom />
      </RenderScrollView>
    </RenderRoot>
  );
});

/**
 * The time and the words are indented by 15 here; AgentItem gets no padding from this screen.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  list: { gap: 24, paddingTop: 18 },
  when: { ...CFlex.row, ...CFlex.sc, gap: 8, paddingHorizontal: 15 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: CColor.CommonPurple },
  time: { fontSize: 13, color: CColor.CommonDarkGray },
  words: { paddingHorizontal: 15 },
});
