/*
 * Shows an agent's latest viewing comments in short form, with a way to the full list. A single
 * request for page 1, with `count` as its page size, supplies both the rows and the decision
 * whether the title can be pressed.
 */
import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import { rowsOf } from '#/core/rows';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { Awaited, BlockTitle } from '#/ui/detail/Block';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ViewingCommentRow } from './ViewingCommentRow';

/** What the last `count` customers said of their viewings with an agent. */
export function AgentCommentsBlock({ guid, count }: { guid: string; count: number }) {
  const comments = useLoader(() =>
    AgentCustomerService.getAgentRecommendByGuid({ agentGuid: guid, page: 1, itemsPerPage: count }),
  );
  // Stays undefined while loading, and when there are no comments, so the title does not lead to
  // an empty list.
  const openAll = rowsOf(comments.value).length > 0 ? () => push('agentRecommedList', { guid }) : undefined;
  // LoadedRows picks between placeholder, empty text and rows. The index can serve as key because
  // the rows come from one request and are not reordered here.
  return (
    <>
      <BlockTitle title="客户评价" more="查看全部" onPress={openAll} style={styles.title} />
      <LoadedRows
        record={comments}
        waiting={<Awaited height={200} style={styles.awaited} />}
        none={<Text style={styles.none}>还没有用户评价呢!</Text>}
      >
        {(rows) => rows.map((comment, index) => <ViewingCommentRow key={index} comment={comment} short />)}
      </LoadedRows>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 16, marginBottom: 0, marginHorizontal: 15 },
  awaited: { margin: 15 },
  none: { paddingVertical: 30, textAlign: 'center', fontSize: 14, color: CColor.CommonDarkGray },
});
