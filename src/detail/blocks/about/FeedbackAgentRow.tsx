/*
 * Draws one row for the agent of a viewing feedback: picture, name, company, viewing figures,
 * score and contact buttons. The layout comes from the shared agentRow styles, adjusted by the
 * local ones. The feedback may lack its agent, so the fields are read with optional chaining.
 */
import { StyleSheet, View } from 'react-native';
import type { CardFor } from '#/core/records/chat';
import type { ViewingFeedback } from '#/core/records/house';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { Avatar } from '#/ui/agent/Avatar';
import { agentRow, ContactButtons, IdentityCard, scoreText } from '#/ui/detail/agents/agentRow';
import { Chip } from '#/ui/row/tags';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The agent who led a viewing. */
export function FeedbackAgentRow({ item: { agentVO: agent }, cardFor }: { item: ViewingFeedback; cardFor: CardFor }) {
  // An empty company name leaves out the chip; the double negation below keeps the empty string
  // itself from landing in a View, where React Native accepts no bare text.
  const company = getCompanyNameByAgent(agent);
  return (
    <View style={[agentRow.row, styles.row]}>
      <Avatar agent={agent} size={50} />
      <View style={[agentRow.lines, styles.lines]}>
        <View style={agentRow.head}>
          <Text numberOfLines={1} style={[agentRow.name, styles.name]}>
            {agent?.trueName || agent?.name}
          </Text>
          {!!company && <Chip text={company} style={styles.company} />}
          <IdentityCard />
        </View>
        <Text style={agentRow.figures}>
          {`带看本房${agent?.countTakeLook || '--'}次 ${agent?.takeLookTime || '--'}带看过`}
        </Text>
        <Text style={agentRow.figures}>
          {'综合评分:  '}
          <Text style={styles.score}>{scoreText(agent)}</Text>
        </Text>
      </View>
      <ContactButtons agent={agent} cardFor={cardFor} />
    </View>
  );
}

/**
 * These stand after the agentRow styles in their arrays, so they win where both set the same
 * property.
 */
const styles = StyleSheet.create({
  row: { marginBottom: 12 },
  lines: { gap: 2 },
  name: { fontSize: 16 },
  company: { marginRight: 0, marginBottom: 0 },
  score: { fontWeight: 'bold', color: CColor.CommonOrgin },
});
