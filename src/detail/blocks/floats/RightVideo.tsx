/*
 * Floats an 82 by 135 box over the page, with the video's cover, a play mark and the number of
 * views. The body of the box calls enterVideoList and the corner cross hides the box. The view
 * count is loaded separately and nothing waits for it: the label reads 0 until a number arrives.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import { number } from '#/core/readers';
import { Constants } from '#/core/settings/Constants';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { appPictures } from '#/ui/appPictures';
import type { RightVideoProps } from '#/ui/detail/blockProps';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The house's video as a thumbnail at the right edge. Once closed, it stays away until another house comes. */
export const RightVideo = memo(function RightVideo({ houseInfo: house, enterVideoList }: RightVideoProps) {
  // Keeps the guid that was closed instead of a flag, so nothing has to be reset when the house
  // changes: closed for A, the box returns for B because the guids differ. Only the last closed
  // guid is remembered. A house without a guid equals the initial undefined, so no box is drawn
  // for it.
  const [closedFor, close] = useState<string>();
  const houseGuid = house.guid;
  // Without a guid the callback returns undefined and no request is made.
  const { value } = useLoader(() => (houseGuid ? LiveVideoService.getBrowseNumber({ houseGuid }) : undefined), {
    reloadOn: [house],
  });
  // Must stay below the hooks above, since React needs the same hooks to run in the same order on
  // every render.
  if (!house.videoUrl || closedFor === houseGuid) return null;

  return (
    <View style={styles.box}>
      <Tap label="看房源视频" onPress={enterVideoList} style={styles.video}>
        <Picture
          source={house.coverImage || house.videoImageUrl}
          fallback={Constants.DEFAULT_HOUSE}
          style={StyleSheet.absoluteFill}
        />
        <Picture source={appPictures['house_icon_video.png']} style={styles.play} />
        <Text numberOfLines={1} style={styles.count}>{`${number(value) ?? 0}看过`}</Text>
      </Tap>
      <Tap label="关闭视频" onPress={() => close(houseGuid)} style={styles.close}>
        <View style={styles.closeMark}>
          <Icon name="close" size={10} color={CColor.CommonWhite} />
        </View>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    right: 0,
    bottom: 100,
    zIndex: 10,
    width: 82,
    height: 135,
    overflow: 'hidden',
    borderWidth: 2,
    borderRadius: 8,
    borderColor: CColor.CommonPurple,
    backgroundColor: CColor.CommonWhite,
  },
  video: { ...CFlex.cc, flex: 1 },
  play: { width: 30, height: 30 },
  count: {
    position: 'absolute',
    top: 5,
    left: 4,
    maxWidth: 50,
    paddingHorizontal: 4,
    overflow: 'hidden',
    borderRadius: 7,
    fontSize: 8,
    lineHeight: 14,
    color: CColor.CommonGeneralGray,
    backgroundColor: 'rgba(255,255,255,0.88)',
  },
  close: { ...CFlex.cc, position: 'absolute', top: 0, right: 0, width: 25, height: 25 },
  closeMark: { ...CFlex.cc, width: 17, height: 17, borderRadius: 9, backgroundColor: 'rgba(0,0,0,0.5)' },
});
