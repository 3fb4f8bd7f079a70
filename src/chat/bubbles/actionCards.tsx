/*
 * Picks and draws the card for a message whose extension asks for something. ActionCard gets that
 * extension already read as obj, tests it for a phone and then for its action, and hands the same
 * props on to most of its cards. Taps go out through callMerchant, answerCallRequest, openAction
 * or push. Of these, answerCallRequest and openAction read msg.extension again rather than take
 * obj, so msg and obj must belong together.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ChatMessage } from '#/im/chatRecords';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CardLink, CardTitle, cardStyle } from '../cards/cardParts';
import { HouseReservation, TakeLookFeedback } from '../cards/kinds/serviceCards';
import { useChatSizes } from '../chatStyle';
import { useBubbleHost } from './bubbleHost';
import { answerCallRequest, openAction } from './bubbleTaps';
import type { ChatActionExtension } from './contents';

interface Props {
  msg: ChatMessage;
  obj: ChatActionExtension;
  rightView: boolean;
}

/** An action message, by what its extension holds. */
export function ActionCard(props: Props) {
  // A phone wins over the action: an extension with both a phone and the action 'voice' draws the
  // dialling card and does not reach the switch. An empty phone is falsy and goes on to it.
  if (props.obj.phone) return <TelPhoneActionView {...props} />;
  switch (props.obj.action) {
    case 'voice':
      return props.rightView ? <RightVoiceRemind {...props} /> : <VoiceRemind {...props} />;
    case 'authCall':
      return <CallRequest {...props} />;
    case 'houseReservation':
      return <HouseReservation msg={props.msg} />;
    case 'takeLookFeedback':
      return <TakeLookFeedback msg={props.msg} />;
    // An extension without an action ends here too, and ActionView then leaves out its link.
    default:
      return <ActionView {...props} />;
  }
}

function TelPhoneActionView({ msg, obj }: Props) {
  const { text } = useChatSizes();
  return (
    <View style={styles.card}>
      <Text style={[text, styles.body]}>{msg.data}</Text>
      <CardLink text="[立即拨打]" onPress={() => callMerchant(obj, 'phone')} />
    </View>
  );
}

/**
 * Wraps the drawing of the customer's own reminder in a Tap, so a change to RightVoiceRemind shows
 * on both sides. Without isClick the Tap is disabled and the reminder is only text to read.
 */
function VoiceRemind(props: Props) {
  return (
    <Tap disabled={!props.obj.isClick} onPress={() => callMerchant(props.obj)} style={styles.fits}>
      <RightVoiceRemind {...props} />
    </Tap>
  );
}

/** The customer's own reminder names their own number, so it does not dial. */
function RightVoiceRemind({ msg }: Props) {
  const { text } = useChatSizes();
  return (
    <View style={[styles.fits, styles.reminder]}>
      <Icon filled name="phone" color={CColor.CommonPurple} />
      <Text style={[text, styles.shrinks]}>{msg.data}</Text>
    </View>
  );
}

/** An agent asks whether they may phone. */
function CallRequest({ msg, obj }: Props) {
  // The card keeps no state of its own: authorization in the extension decides between the buttons
  // and the answer. keepAnswer sets it to true for a no as well as a yes, and only authMsg tells
  // them apart, so a refusal also takes the buttons away. When the call to the server fails,
  // nothing is written and the buttons stay.
  const { visit } = useBubbleHost();
  return (
    <View style={[styles.card, styles.body, styles.request]}>
      <CardTitle text={obj.headerText} />
      <Text style={cardStyle.sentence}>{obj.agentMsgData}</Text>
      {obj.authorization ? (
        <Text style={styles.answered}>{obj.authMsg}</Text>
      ) : (
        <View style={styles.answers}>
          <Tap
            hitSlop={4}
            onPress={() => answerCallRequest(visit, msg, { allowed: true })}
            style={[styles.answer, styles.yes]}
          >
            <Text style={[styles.answerText, styles.yesText]}>非常乐意</Text>
          </Tap>
          <Tap hitSlop={4} onPress={() => answerCallRequest(visit, msg, { allowed: false })} style={styles.answer}>
            <Text style={styles.answerText}>残忍拒绝</Text>
          </Tap>
        </View>
      )}
    </View>
  );
}

/**
 * The heading is headerAction if that has text, and otherwise the company's firstName followed by
 * 提醒. With no firstName it reads 提醒 alone.
 */
const ActionView = observer(function ActionView({ msg, obj, rightView }: Props) {
  const { text } = useChatSizes();
  const { agentGuid } = useBubbleHost();
  // The guid comes from the card's extension, while the host's agentGuid goes along with
  // openAction. Without a guid, or on the customer's own side, the avatar is still drawn but its
  // tap does nothing.
  const openAgent = () => obj.agentGuid && !rightView && push('agentDetail', { guid: obj.agentGuid });
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={[text, styles.header]}>{obj.headerAction || `${nimStore.companyConfig.firstName ?? ''}提醒`}</Text>
        {!!obj.agentAvater && (
          <Tap label="查看经纪人" hitSlop={9} onPress={openAgent}>
            <Avatar agent={{ avatar: obj.agentAvater }} size={26} />
          </Tap>
        )}
      </View>
      <View style={cardStyle.line} />
      <Text style={[text, styles.body]}>{msg.data}</Text>
      {!!obj.action && <CardLink text="[立即查看]" onPress={() => openAction(msg, agentGuid)} />}
    </View>
  );
});

/**
 * The answered text has the line height 36 and top margin 6 of the button row, so a one-line
 * answer takes the place of the buttons without changing the card's height. In the arrays above,
 * yes must follow answer and yesText must follow answerText, because later styles win.
 */
const styles = StyleSheet.create({
  card: { width: 240, maxWidth: '100%', paddingHorizontal: 12 },
  head: { ...CFlex.row, ...CFlex.sb, minHeight: 44, gap: 8 },
  header: { flex: 1, fontWeight: 'bold' },
  body: { paddingVertical: 12 },
  shrinks: { flexShrink: 1 },
  fits: { maxWidth: '100%' },
  reminder: { ...CFlex.row, ...CFlex.sc, minHeight: 40, padding: 10, gap: 6 },
  request: { gap: 6 },
  answers: { ...CFlex.row, marginTop: 6, gap: 10 },
  answer: { ...CFlex.cc, flex: 1, height: 36, borderRadius: 18, borderWidth: 1, borderColor: CColor.CommonPurple },
  answerText: { fontSize: 14, color: CColor.CommonPurple },
  yes: { backgroundColor: CColor.CommonPurple },
  yesText: { color: CColor.CommonWhite },
  answered: { marginTop: 6, fontSize: 14, lineHeight: 36, textAlign: 'center', color: CColor.CommonDarkGray },
});
