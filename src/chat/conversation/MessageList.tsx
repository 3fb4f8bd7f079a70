import { observer } from 'mobx-react-lite';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import type { ChatMessage, ChatSession } from '#/im/chatRecords';
import { formatDate } from '#/services/dates';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { type BubbleHost, BubbleHostContext } from '../bubbles/bubbleHost';
import { ChatLeft, ChatRight } from '../bubbles/messageRows';
import { ChatList } from './ChatList';
import type { ListScroll } from './ListScroll';
import { type Row, rowsOf } from './rows';

export const CONVERSATION_GROUND = '#F2F2F3';

const STRETCH = 100;

/** A screen that shows messages. */
export interface Conversation {
  /** What its messages open. */
  readonly overlays: BubbleHost;
  readonly agentInfo: ChatSession | undefined;
  readonly messages: readonly ChatMessage[];
  readonly refreshing: boolean;
  /** Says that there is no message, once that is known. */
  readonly none?: string;
  /** Held by a screen that moves the list by itself. */
  readonly scroll?: ListScroll;
  loadMore(): unknown;
  touchList?(): void;
}

export const MessageList = observer(function MessageList({ conversation }: { conversation: Conversation }) {
  const { agentInfo, messages, refreshing, none, scroll, loadMore, touchList } = conversation;
  const { accountGuid = '', avatar } = nimStore.currentUserInfo;
  const peer = agentInfo?.agentAccountGuid ?? '';
  const { first, reachBack } = useNewest(messages);
  const pageStarts = usePageStarts(messages);
  const rows = useMemo(
    () => rowsOf(messages, peer, accountGuid, first, pageStarts),
    [messages, peer, accountGuid, first, pageStarts],
  );
  const renderRow = useCallback(
    ({ item }: { item: Row }) =>
      agentInfo ? <MessageRow {...item} agentInfo={agentInfo} customerAvatar={avatar} /> : null,
    [agentInfo, avatar],
  );
  const holdList = useCallback(
    (list: ListScroll['list']) => void (scroll && Object.assign(scroll, { list })),
    [scroll],
  );

  return (
    <View style={styles.ground} onTouchEnd={touchList} onPointerUp={touchList}>
      {agentInfo && (
        <BubbleHostContext value={conversation.overlays}>
          <ChatList
            ref={holdList}
            testID="messages"
            rows={rows}
            keyOf={({ msg }) => msg.localKey ?? msg.guid}
            kindOf={({ msg, side }) => `${side} ${msg.contentType}`}
            renderRow={renderRow}
            header={<View style={styles.margin} />}
            footer={<View style={styles.margin} />}
            empty={none ? <EmptyPicture text={none} style={styles.empty} /> : undefined}
            onStartReached={reachBack}
            refreshing={refreshing}
            onPull={loadMore}
            onDrag={touchList}
          />
        </BubbleHostContext>
      )}
    </View>
  );
});

/**
 * The list goes through all its rows at every change, drawn or not. So of a long conversation it gets the newest
 * stretch, and one more whenever the customer has read back near its start.
 */
function useNewest(messages: readonly ChatMessage[]) {
  const stretchBefore = (end: number) => (end > STRETCH && messages[end - STRETCH]?.time) || 0;
  const [since, setSince] = useState(() => stretchBefore(messages.length));
  const first = messages.findLastIndex(({ time }) => time < since) + 1;
  return { first, reachBack: () => setSince(stretchBefore(first)) };
}

/** The messages that have been the oldest one. Were an older page to take their time away, the rows would jump. */
function usePageStarts(messages: readonly ChatMessage[]): readonly string[] {
  const [guids, setGuids] = useState<string[]>([]);
  const oldest = messages[0]?.guid;
  if (oldest && !guids.includes(oldest)) setGuids([...guids, oldest]);
  return guids;
}

const MessageRow = observer(function MessageRow(row: Row & { agentInfo: ChatSession; customerAvatar?: string }) {
  const { msg, agentInfo, customerAvatar } = row;
  const timeDivider = row.showsTime ? formatDate(msg.time, false) : '';
  return row.side === 'left' ? (
    <ChatLeft msg={msg} timeDivider={timeDivider} agentInfo={agentInfo} />
  ) : (
    <ChatRight msg={msg} timeDivider={timeDivider} customerAvatar={customerAvatar} />
  );
});

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: CONVERSATION_GROUND },
  margin: { height: 20 },
  empty: { paddingTop: 100 },
});
