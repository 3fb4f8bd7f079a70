/*
 * Lists the agents offered for an estate, in the order they arrive, with score and contact
 * buttons. LoadedRows takes the loader's record and calls back with rows, so this block does not
 * handle loading itself.
 */
import { StyleSheet, View } from 'react-native';
import type { Loaded } from '#/core/loader';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { Avatar } from '#/ui/agent/Avatar';
import { agentRow, ContactButtons } from '#/ui/detail/agents/agentRow';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { CColor } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Takes the whole loader record rather than an array, because an empty answer has its own text
 * here and must differ from a load still under way.
 */
export function BestAgents({ agents }: { agents: Loaded<Agent[]> }) {
  return (
    <Block style={styles.card}>
      <BlockTitle title="小区优质经纪人" style={styles.title} />
      <LoadedRows record={agents} none={<EmptyText text="该小区暂无优质经纪人" />}>
        {(rows) => rows.map((agent, index) => <AgentRow key={agent.guid} agent={agent} place={index + 1} />)}
      </LoadedRows>
    </Block>
  );
}

/**
 * The place counts from 1: the row at index 0 is tagged TOP1. A missing name leaves the line
 * blank, but the tap area still gets a general label.
 */
function AgentRow({ agent, place }: { agent: Agent; place: number }) {
  return (
    <TapArea
      label={agent.trueName || '经纪人'}
      feedback="dim"
      onPress={() => push('agentDetail', { guid: agent.guid })}
      style={agentRow.row}
    >
      <Avatar agent={agent} size={50} tag={`TOP${place}`} />
      <View style={agentRow.lines}>
        <Text numberOfLines={1} style={agentRow.name}>
          {agent.trueName}
        </Text>
        <Text style={styles.rating}>
          用户评价<Text style={styles.score}>{agent.score ?? '--'}</Text>分
        </Text>
      </View>
      <ContactButtons agent={agent} cardFor={null} />
    </TapArea>
  );
}

/**
 * The card's gap of 14 does the spacing, so the title's own margin is cleared; otherwise the two
 * would add up.
 */
const styles = StyleSheet.create({
  card: { gap: 14 },
  title: { marginBottom: 0 },
  rating: { fontSize: 12, color: CColor.CommonDarkGray },
  score: { fontWeight: 'bold', color: CColor.CommonOrgin },
});
