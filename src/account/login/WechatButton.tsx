/*
 * Draws the WeChat button and settles whether a WeChat login is offered. It is withheld only on
 * iOS with the setting at 'off', and this is worked out once, when the module loads.
 */
import { StyleSheet } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { setting } from '#/core/settings/environment';
import { ISIOS } from '#/platform/device';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';

/** Apple takes such a login only beside one that keeps the customer's address private. */
export const OFFERS_WECHAT_LOGIN = !(ISIOS && setting('iphoneWechatLogin') === 'off');

/**
 * The size sets both width and height, so the picture stays square. The handler may return
 * anything, which lets async methods be passed directly.
 */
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
