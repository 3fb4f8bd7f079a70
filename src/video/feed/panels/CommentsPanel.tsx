/*
 * Draws a tall sheet with the paged comments of a video and, under the list, a bar for writing
 * one. What it shows of the comments comes from a single Comments model: the sheet reads its
 * paging and count, the bar its draft and its latest message. Typing goes to comments.type and
 * comes back as the value of the field, while the keyboard's send key and the round button both
 * end in onSubmitComment. A new message from the model hides the keyboard and raises a toast.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';
import type { VideoComment } from '#/core/records/video';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Avatar } from '#/ui/agent/Avatar';
import { useIsKeyboardShown } from '#/ui/form/page/useIsKeyboardShown';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { dayOf, withUnit } from '#/ui/row/wording';
import { MessageToast, type MessageToastHandle } from '#/ui/sheet/MessageToast';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { Panel, PanelEmpty } from '../../Panel';
import type { Comments } from './Comments';

/** A browser makes a field for several lines two rows high. */
const ONE_ROW = Platform.OS === 'web' ? { numberOfLines: 1 } : {};

/**
 * Reads no draft here, so a keystroke redraws only CommentInput, which is an observer of its own,
 * and not the whole list.
 */
export const CommentsPanel = observer(function CommentsPanel({ comments }: { comments: Comments }) {
  const { isOpen, count, paging, close } = comments;
  return (
    <Panel isTall show={isOpen} label="评论" title={withUnit(count, '条评论')} onClose={close}>
      <PageList
        {...paging.listProps}
        renderItem={({ item }) => <CommentRow {...item} />}
        showEmptyComponent={<PanelEmpty text="没有更多评论啦~" />}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
      <CommentInput comments={comments} />
    </Panel>
  );
});

/**
 * The record is spread into props, so Avatar gets a small object made here that holds nothing but
 * the picture.
 */
function CommentRow({ avatar, nickName, content, date }: VideoComment) {
  return (
    <View style={styles.row}>
      <Avatar agent={{ avatar }} size={34} />
      <View style={styles.lines}>
        <Text style={styles.name}>{nickName}</Text>
        <Text style={styles.content}>{content}</Text>
        <Text style={styles.date}>{dayOf(date)}</Text>
      </View>
    </View>
  );
}

const CommentInput = observer(function CommentInput({ comments }: { comments: Comments }) {
  const { comment, message, paging } = comments;
  const isKeyboardShown = useIsKeyboardShown();
  const toast = useRef<MessageToastHandle>(null);
  // The effect follows the message object, not its text: a fresh object with the same words shows
  // the toast again, while a redraw with the same object does not.
  useEffect(() => {
    // A message that is cleared must not close the keyboard under someone who is typing.
    if (!message) return;
    Keyboard.dismiss();
    toast.current?.show();
  }, [message]);

  // The field appears once the comments are loaded, but the button is there from the start.
  // blurOnSubmit makes the return key of a multiline field submit instead of adding a line. The
  // bottom inset goes while the keyboard is up, as the bar then no longer sits at the screen's
  // edge.
  return (
    <>
      <View style={styles.inputBar}>
        {paging.isLoaded && (
          <TextInput
            multiline
            {...ONE_ROW}
            blurOnSubmit
            aria-label="评论内容"
            placeholder="本可爱有话要说"
            maxLength={100}
            returnKeyType="send"
            value={comment}
            onChangeText={comments.type}
            onSubmitEditing={comments.onSubmitComment}
            style={styles.input}
          />
        )}
        <Tap label="发送" onPress={comments.onSubmitComment} style={styles.send}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_live_edit.png`} style={styles.sendIcon} />
        </Tap>
      </View>
      {!isKeyboardShown && <SafeBottom />}
      <MessageToast ref={toast} message={message?.text} />
    </>
  );
});

/**
 * One line of input is 20 + 2 × 9 = 38 high, the same as the send button, and 19 rounds both
 * fully. Two lines take 58, so maxHeight 60 lets the field grow to two lines before it scrolls.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, gap: 10, paddingHorizontal: 15, paddingVertical: 10 },
  lines: { flex: 1, gap: 3 },
  name: { fontSize: 13, color: CColor.CommonDarkGray },
  content: { fontSize: 15, lineHeight: 21, color: CColor.CommonBlack },
  date: { fontSize: 11, color: CColor.CommonDarkGray },
  inputBar: { ...CFlex.row, ...CFlex.ec, gap: 10, padding: 10, borderTopWidth: 1, borderTopColor: CColor.CommonGray },
  input: {
    flex: 1,
    maxHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderRadius: 19,
    fontSize: 15,
    lineHeight: 20,
    backgroundColor: CColor.CommonBackground,
  },
  send: { ...CFlex.cc, width: 38, height: 38, borderRadius: 19, backgroundColor: CColor.CommonPurple },
  sendIcon: { width: 20, height: 20 },
});
