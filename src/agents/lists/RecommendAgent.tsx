/*
 * Shows a ready-made selection of agents as cards below a strip of four captions. The agents
 * arrive in the route's `agentData`, and the screen itself makes no request for them and has no
 * paging. `cardFor` is passed through unchanged to the contact buttons of each card.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { AgentRow } from '#/ui/agent/AgentRow';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Facts } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';

/**
 * Caption to image file. Entries are drawn in the order written here, since JavaScript keeps the
 * insertion order of such string keys; the file name is appended to `IMAGE_OTHER_URL`.
 */
const TIPS = {
  全程免费: 'recommend_icon_money.png',
  专业分析: 'recommend_icon_service.png',
  区域解读: 'recommend_icon_unscramble.png',
  户型分析: 'recommend_icon_analysis.png',
};

/**
 * `type` may arrive as a number or as text, so it is converted before comparing: 1 and '1' both
 * give the first title, and other values give the second.
 */
export default function RecommendAgentScreen({ type = 1, agentData, cardFor }: RouteParams['recommendAgent']) {
  // A score of 0, a missing one or one that is not a number counts as no score and shows '暂无评分',
  // while 4.8 shows '4.8分'.
  return (
    <RenderRoot>
      <PageHeader title={Number(type) === 1 ? '优选经纪人' : '优选找房专家'} noSplit />
      <View style={styles.tips}>
        {Object.entries(TIPS).map(([tip, file]) => (
          <View key={tip} style={styles.tip}>
            <Picture source={`${IMAGE_OTHER_URL}/${file}`} style={styles.icon} />
            <Facts text={tip} />
          </View>
        ))}
      </View>
      <ScrollView style={styles.list} contentContainerStyle={styles.cards}>
        {rowsOf(agentData).map((agent) => (
          <AgentRow
            key={agent.guid}
            agent={agent}
            name={agent.trueName || '--'}
            contact={<CallAndChat agent={agent} chatFirst cardFor={cardFor} />}
            style={styles.card}
          >
            <Facts text={agent.departmentName} />
            {Number(agent.score) ? <Facts text={`${agent.score}分`} style={styles.score} /> : <Facts text="暂无评分" />}
          </AgentRow>
        ))}
      </ScrollView>
    </RenderRoot>
  );
}

const styles = StyleSheet.create({
  tips: { ...CFlex.row, ...CFlex.sac, height: 44, paddingHorizontal: 6 },
  tip: { ...CFlex.row, ...CFlex.sc, gap: 4 },
  icon: { width: 20, height: 20 },
  list: { backgroundColor: CColor.CommonBackground },
  cards: { gap: 10, padding: 12, paddingBottom: 40 },
  card: { alignItems: 'center', borderRadius: 10 },
  score: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonOrgin },
});
