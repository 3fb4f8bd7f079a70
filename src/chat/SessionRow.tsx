/*
 * Draws one conversation as a row: avatar with unread badge, name, time and last message. Whatever
 * a session lacks is left out, both on screen and in the spoken label. A tap returns the whole
 * session to the parent, which decides what to open.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { ChatSession } from '#/im/chatRecords';
import { formatDate } from '#/services/dates';
import { Avatar } from '#/ui/agent/Avatar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { badgeText } from './MessageTab.model';

interface Props {
  /**
   * Since `onPress` receives the session, the parent can give the same function to each row.
   */
  session: ChatSession;
  onPress(session: ChatSession): void;
}

export const SessionRow = observer(function SessionRow({ session, onPress }: Props) {
  const { agentName, agentAvatar, unreadCount, lastMsg, lastTime } = session;
  const badge = badgeText(unreadCount);
  // Joins only the parts that exist: name A, 3 unread and the message ok give "A，3条未读，ok", while a
  // name alone stands without commas. The label speaks the full count, such as 120, where the
  // badge shows dots.
  const label = [agentName, badge && `${unreadCount}条未读`, lastMsg].filter(Boolean).join('，');
  // The badge is chosen with a ternary because `badge &&` would leave an empty string directly in
  // the View, and React Native wants text inside Text.
  return (
    <Tap label={label} feedback="shade" onPress={() => onPress(session)} style={styles.row}>
      <View>
        <Avatar agent={{ avatar: agentAvatar }} size={48} />
        {badge ? (
          <View style={styles.badge}>
            <Text style={styles.count}>{badge}</Text>
          </View>
        ) : null}
      </View>
      <View style={styles.words}>
        <View style={styles.firstLine}>
          <Text numberOfLines={1} style={styles.name}>
            {agentName}
          </Text>
          <Text style={styles.time}>{lastTime ? formatDate(lastTime) : ''}</Text>
        </View>
        {lastMsg ? (
          <Text numberOfLines={1} style={styles.preview}>
            {lastMsg}
          </Text>
        ) : null}
      </View>
    </Tap>
  );
});

/**
 * A long name shrinks and is cut off, while the time keeps its full width. The words stretch to
 * the height of the row, so their bottom border forms the dividing line and starts only after the
 * avatar.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, gap: 12, height: 72, paddingLeft: 15, backgroundColor: CColor.CommonWhite },
  badge: {
    ...CFlex.cc,
    position: 'absolute',
    top: -1,
    right: -2,
    width: 16,
    height: 16,
    borderRadius: 8,
    backgroundColor: CColor.CommonRed,
  },
  count: { fontSize: 10, lineHeight: 16, color: CColor.CommonWhite },
  words: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    gap: 5,
    paddingRight: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: CColor.CommonGray,
  },
  firstLine: { ...CFlex.row, ...CFlex.sb, gap: 10 },
  name: { flexShrink: 1, fontSize: 15, fontWeight: '500', color: CColor.CommonBlack },
  time: { flexShrink: 0, fontSize: 11, color: CColor.CommonDarkGray },
  preview: { fontSize: 12, color: CColor.CommonDarkGray },
});
