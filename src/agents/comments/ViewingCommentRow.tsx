/*
 * Draws one customer's comment on a viewing: picture, number, date and tags, plus either score or
 * remark. The agent page's block uses the short form and the full list the long one.
 */
import { StyleSheet, View } from 'react-native';
import type { ViewingComment } from '#/core/records/agent';
import { formatServerTime } from '#/services/dates';
import { Avatar } from '#/ui/agent/Avatar';
import { Remark, TagChips } from '#/ui/agent/Remark';
import { frames } from '#/ui/row/frames';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The short form has the score in place of the remark. */
export function ViewingCommentRow({ comment, short }: { comment: ViewingComment; short?: boolean }) {
  // Avatar gets an object made up here, since the comment carries just a picture address for the
  // customer. The score appears in the short form alone, so the long form shows the remark without
  // any score.
  return (
    <View style={[frames.row, frames.divided, frames.beside]}>
      <Avatar agent={{ avatar: comment.customerCover }} size={34} />
      <View style={styles.body}>
        <View style={styles.line}>
          <Text style={styles.mobile}>{comment.mobile}</Text>
          {short && <Text style={styles.score}>{withUnit(comment.score, '分')}</Text>}
          <Text style={styles.date}>{formatServerTime(comment.appointEndDate, 'yyyy/MM/dd')}</Text>
        </View>
        {!short && <Remark text={comment.remark} />}
        <TagChips tags={comment.marks} />
      </View>
    </View>
  );
}

/**
 * The date takes up the rest of the line and is right-aligned, which keeps it at the edge with or
 * without a score before it.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: 8 },
  line: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  mobile: { ...CStyle.weightFont, fontSize: 14 },
  score: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonOrgin },
  date: { flex: 1, textAlign: 'right', fontSize: 11, color: CColor.CommonDarkGray },
});
