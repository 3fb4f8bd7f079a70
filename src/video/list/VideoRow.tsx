/*
 * Draws one house in the list of videos, with its cover, title, facts, tags and sometimes its
 * agent. The model decides what depends on more than the house itself: whether it counts as a
 * rental, whether an agent may be named, and where a tap leads.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { HouseVideo } from '#/core/records/video';
import { Avatar } from '#/ui/agent/Avatar';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { frames, ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, Title } from '#/ui/row/lines';
import { getTagName } from '#/ui/row/tags';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { FactPieces } from '../FactPieces';
import { listFacts } from '../houseFacts';
import { PlaySign } from '../overVideo';
import { FOLLOWED, type MoreVideoModel } from './MoreVideo.model';

export const VideoRow = observer(function VideoRow({ house, page }: { house: HouseVideo; page: MoreVideoModel }) {
  const isRent = page.isRent(house);
  // Compared strictly with null, so an undefined answer does not bring up the agent. When the test
  // fails, agent is false and the line below is left out.
  const agent = page.hers.for(house) === null && house.agentSimpleInfo;
  // isRent picks both the badge and the price in the facts, so the two agree. The badge is shown
  // under the followed tab only.
  return (
    <ListRow
      style={[frames.divided, styles.row]}
      onPress={() => page.openFeed(house)}
      cover={
        <Cover source={house.coverImage} listSize style={styles.cover}>
          <PlaySign size={26} />
          {page.current === FOLLOWED && <CoverBadge text={isRent ? '租房' : '二手房'} color={CColor.CommonYellow} />}
        </Cover>
      }
    >
      <Title text={house.title} style={styles.title} />
      <FactPieces text={listFacts(house, isRent)} size={12} />
      <ChipLine chips={getTagName(house.tag)} />
      {agent && (
        <View style={styles.agent}>
          <Avatar agent={agent} size={20} />
          <Facts text={joined('  ', agent.trueName || agent.name, agent.departmentName)} style={styles.agentName} />
        </View>
      )}
    </ListRow>
  );
});

/**
 * The cover has a least height instead of a fixed one, so it can be taller than 84.
 */
const styles = StyleSheet.create({
  row: { gap: 10, paddingHorizontal: 10, paddingVertical: 12 },
  cover: { ...CFlex.cc, width: 84, minHeight: 84 },
  title: { fontSize: 14 },
  agent: { ...CFlex.row, ...CFlex.sc, gap: 5 },
  agentName: { flex: 1, fontSize: 11, color: CColor.CommonDarkGray },
});
