/*
 * Shows the last screenshot on a dark backdrop, with two places to share it to and a row to
 * cancel. The picture and the closing both come from screenshotSheet. A tap on a choice only
 * starts shareScreenshot, which closes the sheet by its own timer, whereas Escape, the back key
 * and the cancel row close it at once.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CancelRow } from '#/ui/sheet/CancelRow';
import { Overlay } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { screenshotSheet } from './screenshotSheet';
import { shareScreenshot } from './shareScreenshot';

/**
 * The const assertion keeps each target as the literal 'chat' or 'moments'. Widened to string, it
 * would not fit the parameter of shareScreenshot.
 */
const CHOICES = [
  { title: '微信分享', target: 'chat', icon: 'app_icon_wechat.png' },
  { title: '朋友圈', target: 'moments', icon: 'app_icon_timeline.png' },
] as const;

export default observer(function ScreenShotShare() {
  // The close function can be taken out of the store because it names screenshotSheet and does not
  // use `this`.
  const { screenShot, close } = screenshotSheet;
  return (
    <Overlay label="分享截图" onEscape={close} onBackKey={close} positionStyle={styles.backdrop}>
      <View style={styles.stage}>
        <Picture source={screenShot} label="截图" style={styles.picture} />
      </View>
      <View style={styles.panel}>
        <View style={styles.choices}>
          {CHOICES.map(({ title, target, icon }) => (
            <Tap key={target} onPress={() => shareScreenshot(target)} style={styles.choice}>
              <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.icon} />
              <Text style={styles.title}>{title}</Text>
            </Tap>
          ))}
        </View>
        <CancelRow onPress={close} />
      </View>
    </Overlay>
  );
});

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.6)' },
  stage: { ...CFlex.cc, flex: 1 },
  picture: { width: 247, height: 400, maxHeight: '92%' },
  panel: { borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: CColor.CommonWhite },
  choices: { ...CFlex.row, height: 112 },
  choice: { ...CFlex.cc, flex: 1, gap: 8 },
  icon: { width: 50, height: 50 },
  title: { fontSize: 13, color: CColor.CommonBlack },
});
