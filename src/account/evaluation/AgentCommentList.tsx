/*
 * Shows the comments customers left on one agent, under a banner with the agent's score and the
 * number of ratings. The score arrives with the route, while the number and the rows come from the
 * model, whose paging feeds the list. A pull on the list goes through the model's own method,
 * which replaces the refresh handler spread in from the paging.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { AgentServiceComment } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Avatar } from '#/ui/agent/Avatar';
import { Remark, TagChips } from '#/ui/agent/Remark';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { frames } from '#/ui/row/frames';
import { Chip } from '#/ui/row/tags';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { AgentCommentListModel } from './AgentCommentList.model';

export default observer(function AgentCommentListScreen({ accountGuid, score }: RouteParams['agentCommentList']) {
  const comments = useModel((visit) => new AgentCommentListModel(visit, accountGuid));
  // The two placeholders differ. A score of 0 is shown as 0, because ?? gives way only to null and
  // undefined; a total of 0 is shown as '--', because || replaces it too, just as it does before
  // the first page has arrived.
  return (
    <RenderRoot>
      <PageHeader title="全部评论" noSplit />
      <View style={styles.banner}>
        <View style={styles.line}>
          <View style={styles.rule} />
          <Text style={styles.bannerText}>推荐度</Text>
          <View style={styles.rule} />
        </View>
        <Text style={styles.score}>{score ?? '--'}</Text>
        <Text style={styles.bannerText}>{`共${comments.total || '--'}次评价`}</Text>
      </View>
      <PageList
        {...comments.paging.listProps}
        onRefresh={comments.pull}
        showScroll={false}
        emptyComponentText="暂无评论"
        renderItem={({ item }) => <CommentRow comment={item} />}
      />
    </RenderRoot>
  );
});

/**
 * Draws one comment. The avatar gets no agent, because the author is a customer. The full date
 * stands at the right, while the service line keeps only what comes before the first space:
 * '2023-05-06 14:05:00' becomes '2023-05-06', followed by the type with nothing between them.
 * Without a date the split is skipped.
 */
function CommentRow({ comment }: { comment: AgentServiceComment }) {
  const { customerMobile, role, date, type, levelContent } = comment;
  return (
    <View style={[frames.row, frames.divided, frames.beside]}>
      <Avatar agent={undefined} size={34} />
      <View style={styles.body}>
        <View style={styles.line}>
          <Text style={styles.mobile}>{customerMobile}</Text>
          {role ? <Chip text={role} style={styles.role} /> : null}
          <Text style={styles.date}>{date}</Text>
        </View>
        <Text style={styles.service}>{joined('', date?.split(' ')[0], type)}</Text>
        <Text style={styles.level}>{levelContent}</Text>
        <Remark text={comment.content} />
        <TagChips tags={comment.tag} />
      </View>
    </View>
  );
}

/**
 * The style named line serves both the banner and the head of each comment, so a new gap there
 * moves both.
 */
const styles = StyleSheet.create({
  banner: { ...CFlex.cc, height: 118, backgroundColor: CColor.CommonPurple },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  rule: { width: 28, height: 1, backgroundColor: CColor.CommonWhiteGray },
  bannerText: { fontSize: 13, color: CColor.CommonWhite },
  score: { fontSize: 36, lineHeight: 48, fontWeight: 'bold', color: CColor.CommonWhite },
  body: { flex: 1, gap: 6 },
  mobile: { ...CStyle.weightFont, fontSize: 14 },
  role: { marginRight: 0, marginBottom: 0 },
  date: { flex: 1, fontSize: 11, textAlign: 'right', color: CColor.CommonDarkGray },
  service: { fontSize: 12, color: CColor.CommonDarkGray },
  level: { fontSize: 14, fontWeight: '600', color: CColor.CommonOrgin },
});
