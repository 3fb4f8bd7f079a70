/*
 * Shows the one video of a house as the model has it: a cover that plays when tapped, or a tile to
 * add one. While the clip is unsent, its cover can be replaced and the clip deleted or submitted;
 * on file it can only be played. The overlay for an upload is fed by the model's `upload`.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { Video } from '#/platform/video';
import { appPictures } from '#/ui/appPictures';
import { Button } from '#/ui/Button';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { AddTile, PhotoTile, ShootingNotes } from '../parts/tiles';
import type { HouseVideoModel } from './HouseVideo.model';
import { UploadOverlay } from './UploadOverlay';

const NOTES = [
  '建议保持房屋干净整洁，注意保护个人隐私。',
  '视频中严禁出现以下违禁情况:电话号码、脏话等，视频房源介绍建议使用普通话。',
];

export const HouseVideo = observer(function HouseVideo({ video }: { video: HouseVideoModel }) {
  const { clip, measuring, isUnsent } = video;
  // When the model asks for a length, a paused player is mounted unseen and passes it to `report`
  // on loading. An error reports undefined, so the model goes on at once without waiting for its
  // timer.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {clip ? (
        <View>
          <PhotoTile
            source={clip.videoCover || Constants.DEFAULT_VIDEO_COVER}
            label="视频"
            onPress={video.play}
            onDelete={isUnsent ? video.remove : undefined}
            style={styles.card}
          >
            <Picture source={appPictures['icon_control_play.png']} style={styles.play} />
          </PhotoTile>
          {isUnsent && (
            <Tap onPress={video.replaceCover} style={styles.replace}>
              <Text style={styles.replaceText}>替换视频封面</Text>
            </Tap>
          )}
        </View>
      ) : (
        <AddTile
          text="+添加视频"
          icon={`${Constants.IMAGE_URL_APP}app_image_bg.png`}
          onPress={video.add}
          style={styles.card}
        />
      )}
      {isUnsent && <Button text="视频上传" onPress={video.submit} style={styles.submit} />}
      <ShootingNotes lines={NOTES} />
      <UploadOverlay upload={video.upload} />
      {measuring && (
        <View aria-hidden style={styles.unseen}>
          <Video
            address={measuring.uri}
            paused
            fit="contain"
            onLoaded={measuring.report}
            onError={() => measuring.report()}
          />
        </View>
      )}
    </ScrollView>
  );
});

/**
 * The strip for replacing the cover is 40 high and pulled up by 40, so it lies over the lower edge
 * of the card.
 */
const styles = StyleSheet.create({
  content: { padding: 15, paddingTop: 20 },
  card: { aspectRatio: 1.6 },
  play: { width: 52, height: 52 },
  replace: {
    ...CFlex.cc,
    height: 40,
    marginTop: -40,
    borderBottomLeftRadius: 6,
    borderBottomRightRadius: 6,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  replaceText: { fontSize: 14, color: CColor.CommonWhite },
  submit: { marginTop: 20 },
  unseen: { width: 1, height: 1, opacity: 0 },
});
