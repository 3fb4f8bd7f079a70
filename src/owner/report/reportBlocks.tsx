/*
 * Draws three blocks of an owner's house report: the VIP offer, the week's upkeep with viewing
 * feedback, and houses on sale in the same estate. The exported components take the same `page`
 * model and are observers, so each redraws when the parts of the model it reads change. The
 * records under `page.details` load on their own, which is why one block can be filled while
 * another still waits. Taps go back to the model's open methods, except in the agent row, which
 * opens the agent's page itself.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import { Avatar } from '#/ui/agent/Avatar';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { FeedbackItem } from '#/ui/detail/agents/FeedbackItem';
import { Picture } from '#/ui/Picture';
import { RightIcon } from '#/ui/page/RightIcon';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { itemsOfLevel, LEVEL } from '../jointSale/activity';
import { EmptyBox } from '../parts/EmptyBox';
import { Heading } from '../parts/Heading';
import type { DynamicHouseModel } from './DynamicHouse.model';
import { DotLine } from './Legend';
import { NeighbourRow } from './NeighbourRow';

type Props = { page: DynamicHouseModel };

/**
 * Stands in when an agent has left `agentManifes` empty, so the advice section does not end in a
 * blank line.
 */
const USUAL_MOTTO = '真正把客户事情当成自己的事情办，希望通过我的服务，帮你找到满意的家。';

/**
 * Membership changes the wording of the two headings and nothing else: members and others get the
 * same tiles and the same strip of benefits. Both lists come from one activity object, split by
 * level, with `LEVEL.services` for the tiles and `LEVEL.introduction` for the strip. The index
 * serves as key because no id is read from the items.
 */
export const VipOffer = observer(function VipOffer({ page }: Props) {
  // Undefined as long as the activity has no value, and passed on like that, so the headings
  // already stand while the lists wait.
  const blocks = page.details.activity.value?.goodRoomActivityObj;
  // Built once and placed in both headings, so the two links lead to the same page.
  const link = <Link text="了解VIP详情" onPress={page.openVip} />;
  return (
    <>
      <Heading text={page.isMember ? '正在享受vu好房服务' : 'vu好房VIP尊享服务'}>{link}</Heading>
      <View style={styles.tiles}>
        {itemsOfLevel(blocks, LEVEL.services).map(({ title, content }, index) => (
          <Tap key={index} onPress={page.openActivity} style={styles.tile}>
            <Title text={title} style={styles.tileTitle} />
            <Facts text={content} lines={2} />
          </Tap>
        ))}
      </View>
      <Heading text={page.isMember ? '您享受的服务' : '卖房快捷更省心'}>{link}</Heading>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.benefits}>
        {itemsOfLevel(blocks, LEVEL.introduction).map(({ image, title }, index) => (
          <View key={index} style={styles.benefit}>
            <Picture source={image} style={styles.benefitIcon} />
            <Facts text={title} />
          </View>
        ))}
      </ScrollView>
    </>
  );
});

/**
 * Upkeep and advice come from `page.house`, the feedback from a record of its own, so the first
 * two do not wait for the third. The link to more feedback belongs to the loaded branch and is
 * missing when the empty box is shown.
 */
export const Maintenance = observer(function Maintenance({ page }: Props) {
  // The field `agent` holds a list despite its singular name, hence the renaming.
  const { actions, agent: agents } = page.house;
  // The first agent of the list gives the advice. With an empty list this is undefined, and the
  // advice goes together with its heading.
  const [agent] = rowsOf(agents);
  // `actions` is one text with commas: "a,b" becomes two chips. It has to be tested before the
  // split, because splitting an empty text gives one empty entry, which would show as a blank chip
  // instead of the empty box.
  return (
    <>
      <Heading text="本周维护动作" />
      {actions ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
          {actions.split(',').map((action, index) => (
            <Text key={index} style={styles.chip}>
              {action}
            </Text>
          ))}
        </ScrollView>
      ) : (
        <EmptyBox text="本周暂无维护动作,您可联系经纪人维护房源哦！" />
      )}
      {agent && (
        <>
          <Heading text="本周维护建议" />
          <AgentRow agent={agent} />
          <Text style={styles.motto}>{agent.agentManifes || USUAL_MOTTO}</Text>
        </>
      )}
      <Heading text="近2月带看反馈" />
      <LoadedRows record={page.details.feedback} none={<EmptyBox text="本周暂无带看反馈,您可联系经纪人维护房源哦！" />}>
        {(feedback) => (
          <>
            {feedback.map((entry, index) => (
              <View key={index}>
                <DotLine text={entry.createTime} color={CColor.CommonPurple} />
                {entry.agentVO && <AgentRow agent={entry.agentVO} />}
                <FeedbackItem item={entry} />
              </View>
            ))}
            <Link text="更多" onPress={page.openFeedback} />
          </>
        )}
      </LoadedRows>
    </>
  );
});

/**
 * The inset wraps the heading alone, so the rows start outside it, and the text for an empty list
 * brings its own margin of 15 to line up with the heading. Rows are keyed by `guid`, which
 * therefore has to be unique within the list.
 */
export const Neighbours = observer(function Neighbours({ page }: Props) {
  return (
    <>
      <View style={styles.inset}>
        <Heading text="本周同小区在售">
          <Link text="查看全部" onPress={page.openEstateReport} />
        </Heading>
      </View>
      <LoadedRows record={page.details.neighbours} none={<Text style={styles.none}>暂无相同房源</Text>}>
        {(houses) => houses.map((house) => <NeighbourRow key={house.guid} house={house} />)}
      </LoadedRows>
    </>
  );
});

/**
 * Used for the advising agent and for the agent of a feedback entry. The call and chat buttons
 * stand beside the tappable part, not inside it, so pressing them does not open the agent's page
 * as well.
 */
function AgentRow({ agent }: { agent: Agent }) {
  return (
    <View style={styles.agentRow}>
      <Tap onPress={() => push('agentDetail', { guid: agent.guid })} style={styles.agent}>
        <Avatar agent={agent} size={50} />
        <View style={styles.names}>
          <Title text={agent.trueName} />
          <Facts text={agent.departmentName} />
        </View>
      </Tap>
      <CallAndChat agent={agent} cardFor={null} />
    </View>
  );
}

/**
 * Callers hand over model methods such as `page.openVip` without an arrow function, so those have
 * to be bound to their model.
 */
function Link({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.link}>
      <Facts text={text} />
      <RightIcon />
    </Tap>
  );
}

/**
 * Two tiles of 49% fill a line, and `space-between` turns the remaining 2% into the gap between
 * them. The radius of a chip is half its line height, 16 of 32, which rounds its ends fully;
 * `overflow: 'hidden'` is there because iOS does not otherwise clip the background of a text to
 * its radius.
 */
const styles = StyleSheet.create({
  inset: { paddingHorizontal: 15 },
  link: { ...CFlex.row, ...CFlex.cc, height: 44 },
  tiles: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', rowGap: 7 },
  tile: {
    justifyContent: 'center',
    width: '49%',
    height: 86,
    paddingHorizontal: 14,
    gap: 4,
    borderRadius: 8,
    backgroundColor: '#FFF7EA',
  },
  tileTitle: { color: '#8A5A12' },
  benefits: { gap: 4 },
  benefit: { alignItems: 'center', width: 68, gap: 8 },
  benefitIcon: { width: 42, height: 42, borderRadius: 21 },
  chips: { gap: 8 },
  chip: {
    paddingHorizontal: 14,
    overflow: 'hidden',
    borderRadius: 16,
    fontSize: 13,
    lineHeight: 32,
    color: CColor.CommonPurple,
    backgroundColor: CColor.PalePurple,
  },
  agentRow: { ...CFlex.row, ...CFlex.sc, paddingVertical: 8 },
  agent: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 10 },
  names: { flex: 1, gap: 3 },
  motto: { fontSize: 14, lineHeight: 22, color: CColor.CommonGeneralGray },
  none: {
    marginHorizontal: 15,
    overflow: 'hidden',
    borderRadius: 8,
    fontSize: 14,
    lineHeight: 44,
    textAlign: 'center',
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonPurple,
  },
});
