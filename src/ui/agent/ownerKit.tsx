/*
 * Offers three ways to an agent on a page about a home: a bar with chat and phone, a floating
 * picture, and a picker listing several agents. The bar acts by itself through navigation and the
 * phone service, whereas the floating picture and the picker report to their parent through
 * callbacks. In the picker each action first asks the parent to close the modal and then goes on.
 * Its second line of text per agent comes from offerLine.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { ISIOS, useWindow } from '#/platform/device';
import { callMerchant, pushCallInfo } from '#/services/phone';
import { NO_DATA } from '../row/wording';
import { CancelRow } from '../sheet/CancelRow';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { Avatar } from './Avatar';
import { agentName } from './agentName';

/** A bar with the recommended agent and the two ways to reach them. */
export function RecommedAgent({ agent }: { agent: Agent }) {
  // The call is started first and then reported with the agent's guid; neither result is waited
  // for.
  function call() {
    callMerchant(agent);
    pushCallInfo(agent.guid);
  }

  // The picture and name form one tap area to the agent page. `chat` comes after `barButton` in
  // the style array and changes just its ground.
  return (
    <View style={styles.bar}>
      <Tap onPress={() => push('agentDetail', { guid: agent.guid })} style={styles.barAgent}>
        <Avatar agent={agent} size={42} tag="推荐经纪人1" />
        <Text numberOfLines={1} style={styles.name}>
          {agentName(agent)}
        </Text>
      </Tap>
      <Tap onPress={() => push('msgChat', { agentGuid: agent.guid })} style={[styles.barButton, styles.chat]}>
        <Text style={styles.barButtonText}>在线问</Text>
      </Tap>
      <Tap onPress={call} style={styles.barButton}>
        <Text style={styles.barButtonText}>打电话</Text>
      </Tap>
    </View>
  );
}

/** The house's agent, floating at the right edge of a page. */
export function FlatAgent({ agent, onClick }: { agent: Agent | null | undefined; onClick: () => void }) {
  const { bottom } = useSafeAreaInsets();
  // On iOS the bottom inset is added to the 100: an inset of 34 puts the picture 134 above the
  // edge, elsewhere it stays at 100. The halo comes before the avatar and so lies beneath it; at
  // 54 wide and shifted by -2 it shows as a ring of 2 around the 50 wide picture.
  return (
    <Tap onPress={onClick} style={[styles.floating, { bottom: 100 + (ISIOS ? bottom : 0) }]}>
      <View style={styles.halo} />
      <Avatar agent={agent} size={50} tag="联系我" tagColor={CColor.CommonPurple} />
    </Tap>
  );
}

/** An agent to pick. `type` 1: the agent invited the owner into the joint sale, on `date`; else the owner asked. */
export interface OfferedAgent extends Agent {
  /**
   * Takes precedence over `type` and `date`: the company name then fills the second line.
   */
  showCompany?: boolean;
  type?: number;
  date?: string;
}

interface AgentActionSheetProps {
  title: string;
  data: readonly OfferedAgent[];
  /**
   * Runs after `closeModal` has been called, with the agent object from `data` itself.
   */
  callback: (agent: OfferedAgent) => void;
  closeModal: () => void;
}

/** The agent picker, for the inside of a bottom modal. */
export function AgentActionSheet({ title, data, callback, closeModal }: AgentActionSheetProps) {
  // A ceiling for the scrolling part, so a short list stays lower. The 120 leaves room for the
  // cancel row and a strip above: a window 800 high gives 680.
  const maxHeight = useWindow().HEIGHT - 120;
  // Returns a handler and runs nothing while rendering. The handler calls closeModal before
  // `next`, so the closing is already requested when a page is pushed or the parent's callback
  // does its work.
  const closeAnd = (next: () => void) => () => {
    closeModal();
    next();
  };
  // Each agent has two tap areas: the picture opens the agent's page, the texts choose the agent.
  // Rows are keyed by position, so an agent may be listed twice.
  return (
    <View style={styles.picker}>
      <ScrollView style={{ maxHeight }}>
        <Text style={styles.pickerTitle}>{title}</Text>
        {data.map((agent, index) => (
          <View key={index} style={styles.offer}>
            <Tap
              label={`${agentName(agent)}的店铺`}
              onPress={closeAnd(() => push('agentDetail', { guid: agent.guid }))}
            >
              <Avatar agent={agent} size={46} tag="星光经纪人" />
            </Tap>
            <Tap onPress={closeAnd(() => callback(agent))} style={styles.offerTexts}>
              <Text numberOfLines={1} style={styles.small}>
                <Text style={styles.name}>{agentName(agent, '--')}</Text>
                {agent.departmentName ? `\u2002${agent.departmentName}` : ''}
              </Text>
              <Text style={styles.small}>{offerLine(agent)}</Text>
            </Tap>
          </View>
        ))}
      </ScrollView>
      <CancelRow onPress={closeModal} />
    </View>
  );
}

/**
 * With `showCompany` and no company name the result is undefined, which leaves the line empty.
 */
function offerLine({ showCompany, companyName, type, date }: OfferedAgent): string | undefined {
  if (showCompany) return companyName;
  // The comparison is strict, so 1 as a number gives the invitation wording, and anything else, a
  // missing type included, gives the owner's. Type 1 without a date reads '联卖协议邀请时间:' followed by
  // NO_DATA.
  return `${type === 1 ? '联卖协议邀请时间:' : '业主委托联卖发起时间:'}${date || NO_DATA}`;
}

const styles = StyleSheet.create({
  name: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  small: { fontSize: 12, color: CColor.CommonDarkGray },
  bar: {
    ...CFlex.row,
    ...CFlex.sc,
    paddingHorizontal: 15,
    paddingVertical: 8,
    gap: 8,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
    backgroundColor: CColor.CommonWhite,
  },
  barAgent: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 6 },
  barButton: { ...CFlex.cc, width: 88, height: 44, borderRadius: 8, backgroundColor: CColor.CommonPurple },
  chat: { backgroundColor: CColor.CommonOrgin },
  barButtonText: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
  floating: { position: 'absolute', right: 14, zIndex: 9 },
  halo: {
    position: 'absolute',
    top: -2,
    left: -2,
    width: 54,
    height: 54,
    borderRadius: 27,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 2px 10px rgba(0,0,0,0.18)',
  },
  picker: { flexShrink: 1, backgroundColor: CColor.CommonWhite },
  pickerTitle: { padding: 15, fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  offer: {
    ...CFlex.row,
    ...CFlex.sc,
    marginHorizontal: 15,
    gap: 10,
    borderTopWidth: 1,
    borderTopColor: CColor.CommonBackground,
  },
  offerTexts: { flex: 1, minHeight: 76, justifyContent: 'center', gap: 4 },
});
