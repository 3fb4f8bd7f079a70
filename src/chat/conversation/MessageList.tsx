import { FlashList } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { memo, useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import type { ChatMessage, ChatSession } from '#/im/chatRecords';
import { listRows } from '#/platform/listRows';
import { scrolling } from '#/platform/scrolling';
import { formatDate } from '#/services/dates';
import { RefreshButton } from '#/ui/list/RefreshButton';
import { type BubbleHost, BubbleHostContext } from '../bubbles/bubbleHost';
import { ChatLeft, ChatRight } from '../bubbles/messageRows';
import type { ListScroll } from './ListScroll';
import { type Row, rowsOf } from './rows';

export const CONVERSATION_GROUND = '#F2F2F3';

const STRETCH = 100;

/** At its end the list stays there while it grows; older pages leave the view where it is. */
const KEEP_PLACE = {
  autoscrollToBottomThreshold: 0.2,
  animateAutoScrollToBottom: false,
};

/** A screen that shows messages. */
export interface Conversation extends BubbleHost {
  readonly agentInfo: ChatSession | undefined;
  readonly messages: readonly ChatMessage[];
  readonly refreshing: boolean;
  readonly scroll: ListScroll;
  loadMore(): unknown;
  touchList?(): void;
}

export const MessageList = observer(function MessageList({ conversation }: { conversation: Conversation }) {
  const { agentInfo, messages, refreshing, scroll, loadMore, touchList } = conversation;
  const { accountGuid = '', avatar } = nimStore.currentUserInfo;
  const peer = agentInfo?.agentAccountGuid ?? '';
  const { first, reachBack } = useNewest(messages);
  const rows = useMemo(() => rowsOf(messages, peer, accountGuid, first), [messages, peer, accountGuid, first]);
  const holdList = useCallback((list: ListScroll['list']) => void Object.assign(scroll, { list }), [scroll]);

  const older = (
    <View style={scrolling.canPull ? styles.margin : styles.older}>
      <RefreshButton refreshing={refreshing} onRefresh={loadMore} />
    </View>
  );
  return (
    <View
      style={styles.ground}
      onLayout={({ nativeEvent }) => scroll.resize(nativeEvent.layout.height)}
      onTouchEnd={touchList}
      onPointerUp={touchList}
    >
      {agentInfo && (
        <BubbleHostContext value={conversation}>
          <FlashList
            // The first page is laid out from its end, like a list that was there at the opening.
            key={rows.length === 0 ? 'empty' : 'filled'}
            ref={holdList}
            testID="messages"
            data={rows}
            initialScrollIndex={rows.length > 0 ? rows.length - 1 : undefined}
            keyExtractor={({ msg }) => msg.localKey ?? msg.guid}
            CellRendererComponent={listRows.Frame}
            getItemType={({ msg, side }) => `${side} ${msg.contentType}`}
            renderItem={({ item }) => <MessageRow {...item} agentInfo={agentInfo} customerAvatar={avatar} />}
            maintainVisibleContentPosition={KEEP_PLACE}
            onStartReached={reachBack}
            onStartReachedThreshold={1}
            ListHeaderComponent={older}
            ListFooterComponent={<View style={styles.margin} />}
            refreshing={refreshing}
            onRefresh={scrolling.canPull ? loadMore : undefined}
            onScrollBeginDrag={touchList}
            keyboardShouldPersistTaps="handled"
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

const MessageRow = memo(function MessageRow(row: Row & { agentInfo: ChatSession; customerAvatar?: string }) {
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
  older: { alignSelf: 'center', width: 56, height: 58, marginBottom: -14 },
});
