/*
 * Shows the head of the agent's page: name, follow heart, chips, motto, portrait, four figures and
 * a link to the service promises. The data comes from the page model, which loads the profile, the
 * follow state and the viewing count separately, so parts of the card can fill in at different
 * times. Gaps are covered by dashes or a standard motto.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { getCompanyNameByAgent } from '#/services/text/companyTexts';
import { Avatar } from '#/ui/agent/Avatar';
import { oneDecimal } from '#/ui/agent/score';
import { Arrow, BLOCK_PADDING, Block } from '#/ui/detail/Block';
import { Icon } from '#/ui/Icon';
import { ChipLine } from '#/ui/row/lines';
import { getTagName } from '#/ui/row/tags';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Figures } from '../Figures';
import { FollowHeart } from '../FollowHeart';
import type { AgentDetailModel } from './AgentDetail.model';

/**
 * Stands in through ||, so an empty agentManifes gets it as well as an absent one.
 */
const USUAL_MOTTO = '选好房就找我，为您提供优质服务';

export const ProfileCard = observer(function ProfileCard({ page }: { page: AgentDetailModel }) {
  // promiseCount leaves out the list's title item: 9 items give 8, a lone title gives 0 and an
  // empty list gives -1. The test for more than zero below hides the strip in the last two cases.
  const { agent, promiseCount } = page;
  // The heart shows the present state, while its label names what a tap would do, so the two read
  // as opposites.
  const { isFollowed } = page.follow;
  // The first three figures use ||, so a count of 0 shows as dashes, and so does the NaN that
  // Number makes of a viewing count not yet loaded. The score uses ??, so just a null or undefined
  // from oneDecimal turns into dashes.
  return (
    <Block style={styles.card}>
      <View style={styles.head}>
        <View style={styles.lines}>
          <View style={styles.nameLine}>
            <Text numberOfLines={1} style={styles.name}>
              {agent.name}
            </Text>
            <Icon name="idcard" size={18} color={CColor.CommonPurple} />
            <Tap label={isFollowed ? '取消关注' : '关注'} hitSlop={12} onPress={page.toggleFollow} style={styles.heart}>
              <FollowHeart isRed={isFollowed} />
            </Tap>
          </View>
          <View style={styles.chips}>
            <ChipLine chips={getTagName([labelled('从业', agent.serviceYear, '年'), getCompanyNameByAgent(agent)])} />
          </View>
          <Text style={styles.motto}>{agent.agentManifes || USUAL_MOTTO}</Text>
        </View>
        <Avatar agent={agent} size={76} />
      </View>
      <Figures
        style={styles.figures}
        figures={[
          ['服务客户', agent.servingCustomer || '--'],
          ['成交数量', agent.dealCount || '--'],
          ['优质带看', Number(page.takeLookCount.value) || '--'],
          [' 客户评价', oneDecimal(agent.score) ?? '--'],
        ]}
      />
      {promiseCount > 0 && (
        <Tap onPress={() => push('promise')} style={styles.promises}>
          <Icon name="safety-certificate" size={16} color={CColor.CommonPurple} />
          <Text style={styles.promisesText}>{`共 ${promiseCount} 项服务保障`}</Text>
          <Arrow color={CColor.CommonPurple} />
        </Tap>
      )}
    </Block>
  );
});

/**
 * The card drops its horizontal padding so that the coloured promise strip can run from edge to
 * edge, and overflow hidden clips the strip to the card's outline. The head and the strip
 * therefore bring their own side padding.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingHorizontal: 0, paddingVertical: 0 },
  head: { ...CFlex.row, gap: 12, paddingTop: 18, paddingHorizontal: 16 },
  lines: { flex: 1, gap: 7 },
  nameLine: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 30 },
  name: { ...CStyle.weightFont, flexShrink: 1, fontSize: 22 },
  heart: { marginLeft: 6 },
  chips: { height: 18 },
  motto: { fontSize: 13, lineHeight: 19, color: CColor.CommonGeneralGray },
  figures: { paddingVertical: 18 },
  promises: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    height: 44,
    paddingHorizontal: BLOCK_PADDING + 4,
    backgroundColor: CColor.PalePurple,
  },
  promisesText: { flex: 1, fontSize: 13, fontWeight: '500', color: CColor.CommonPurple },
});
