/*
 * Picks the card for one row of the home feed by the row's type, and draws nothing for an estate
 * or house that lacks what identifies it. Articles have their own small card here; the other kinds
 * use shared ones.
 */
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { Article } from '#/core/records/article';
import { Constants } from '#/core/settings/Constants';
import { Artwork } from '#/ui/Artwork';
import { AgentItemVertical } from '#/ui/agent/listKit';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { HouseItemCard } from '#/ui/house/homeKit';
import { FeedCard, frames } from '#/ui/row/frames';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { FeedRow } from '../feed/feedPages';

/** With a `weight` of 0, in the mixed feed, a card names its kind. */
export function FeedItem({ row, weight }: { row: FeedRow; weight: number }) {
  // There is no default, so a kind added to FeedRow needs its own case, or the function ends
  // without returning a card.
  switch (row.type) {
    case 'article':
      return <ArticleCard article={row.article} />;
    case 'estate':
      return row.estate.guid ? <EstateItemCard estate={row.estate} weight={weight} /> : null;
    case 'agent':
      return <AgentItemVertical recommendAgent={row.agent} contentStyle={[frames.card, styles.agent]} />;
    case 'house': {
      const { house, tradeType } = row;
      // Either mark is enough: a house without a guid still gets its card when personHouse is set.
      if (!house.guid && !house.personHouse) return null;
      return <HouseItemCard item={house} tradeType={tradeType} isAgentHouse={house.personHouse} weight={weight} />;
    }
  }
}

function ArticleCard({ article }: { article: Article }) {
  return (
    <FeedCard
      onPress={() => push('articleView', { guid: article.guid })}
      cover={<Artwork source={article.cover} fallback={Constants.DEFAULT_HOUSE} height={80} />}
    >
      <Text numberOfLines={1} style={styles.articleTitle}>
        {article.title}
      </Text>
    </FeedCard>
  );
}

const styles = StyleSheet.create({
  agent: { backgroundColor: CColor.CommonPurple },
  articleTitle: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
});
