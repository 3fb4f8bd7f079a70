/*
 * Confirms that a sale has been entrusted and tells the owner what to expect from the agent. It
 * keeps no state, and its ways out lead to the home page instead of the form that was just sent.
 */
import { StyleSheet, View } from 'react-native';
import { jump } from '#/core/navigation';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Button } from '#/ui/Button';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { OwnerPage } from '../parts/OwnerPage';

/**
 * Shared by the page's back handler and the button, so that both end in the same place.
 */
const goHome = () => jump('homePage');

export default function ReleaseSuccessScreen() {
  return (
    <OwnerPage title="发布成功" onBack={goHome}>
      <View style={styles.body}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_release_success.png`} style={styles.picture} />
        <Text style={styles.text}>恭喜您,卖房委托发布成功,记得接听经纪人电话哦。</Text>
        <Text style={styles.text}>经纪人录入后，请在“我的出售”的“下架房源”中核对并激活，房源即可上架。</Text>
        <Button text="返回主页" onPress={goHome} />
      </View>
    </OwnerPage>
  );
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: 20, paddingTop: 70, gap: 28 },
  picture: { alignSelf: 'center', width: 160, height: 150 },
  text: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: CColor.CommonBlack },
});
