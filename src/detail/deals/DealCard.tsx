/*
 * Shows one past deal in two parts: the house with its contract month and price, and below it the
 * agent, with a tap that asks for the deal price. The card holds no state; it draws from `deal`
 * and picks a phrase for the agent at random.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EstateDealRecord } from '#/core/records/house';
import { formatServerTime } from '#/services/dates';
import { Avatar } from '#/ui/agent/Avatar';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { NO_DATA, withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { askDealPrice, dealtHouseName } from './dealPrice';

const AGENT_PHRASES = [
  '价格和其他房对比情况我很了解',
  '我对此房很熟悉，给您解答下',
  '想了解成交价格?我给您介绍下',
  '小区成交走势可以咨询我',
  '成交过程的细节可以给您介绍下',
];

/** One deal. The agent who closed it tells more on request, also a price that the record lacks. */
export const DealCard = memo(function DealCard({ deal }: { deal: EstateDealRecord }) {
  const { agentSimpleInfoVo: agent, orientation, currentFloor, buildingArea } = deal;
  // Drawn anew at each render; `memo` keeps the phrase steady as long as the parent passes the
  // same `deal` object. `Math.random` stays below 1, which keeps the index within 0 to 4: 0.5
  // gives 2.5 and so the third phrase.
  const phrase = AGENT_PHRASES[Math.floor(Math.random() * AGENT_PHRASES.length)];
  // A price of 0 is treated like a missing one and shows `NO_DATA`. The agent strip can be tapped
  // whether or not there is a price.
  return (
    <View style={styles.card}>
      <View style={styles.house}>
        <Cover source={deal.coverImage} style={styles.cover} />
        <View style={styles.lines}>
          <Title text={dealtHouseName(deal)} />
          <Facts text={withUnit(orientation, '/') + withUnit(currentFloor, '/') + withUnit(buildingArea, ' m²')} />
          <Facts text={`签约日期：${formatServerTime(deal.contractDate, 'yyyy.MM')}`} />
          {deal.dealPrice ? <Price amount={deal.dealPrice} unit="万" /> : <Text style={styles.price}>{NO_DATA}</Text>}
        </View>
      </View>
      <Tap feedback="shade" onPress={() => askDealPrice(deal, 'dealHistory')} style={styles.agent}>
        <Avatar agent={agent} size={30} />
        <View style={styles.lines}>
          <Facts text={withUnit(agent?.trueName, '：房源成交经纪人')} style={CStyle.weightFont} />
          <Facts text={phrase} style={styles.phrase} />
        </View>
        <View style={styles.badge}>
          <Text style={styles.badgeText}>咨询成交价</Text>
        </View>
      </Tap>
    </View>
  );
});

/**
 * `overflow` clips what a pressed agent strip paints at the rounded corners of the card. The
 * badge's radius of 13 is half its height of 26, which rounds its ends fully.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 15,
    marginTop: 12,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: CColor.CommonGray,
  },
  house: { ...CFlex.row, ...CStyle.border_bottom, gap: 12, padding: 12 },
  cover: { width: 100, height: 90 },
  lines: { flex: 1, justifyContent: 'space-between' },
  price: { fontSize: 14, color: CColor.CommonDarkGray },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 8, paddingHorizontal: 12, paddingVertical: 10 },
  phrase: { fontSize: 11, color: CColor.CommonDarkGray },
  badge: { ...CFlex.cc, height: 26, paddingHorizontal: 10, borderRadius: 13, backgroundColor: CColor.CommonPurple },
  badgeText: { fontSize: 12, fontWeight: '500', color: CColor.CommonWhite },
});
