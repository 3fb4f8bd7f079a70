/*
 * Lays out one message as a row of the chat, with an optional time above it. The peer's side tries
 * a notice card first, then the invitation, and falls back to a bubble; the customer's side always
 * draws a bubble, with a sending state and a read mark. In both bubbles ChatContent fills the
 * frame, and the content type decides about margin and tail. The rows hold no state, so what they
 * show follows from the message and the props.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { type ChatMessage, type ChatSession, ReadStatus } from '#/im/chatRecords';
import { EnumMessageSendType } from '#/im/messageKinds';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useUnits } from '#/ui/units';
import { type NoticeCard, noticeCardOf } from '../cards/noticeCards';
import { chatStyle, useChatSizes } from '../chatStyle';
import { sendAgain } from './bubbleTaps';
import { ChatContent } from './ChatContent';
import { readAction } from './contents';
import { HouseCardView } from './houseCards';

/**
 * The kinds are looked up once, when the module loads, and the rows compare contentType with their
 * value.
 */
const { text: TEXT, card: INVITATION } = EnumMessageSendType();
const AVATAR_SIZE = 40;

interface RowProps {
  msg: ChatMessage;
  /** Empty for none. */
  timeDivider: string;
}

/** A message of the peer: a notice card, an invitation, or a bubble beside the avatar. */
export function ChatLeft({ msg, timeDivider, agentInfo }: RowProps & { agentInfo: ChatSession }) {
  // A notice goes before the content type: a message that noticeCardOf recognises becomes neither
  // an invitation nor a bubble.
  const notice = noticeCardOf(msg);
  // Only an explicit false hides the time. Without a notice, or with showTimeDivider left out, the
  // comparison sees undefined and the divider stays.
  return (
    <>
      <TimeDivider time={notice?.showTimeDivider === false ? '' : timeDivider} />
      {notice ? (
        <Notice {...notice} msg={msg} agentInfo={agentInfo} />
      ) : msg.contentType === INVITATION.value ? (
        <HouseCardView />
      ) : (
        <PeersBubble msg={msg} agentInfo={agentInfo} />
      )}
    </>
  );
}

/** A message of the customer, with how far it has got. */
export function ChatRight({ msg, timeDivider, customerAvatar }: RowProps & { customerAvatar?: string }) {
  // A text has a tail and a frame without margin. Other kinds have the margin and no tail, and
  // their read mark moves in by 10.
  const isText = msg.contentType === TEXT.value;
  const { content } = useChatSizes();
  return (
    <>
      <TimeDivider time={timeDivider} />
      <View testID="own-message" style={[chatStyle.wrapper, chatStyle.right, styles.ownRow]}>
        <MsgStatusImage msg={msg} />
        <View style={styles.ownColumn}>
          <View style={[content, isText ? chatStyle.contentRightNoMargin : chatStyle.contentRight]}>
            <ChatContent msg={msg} rightView />
          </View>
          <Text style={[styles.readMark, !isText && styles.readMarkInset]}>{readMark(msg)}</Text>
        </View>
        {isText && <View style={[styles.tail, styles.ownTail]} />}
        <Avatar agent={{ avatar: customerAvatar }} size={AVATAR_SIZE} />
      </View>
    </>
  );
}

function MsgStatusImage({ msg }: { msg: ChatMessage }) {
  const { RFT } = useUnits();
  const { icon } = useChatSizes();
  // Only 'sending' and 'fail' draw something beside the bubble. A failed message gets a button
  // that sends it again, with a touch area 12 wider on each side than the icon.
  if (msg.status === 'sending')
    return <ActivityIndicator aria-label="发送中" size={4 * RFT} color={CColor.CommonDarkGray} style={icon} />;
  if (msg.status !== 'fail') return null;
  return (
    <Tap label="发送失败，重新发送" hitSlop={12} onPress={() => sendAgain(msg)} style={icon}>
      <Icon filled name="exclamation-circle" size={5 * RFT} color={CColor.CommonRed} />
    </Tap>
  );
}

function TimeDivider({ time }: { time: string }) {
  return time ? <Text style={[chatStyle.timetag, styles.divider]}>{time}</Text> : null;
}

/**
 * The notice's avatar is a function of the message. If it returns nothing, the session's
 * agentAvatar is shown; if the notice has no such function, the card stands without an avatar and
 * outside the row layout.
 */
function Notice({ Card, avatar, msg, agentInfo }: NoticeCard & { msg: ChatMessage; agentInfo: ChatSession }) {
  return (
    <View testID="notice" style={[styles.notice, avatar && styles.avatarRow]}>
      {avatar && <Avatar agent={{ avatar: avatar(msg) || agentInfo.agentAvatar }} size={AVATAR_SIZE} />}
      <Card msg={msg} />
    </View>
  );
}

function PeersBubble({ msg, agentInfo }: { msg: ChatMessage; agentInfo: ChatSession }) {
  const isText = msg.contentType === TEXT.value;
  const { content } = useChatSizes();
  // An extension that is no record reads as undefined, hence the optional chaining. The action is
  // looked up here because the frame, not the card inside it, has to grow.
  const isFeedback = readAction(msg.extension)?.action === 'takeLookFeedback';
  return (
    <View testID="peers-message" style={[chatStyle.wrapper, chatStyle.left]}>
      <LinkToAgent agentInfo={agentInfo}>
        <Avatar agent={{ avatar: agentInfo.agentAvatar }} size={AVATAR_SIZE} />
      </LinkToAgent>
      {isText && <View style={[styles.tail, styles.peersTail]} />}
      <View
        style={[
          content,
          isText ? chatStyle.contentLeftNoMargin : chatStyle.contentLeft,
          styles.clipped,
          isFeedback && styles.wide,
        ]}
      >
        <ChatContent msg={msg} />
      </View>
    </View>
  );
}

/** A system account has an `agentGuid` too, but no agent's page. */
function LinkToAgent({ agentInfo, children }: { agentInfo: ChatSession; children: ReactNode }) {
  // Without a link the children come back bare, so the avatar is still shown.
  if (!agentInfo.agentGuid || agentInfo.roles === 'robot') return children;
  return (
    <Tap label={agentInfo.agentName} hitSlop={2} onPress={() => push('agentDetail', { guid: agentInfo.agentGuid })}>
      {children}
    </Tap>
  );
}

/**
 * The status is tested before the words are chosen, so a failed message whose readStatus is sent
 * shows nothing instead of 未读. Past that test, a readStatus other than sent, even a missing one,
 * reads 已读.
 */
function readMark({ readStatus, status }: ChatMessage): string {
  if (readStatus === ReadStatus.received || status === 'fail' || status === 'sending') return '';
  return readStatus === ReadStatus.sent ? '未读' : '已读';
}

/**
 * A tail is an empty view with borders of 5, of which only the side towards the bubble has a
 * colour; that leaves a triangle pointing at the avatar. The colours are taken from the bubble
 * styles, so the two cannot drift apart. The read mark keeps its height of 16 while empty, so the
 * row does not jump when the text appears.
 */
const styles = StyleSheet.create({
  divider: { alignSelf: 'center', marginTop: 14 },
  notice: { paddingTop: 12, paddingBottom: 4 },
  avatarRow: { ...CFlex.row, ...CFlex.ss, gap: 12, paddingHorizontal: 12 },
  clipped: { overflow: 'hidden' },
  // A whole row of a house list does not fit into a bubble.
  wide: { flexShrink: 1, maxWidth: '100%' },
  ownRow: { paddingBottom: 0 },
  ownColumn: { alignItems: 'flex-end' },
  readMark: { height: 16, fontSize: 10, lineHeight: 16, color: CColor.CommonDarkGray },
  readMarkInset: { marginRight: 10 },
  tail: { marginTop: 15, borderWidth: 5, borderColor: 'transparent' },
  peersTail: { borderRightColor: chatStyle.contentLeft.backgroundColor },
  ownTail: { borderLeftColor: chatStyle.contentRight.backgroundColor },
});
