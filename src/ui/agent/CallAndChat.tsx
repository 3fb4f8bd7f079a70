/*
 * Puts a phone icon and a chat icon side by side for one agent. Whether the phone shows and what
 * it does can be set by the caller, with defaults taken from the agent; the chat is handed to
 * afterLogin as a callback that calls consult.
 */
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import type { CardFor } from '#/core/records/chat';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { consult } from '#/im/consult';
import { showInfo } from '#/platform/dialogs';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant } from '#/services/phone';
import { Picture } from '../Picture';
import { CFlex } from '../style';
import { Tap, type TapProps } from '../Tap';

interface CallAndChatProps {
  agent?: Agent | null;
  /** Size and spacing of both icons. */
  iconStyle?: TapProps['style'];
  /** The end of both pictures' file names. */
  iconEdition?: '' | '_v1';
  chatFirst?: boolean;
  /**
   * A given value wins over the default, even false; left out, one filled number, fixTel or
   * mobile, is enough.
   */
  canCall?: boolean;
  onCall?: () => unknown;
  /** Goes along to the chat; `null` on a page about no home. */
  cardFor: CardFor | null;
}

export function CallAndChat({
  agent,
  iconStyle = styles.icon,
  iconEdition = '_v1',
  chatFirst,
  canCall = Boolean(agent?.fixTel || agent?.mobile),
  onCall = () => callMerchant(agent),
  cardFor,
}: CallAndChatProps) {
  function chat() {
    // The chat icon shows without an agent too, so the tap has to stop here, before afterLogin is
    // reached.
    if (!agent) return void showInfo('经纪人不存在！');
    // The copy handed to consult carries agentGuid as its guid where there is one: agentGuid 'a1'
    // with guid 'r9' goes out as guid 'a1', and the agent itself stays unchanged.
    const guid = agent.agentGuid || agent.guid;
    afterLogin(() => consult({ ...agent, guid }, { card: cardFor?.(agent) }));
  }

  return (
    <View style={[styles.row, chatFirst && styles.reversed]}>
      {canCall && (
        <Tap label="打电话" hitSlop={7} onPress={onCall} style={iconStyle}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_phone${iconEdition}.png`} style={StyleSheet.absoluteFill} />
        </Tap>
      )}
      <Tap label="在线问" hitSlop={7} onPress={chat} style={iconStyle}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_news${iconEdition}.png`} style={StyleSheet.absoluteFill} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc },
  reversed: { flexDirection: 'row-reverse' },
  icon: { width: 30, height: 30, marginLeft: 18 },
});
