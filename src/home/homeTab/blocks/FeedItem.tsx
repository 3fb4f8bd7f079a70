import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { Article } from '#/core/records/article';
import { Constants } from '#/core/settings/Constants';
import { AgentItemVertical } from '#/ui/agent/listKit';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { HouseItemCard } from '#/ui/house/homeKit';
import { Picture } from '#/ui/Picture';
import { FeedCard, frames } from '#/ui/row/frames';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { FeedRow } from '../feed/feedPages';

/** With a `weight` of 0, in the mixed feed, a card names its kind. */
export function FeedItem({ row, agent, weight }: { row: FeedRow; agent?: Agent; weight: number }) {
  switch (row.type) {
    case 'article':
      return <ArticleCard article={row.article} />;
    case 'estate':
      return row.estate.guid ? <EstateItemCard estate={row.estate} weight={weight} /> : null;
    case 'agent':
      return <AgentItemVertical recommendAgent={row.agent} contentStyle={[frames.card, styles.agent]} />;
    case 'house': {
      const { house, tradeType } = row;
      if (!house.guid && !house.personHouse) return null;
      return (
        <HouseItemCard
          item={house}
          tradeType={tradeType}
          isAgentHouse={house.personHouse}
          agent={agent}
          weight={weight}
        />
      );
    }
  }
}

/** Blank cards while the first page is on its way. They keep the page tall, so it stays where the customer has it. */
export function FeedPlaceholder({ isLoading }: { isLoading: boolean }) {
  if (!isLoading) return null;
  return (
    <View role="progressbar" aria-label="加载中" style={styles.blanks}>
      {Array.from({ length: 6 }, (_, place) => (
        <View key={place} style={styles.half}>
          <View style={frames.card}>
            <View style={[frames.cardCover, styles.grey]} />
            <View style={styles.blankLines}>
              <View style={[styles.blankLine, styles.grey]} />
              <View style={[styles.blankLine, styles.grey, styles.half]} />
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

function ArticleCard({ article }: { article: Article }) {
  return (
    <FeedCard
      onPress={() => push('articleView', { guid: article.guid })}
      cover={<Picture source={article.cover} fallback={Constants.DEFAULT_HOUSE} style={styles.articleCover} />}
    >
      <Text numberOfLines={1} style={styles.articleTitle}>
        {article.title}
      </Text>
    </FeedCard>
  );
}

const styles = StyleSheet.create({
  agent: { backgroundColor: CColor.CommonPurple },
  articleCover: { height: 80 },
  articleTitle: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  blanks: { ...CFlex.row, ...CFlex.warp },
  half: { width: '50%' },
  grey: { backgroundColor: '#EDEDF2' },
  blankLines: { height: 90, padding: 12, gap: 12 },
  blankLine: { height: 13, borderRadius: 4 },
});
