/*
 * Shows a floating card that invites to the welfare page. It holds no state: the parent decides by
 * `isShow` whether it is drawn, and is told through `onClose` both when the card is followed and
 * when it is dismissed.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** The invitation into the coin programme, floating over the foot of the home tab. */
export function CorvelCoin({ isShow, onClose }: { isShow: boolean; onClose: () => void }) {
  if (!isShow) return null;

  // Following the invitation also closes it, so the card doesn't wait on the home tab when she
  // returns, provided the parent clears `isShow`.
  function join() {
    push('welfareAllowance');
    onClose();
  }

  return (
    <View style={styles.card}>
      <Tap onPress={join} style={styles.body}>
        <Text style={styles.title}>邀您参加福利津贴活动</Text>
        <View style={styles.strip}>
          <Picture source={`${IMAGE_OTHER_URL}/corvel_coin_home_footer_bg.png`} photo style={StyleSheet.absoluteFill} />
          <Picture source={`${IMAGE_ICON_URL}/corvel_coin_icon_money.png`} style={styles.money} />
          <Text style={styles.promise}>轻松领福利，福利换购房津贴</Text>
        </View>
        <Text style={styles.go}>赶快去看看</Text>
      </Tap>
      <Tap label="关闭" onPress={onClose} style={styles.close}>
        <Icon name="close" size={16} color={CColor.CommonDarkGray} />
      </Tap>
    </View>
  );
}

/**
 * The card is placed absolutely, 16 from the sides and foot of its parent. The strip's hidden
 * overflow cuts the background picture to its rounded corners. `close` lies over the corner of the
 * body as its sibling, giving the 16 icon a touch area of 44 by 44.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 16,
    zIndex: 99,
    borderRadius: 12,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 4px 20px rgba(0,0,0,0.16)',
  },
  body: { padding: 14, gap: 12 },
  title: { fontSize: 16, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  strip: { ...CFlex.row, ...CFlex.cc, height: 56, gap: 8, borderRadius: 8, overflow: 'hidden' },
  money: { width: 28, height: 28 },
  promise: { fontSize: 15, fontWeight: 'bold', color: '#F2661F' },
  go: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonPurple },
  close: { ...CFlex.cc, position: 'absolute', top: 0, right: 0, width: 44, height: 44 },
});
