/*
 * Draws the foot bar out of the page's props: the agent's block, a phone and a chat button, the
 * tip and the safe area. The model belongs to the screen visit and keeps only whether the tip
 * shows and whether a chat was just started. The page's props travel with each tap instead, so a
 * call or a chat concerns the agent and house of the latest render.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { useModel } from '#/core/screen';
import { AgentTip } from '#/ui/agent/AgentTip';
import { Avatar } from '#/ui/agent/Avatar';
import { agentName } from '#/ui/agent/agentName';
import { FootButton } from '#/ui/Button';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { DetailAgentBarModel, type DetailAgentBarProps } from './DetailAgentBar.model';

/** The foot of a detail page: its agent, the phone and the chat. It stands below the page's scroll view. */
export const DetailAgentBar = observer(function DetailAgentBar(page: DetailAgentBarProps) {
  const bar = useModel((visit) => new DetailAgentBarModel(visit));
  const { agent } = page;
  // Both buttons stand even without an agent, and the model settles what a tap then does. The tip
  // needs an agent as well as the flag, so a flag set early shows nothing until there is an agent
  // to point at.
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        {agent && <AgentBlock agent={agent} onPress={() => bar.openAgent(agent)} />}
        <FootButton text="电话联系" ground={CColor.CommonGreen} onPress={() => bar.doCall(page)} />
        <FootButton text="在线咨询" ground={CColor.CommonPurple} onPress={() => bar.doChat(page)} />
      </View>
      {agent && bar.isShowTip && <AgentTip />}
      <SafeBottom />
    </View>
  );
});

function AgentBlock({ agent, onPress }: { agent: Agent; onPress: () => void }) {
  // The type check keeps `slice` from being called on a missing name. Four characters are kept at
  // most: '幸福家地产' becomes '幸福家地'. An empty result draws no label.
  const company = typeof agent.companyName === 'string' ? agent.companyName.slice(0, 4) : '';
  return (
    <Tap onPress={onPress} style={styles.agent}>
      <Avatar agent={agent} size={42} tag="推荐经纪人" />
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.name}>
          {agentName(agent)}
        </Text>
        {company ? <Text style={styles.company}>{company}</Text> : null}
      </View>
    </Tap>
  );
}

/**
 * `flex-start` keeps the company's background as wide as its text. The name then needs `maxWidth`,
 * or a long one would not be cut at the column's edge.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: CColor.CommonWhite, boxShadow: '0 -2px 8px rgba(0,0,0,0.06)' },
  row: { ...CFlex.row, alignItems: 'center', gap: 8, height: 70, paddingHorizontal: 12 },
  agent: { ...CFlex.row, alignItems: 'center', gap: 4, width: 126 },
  names: { flex: 1, alignItems: 'flex-start', gap: 3 },
  name: { maxWidth: '100%', fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  company: {
    paddingHorizontal: 4,
    borderRadius: 2,
    fontSize: 10,
    lineHeight: 16,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.CommonBackground,
  },
});
