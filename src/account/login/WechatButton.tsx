import { StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';

export function WechatButton({ size = 44, onPress }: { size?: number; onPress: () => unknown }) {
  return (
    <Tap label="微信登录" onPress={onPress} style={styles.centred}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_wechat.png`} style={{ width: size, height: size }} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  centred: { alignSelf: 'center' },
});
