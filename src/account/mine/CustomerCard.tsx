/*
 * Draws one row with the customer's portrait, real-name badge and name, followed by two icon
 * buttons. Name and picture come from nimStore, while the badge and the press on the portrait come
 * from the SettingModel that the tab passes in. As an observer it redraws when the store or the
 * model changes what it has read, so it keeps no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { SettingModel } from './Setting.model';

/** The head of the tab: who is logged in, and the buttons for scanning and for the settings. */
export const CustomerCard = observer(function CustomerCard({ mine }: { mine: SettingModel }) {
  const { showName, showAvatar } = nimStore.currentUserInfo;
  // Decides both texts: a guest reads the call to log in, a customer her name, or '--' while she
  // has none. The hint about the picture is for customers alone.
  const isCustomer = isLoggedIn();
  return (
    <View style={styles.card}>
      <Tap onPress={mine.openProfile} style={styles.customer}>
        <View style={styles.portrait}>
          <Picture source={showAvatar} fallback={Constants.DEFAULT_AVATAR} style={styles.avatar} />
          <Text style={[styles.badge, mine.isRealName && styles.verified]}>{mine.isRealName ? '实名' : '未实名'}</Text>
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {isCustomer ? showName || '--' : '登陆/注册 >'}
          </Text>
          {isCustomer && <Text style={styles.hint}>点我修改头像</Text>}
        </View>
      </Tap>
      <IconButton label="扫一扫" icon="app_icon_my_scan_code.png" onPress={() => push('scannerScreen')} />
      <IconButton label="设置" icon="app_icon_my_setup.png" onPress={() => push('settingView')} />
    </View>
  );
});

/**
 * `icon` is a bare file name, joined here to the address of the icons. The button shows no text,
 * so `label` is what names it.
 */
function IconButton({ label, icon, onPress }: { label: string; icon: string; onPress: () => void }) {
  return (
    <Tap label={label} onPress={onPress} style={styles.button}>
      <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.icon} />
    </Tap>
  );
}

/**
 * `customer` takes the free width and so pushes the buttons to the right edge. The badge is
 * positioned absolutely, 4 below the portrait, and adds nothing to its height. A 23 wide icon
 * centred in a 44 wide button leaves 10.5 at each side, which with the right padding of 8 comes to
 * 18.5, close to the 20 on the left.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 20,
    paddingRight: 8,
    paddingTop: 24,
    paddingBottom: 20,
  },
  customer: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 14 },
  portrait: { alignItems: 'center' },
  avatar: { width: 64, height: 64, borderRadius: 32 },
  badge: {
    position: 'absolute',
    bottom: -4,
    overflow: 'hidden',
    paddingHorizontal: 7,
    borderRadius: 8,
    fontSize: 10,
    lineHeight: 16,
    color: CColor.CommonWhite,
    backgroundColor: '#8E90A6',
  },
  verified: { backgroundColor: CColor.CommonPurple },
  texts: { flex: 1, gap: 6 },
  name: { fontSize: 21, fontWeight: 'bold', color: CColor.CommonBlack },
  hint: { fontSize: 13, color: CColor.CommonBlackSort },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 23, height: 23 },
});
