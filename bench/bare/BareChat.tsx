/*
 * Draws a ready-made conversation from its props alone, without asking the server for messages, as
 * the bare counterpart that the chat measure times.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '#/im/chatRecords';
import { ImageView } from '#/platform/imageView';
import { Text } from '#/ui/Text';

/**
 * The same picture for both sides of the conversation.
 */
const PORTRAIT = '/files/faces/female-1.png';

interface Props {
  /**
   * Oldest first, because the list opens at the last index: 10,001 messages start it at 10,000.
   */
  messages: ChatMessage[];
  peer: string;
}

/** A conversation as a list of portraits and texts, opened at its end. */
export default function BareChat({ messages, peer }: Props) {
  // The customer's own rows bear the test id peers-message too; only their direction differs.
  return (
    <FlashList
      testID="messages"
      data={messages}
      initialScrollIndex={messages.length - 1}
      keyExtractor={({ guid }) => guid}
      renderItem={({ item }) => (
        <View style={[styles.row, item.fromGuid !== peer && styles.own]}>
          <ImageView source={PORTRAIT} style={styles.avatar} />
          <Text testID="peers-message" style={styles.bubble}>
            {item.data}
          </Text>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10, padding: 12 },
  own: { flexDirection: 'row-reverse' },
  avatar: { width: 40, height: 40 },
  bubble: { maxWidth: 260, padding: 10, fontSize: 16, backgroundColor: '#F2F2F3' },
});
