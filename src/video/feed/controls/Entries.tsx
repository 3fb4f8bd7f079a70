/*
 * Draws two shortcuts over the films and passes their presses to FeedActions, which also decides
 * through isShowCorvelCoin whether the coin is there at all. The coin and its close button hang on
 * that one condition, so they come and go together.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { pill, SMOKE } from '../../overVideo';
import type { FeedActions } from '../FeedActions';

/** In the upper right corner: the list of all videos, and the coin centre. */
export const Entries = observer(function Entries({ actions }: { actions: FeedActions }) {
  return (
    <View style={styles.corner}>
      <Tap hitSlop={8} onPress={actions.openMoreVideos} style={pill.frame}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_live_video.png`} style={pill.icon} />
        <Text style={pill.text}>更多直播</Text>
      </Tap>
      {actions.isShowCorvelCoin && (
        <View style={styles.coinPlace}>
          <Tap label="福利津贴" onPress={actions.openCoins}>
            <Picture source={`${IMAGE_ICON_URL}/video_icon_welfare_allowance_2.png`} style={styles.coin} />
          </Tap>
          <Tap label="关闭福利津贴" hitSlop={4} onPress={actions.hideCoins} style={styles.close}>
            <Icon name="close" size={10} color={CColor.CommonWhite} />
          </Tap>
        </View>
      )}
    </View>
  );
});

/**
 * box-none lets touches beside the buttons through to the film, while the buttons keep theirs. The
 * coin is 42 wide in a box of 48, so the close button, 18 wide at the right edge, covers the
 * coin's last 12.
 */
const styles = StyleSheet.create({
  corner: {
    alignSelf: 'flex-end',
    alignItems: 'flex-end',
    gap: 10,
    margin: 12,
    marginTop: 4,
    pointerEvents: 'box-none',
  },
  coinPlace: { paddingTop: 8, paddingRight: 6 },
  coin: { width: 42, height: 42 },
  close: {
    ...CFlex.cc,
    position: 'absolute',
    right: 0,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: SMOKE,
  },
});
