import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CancelRow } from '#/ui/sheet/CancelRow';
import { Overlay } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { screenshotSheet } from './screenshotSheet';
import { shareScreenshot } from './shareScreenshot';

const CHOICES = [
  { title: '微信分享', target: 'chat', icon: 'wechat' },
  { title: '朋友圈', target: 'moments', icon: 'chrome' },
] as const;

export default observer(function ScreenShotShare() {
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
              <View style={styles.disc}>
                <Icon name={icon} filled size={28} color={CColor.CommonWhite} />
              </View>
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
  disc: { ...CFlex.cc, width: 50, height: 50, borderRadius: 25, backgroundColor: '#09BB5F' },
  title: { fontSize: 13, color: CColor.CommonBlack },
});
