/*
 * Draws one tappable strip that opens the `moreVideo` page, and draws nothing while the company's
 * settings have no live viewings. Whether it shows is read from `nimStore` while rendering, so it
 * comes and goes when those settings change.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_GIF_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The strip under a filter bar that leads to the live viewings, where the chosen city's company has some. */
export const LiveEntry = observer(function LiveEntry() {
  if (!nimStore.companyConfig.live) return null;
  // `companion()` is called at the press and not at the render, so it gives what holds at that
  // moment. Its fields are spread last and would win over `type` if they shared the name.
  return (
    <Tap onPress={() => push('moreVideo', { type: 1, ...companion() })} style={styles.strip}>
      <Picture source={`${IMAGE_GIF_URL}/home_live_1.gif`} style={styles.icon} />
      <Text style={styles.title}>直播买房</Text>
      <Text numberOfLines={1} style={styles.slogan}>
        随时随地 想看就看
      </Text>
      <Text style={styles.action}>立即观看</Text>
      <Icon name="right" size={10} color={CColor.CommonPurple} />
    </Tap>
  );
});

/**
 * The slogan takes the width that is left and is cut to one line, which keeps the call to action
 * at the right edge.
 */
const styles = StyleSheet.create({
  strip: { ...CFlex.row, ...CFlex.sc, height: 44, paddingHorizontal: 15, gap: 4, backgroundColor: CColor.PalePurple },
  icon: { width: 20, height: 20 },
  title: { marginHorizontal: 4, fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  slogan: { flex: 1, fontSize: 12, color: CColor.CommonBlackSort },
  action: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonPurple },
});
