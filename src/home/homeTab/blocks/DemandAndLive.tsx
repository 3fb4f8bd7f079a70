/*
 * Shows two cards side by side below the carousel: one with three ways to state a housing wish,
 * the other a way into the live videos with its viewer count and cover. The figures come from
 * CityContent, and taps lead to other screens.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_GIF_URL } from '#/core/settings/config';
import { showInfo } from '#/platform/dialogs';
import { companion } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { CityContent } from '../CityContent';

/**
 * Only the first entry asks for a login here before it opens its screen. The texts double as React
 * keys, so they must differ. Selling passes trade type 2, letting passes 1.
 */
const DEMANDS = [
  { text: '发布需求 帮你高效找房', open: () => afterLogin(() => push('houseCardList')) },
  { text: '我要卖房', open: () => push('releaseHouse', { tradeType: 2 }) },
  { text: '我要出租', open: () => push('releaseHouse', { tradeType: 1 }) },
];

export const DemandAndLive = observer(function DemandAndLive({ content }: { content: CityContent }) {
  // Only a missing count shows dashes; a count of 0 is shown as 0.
  return (
    <View style={styles.block}>
      <View style={styles.card}>
        <Text style={styles.title}>帮我找房</Text>
        {DEMANDS.map(({ text, open }, place) => (
          <Tap key={text} onPress={open} style={[styles.demand, place > 0 && styles.divided]}>
            <Text numberOfLines={1} style={styles.demandText}>
              {text}
            </Text>
            <Icon name="right" size={10} color={CColor.CommonDarkGray} />
          </Tap>
        ))}
      </View>
      <Tap feedback="shade" onPress={openLive} style={styles.card}>
        <View style={styles.liveTitle}>
          <Text style={styles.title}>直播买房</Text>
          <Picture source={`${IMAGE_GIF_URL}/home_live.gif`} style={styles.onAir} />
        </View>
        <Text style={styles.viewers}>{`${content.browseNumber ?? '--'}人观看`}</Text>
        <Picture source={content.videoCoverImg} photo style={styles.cover} />
      </Tap>
    </View>
  );
});

function openLive(): void {
  // The setting is read at the tap, not at render, so a configuration that has changed meanwhile
  // counts.
  if (nimStore.companyConfig.live) push('videoList', companion());
  else showInfo('当前城市暂未启用该功能!', 2);
}

/**
 * The card height follows from its rows: 12 of padding, 22 for the title and three demands of 44
 * make 166 of the 168 points. A fourth demand would not fit.
 */
const styles = StyleSheet.create({
  block: { ...CFlex.row, paddingHorizontal: 12, paddingTop: 12, paddingBottom: 6, gap: 12 },
  card: {
    flex: 1,
    height: 168,
    paddingHorizontal: 10,
    paddingTop: 12,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: CColor.CommonBlack },
  demand: { ...CFlex.row, ...CFlex.sb, height: 44 },
  divided: { borderTopWidth: 1, borderTopColor: CColor.CommonBackground },
  demandText: { flexShrink: 1, fontSize: 12, color: CColor.CommonGeneralGray },
  liveTitle: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  onAir: { width: 16, height: 16 },
  viewers: { fontSize: 12, lineHeight: 32, color: CColor.CommonDarkGray },
  cover: { height: 92, borderRadius: 6 },
});
