/*
 * Draws an agent in three shapes: a list row with score and contact icons, a wide white card, and
 * a narrow block for a feed column. The two cards are put together from the same private parts,
 * Who, Figures and ShopButton, and differ in arrangement, sizes and colours, which they hand down
 * as props. The row and the shop button lead to the same agent page by the agent's guid. Nothing
 * here keeps state.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { CardFor } from '#/core/records/chat';
import { CColor, CFlex } from '../style';
import { Tap, TapArea } from '../Tap';
import { Text } from '../Text';
import { Avatar } from './Avatar';
import { agentName } from './agentName';
import { CallAndChat } from './CallAndChat';

/** An agent with score, phone and chat. */
export function AgentItem({ agent, cardFor }: { agent: Agent | null | undefined; cardFor: CardFor | null }) {
  // The page behind the row is opened by guid, so an agent without one gets no row at all.
  if (!agent?.guid) return null;
  // The row reads trueName alone, while the cards go through agentName and prefer `name`; an agent
  // with both can appear under different names.
  const name = agent.trueName || '--';
  // The score may be text or a number, so it is converted before rounding: 5 and '5' both show as
  // '5.0 分', while a missing score shows '--'.
  return (
    <TapArea label={name} onPress={() => push('agentDetail', { guid: agent.guid })} style={styles.row}>
      <Avatar agent={agent} size={50} tag="优选经纪人" />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.small}>
          <Text style={styles.rowName}>{name}</Text>
          {agent.departmentName ? `\u2002${agent.departmentName}` : ''}
        </Text>
        <Text style={styles.small}>
          {'综合评分:  '}
          <Text style={styles.score}>{agent.score ? `${Number(agent.score).toFixed(1)} 分` : '--'}</Text>
        </Text>
      </View>
      <CallAndChat agent={agent} cardFor={cardFor} iconStyle={styles.contact} />
    </TapArea>
  );
}

/** The recommended agent as a white card across a list. */
export function AgentItemHorizontal(props: { recommendAgent: Agent; style?: StyleProp<ViewStyle> }) {
  const { recommendAgent: agent, style } = props;
  // Name and figures share one line here. Who has flex 1 and takes the width that Figures leaves.
  return (
    <View style={[styles.card, style]}>
      <View style={styles.beside}>
        <Who agent={agent} avatarSize={60} nameSize={18} color={CColor.CommonBlack} />
        <Figures agent={agent} color={CColor.CommonBlack} style={styles.figuresBeside} />
      </View>
      <ShopButton agent={agent} height={35} ground={CColor.CommonPurple} color={CColor.CommonWhite} />
    </View>
  );
}

/** The recommended agent in white, for one column of a feed; `contentStyle` gives shape and ground. */
export function AgentItemVertical(props: { recommendAgent: Agent; contentStyle?: StyleProp<ViewStyle> }) {
  const { recommendAgent: agent, contentStyle } = props;
  // Who stands in a row of its own because its flex 1 is meant for the width; directly in this
  // column it would act on the height. Figures then get a full line beneath.
  return (
    <View style={[styles.block, contentStyle]}>
      <View style={CFlex.row}>
        <Who agent={agent} avatarSize={50} nameSize={16} color={CColor.CommonWhite} />
      </View>
      <Figures agent={agent} color={CColor.CommonWhite} style={CFlex.sac} />
      <ShopButton agent={agent} height={28} ground={CColor.CommonWhite} color={CColor.CommonPurple} />
    </View>
  );
}

/**
 * The text colour comes from the card, since the same part stands on a white ground and on a
 * coloured one. The company uses that colour too, made paler by the opacity in `caption`. An agent
 * without a name leaves the name line empty.
 */
function Who(props: { agent: Agent; avatarSize: number; nameSize: number; color: string }) {
  const { agent, avatarSize, nameSize, color } = props;
  return (
    <View style={styles.who}>
      <Avatar agent={agent} size={avatarSize} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.bold, { fontSize: nameSize, color }]}>
          {agentName(agent)}
        </Text>
        <Text numberOfLines={1} style={[styles.caption, { color }]}>
          {agent.companyName}
        </Text>
      </View>
    </View>
  );
}

function Figures({ agent, color, style }: { agent: Agent; color: string; style: ViewStyle }) {
  // Zero is shown like a missing count: 12 gives '12', while 0 and undefined give '--'.
  const figure = (count: number | undefined, caption: string) => (
    <View style={styles.figure}>
      <Text style={[styles.count, { color }]}>{count || '--'}</Text>
      <Text style={[styles.caption, { color }]}>{caption}</Text>
    </View>
  );
  return (
    <View style={[CFlex.row, style]}>
      {figure(agent.servingCustomer, '服务客户')}
      {figure(agent.dealCount, '成交数量')}
    </View>
  );
}

/**
 * The two cards swap `ground` and `color`, so the button stands out on either. The hitSlop of 8
 * above and below makes the 28 high button 44 high to the touch, and the 35 high one 51.
 */
function ShopButton({ agent, height, ground, color }: { agent: Agent; height: number; ground: string; color: string }) {
  return (
    <Tap
      hitSlop={8}
      onPress={() => push('agentDetail', { guid: agent.guid })}
      style={[styles.shop, { height, backgroundColor: ground }]}
    >
      <Text style={[styles.shopText, { color }]}>查看经纪人店铺</Text>
    </Tap>
  );
}

/**
 * `contact` replaces the default icon style of CallAndChat as a whole, so it has to set width,
 * height and margin itself. `texts` serves both AgentItem and Who; its flex 1 keeps long names
 * from pushing out what follows.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, paddingHorizontal: 15, paddingVertical: 12, backgroundColor: CColor.CommonWhite },
  texts: { flex: 1, marginLeft: 10, gap: 3 },
  rowName: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  small: { fontSize: 12, color: CColor.CommonDarkGray },
  score: { fontWeight: 'bold', color: CColor.CommonOrgin },
  contact: { width: 36, height: 36, marginLeft: 16 },
  card: {
    marginHorizontal: 12,
    marginBottom: 10,
    padding: 14,
    gap: 14,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  block: { padding: 12, gap: 12 },
  beside: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  who: { ...CFlex.row, ...CFlex.sc, flex: 1 },
  bold: { fontWeight: 'bold' },
  caption: { fontSize: 11, opacity: 0.75 },
  figuresBeside: { gap: 16 },
  figure: { alignItems: 'center', gap: 2 },
  count: { fontSize: 18, fontWeight: 'bold' },
  shop: { ...CFlex.cc, borderRadius: 6 },
  shopText: { fontSize: 13, fontWeight: 'bold' },
});
