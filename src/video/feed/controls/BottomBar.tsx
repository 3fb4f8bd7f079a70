/*
 * Draws the bar below the films and turns its touches into calls on the feed's model. While the
 * slider is dragged, feed.slide only keeps the second reached; the film jumps there once, when the
 * release calls feed.onSliderValueChanged, so the slide must come before the release.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { SeekBar } from '../../player/SeekBar';
import type { VideoListModel } from '../VideoList.model';

/** Under the videos: the slider, and the ways into the two panels. */
export const BottomBar = observer(function BottomBar({ feed }: { feed: VideoListModel }) {
  // The play icon only mirrors the state, as pausing is done by a tap on the film. What looks like
  // an input field is a button too: the writing happens in the comments panel.
  const { playback, recommended, comments } = feed;
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <Icon name={playback.isPaused ? 'caret-right' : 'pause'} size={16} color={CColor.CommonWhite} />
        <SeekBar
          playback={playback}
          color={CColor.CommonWhite}
          onSlide={feed.slide}
          onRelease={feed.onSliderValueChanged}
        />
      </View>
      <View style={styles.row}>
        <Tap label="优选房源推荐" onPress={recommended.open} style={styles.gift}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_live_gift.png`} style={styles.giftIcon} />
        </Tap>
        <Tap onPress={comments.open} style={styles.comment}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_live_edit.png`} style={styles.editIcon} />
          <Text style={styles.hint}>本可爱有话要说</Text>
        </Tap>
      </View>
      <SafeBottom />
    </View>
  );
});

/**
 * A radius of half the height gives round ends: with a width of 38 the gift becomes a circle, and
 * the comment field a pill over the rest of the row.
 */
const field = { height: 38, borderRadius: 19, backgroundColor: 'rgba(255,255,255,0.14)' };

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 12, paddingBottom: 10 },
  row: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  gift: { ...field, ...CFlex.cc, width: 38 },
  giftIcon: { width: 24, height: 24 },
  comment: { ...field, ...CFlex.row, ...CFlex.sc, flex: 1, gap: 8, paddingHorizontal: 14 },
  editIcon: { width: 16, height: 16 },
  hint: { fontSize: 14, color: 'rgba(255,255,255,0.75)' },
});
