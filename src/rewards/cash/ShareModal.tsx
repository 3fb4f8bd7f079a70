/*
 * Shows the sum collected so far in a centred sheet, with a button that sends the invitation.
 * Whether it is open is decided by page.showsShare alone: offerShare opens it, while sending,
 * closing or the end of the round sets it back. It keeps no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { PinDuoDuoHomeModel } from './PinDuoDuoHome.model';
import { Pulse } from './Pulse';

export const ShareModal = observer(function ShareModal({ page }: { page: PinDuoDuoHomeModel }) {
  // Built here and not in a function called by BottomModal, so that page.amount is read while this
  // observer renders. MobX tracks just those reads, and the sum then follows each reload, even
  // with the sheet open.
  const content = (
    <>
      <Text style={styles.title}>差一点就能提现了哦</Text>
      <View style={styles.circle}>
        <Picture source={`${IMAGE_OTHER_URL}/pin_circle_bg.png`} style={StyleSheet.absoluteFill} />
        <Picture source={`${IMAGE_OTHER_URL}/pin_circle.png`} style={styles.innerCircle} />
        <Pulse>
          <Text style={styles.tag}>即将提现</Text>
        </Pulse>
        <Text style={styles.currency}>
          ￥<Text style={styles.amount}>{page.amount}</Text>
        </Text>
      </View>
      <Pulse>
        <Tap onPress={page.shareWechat} style={styles.share}>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_wechat.png`} style={styles.wechat} />
          <Text style={styles.shareText}>分享给好友，再领一次现金</Text>
        </Tap>
      </Pulse>
    </>
  );
  // What BottomModal passes on a close request goes straight into setShowsShare and becomes the
  // new state. A tap on the share button needs no closing here, since shareWechat hides the sheet
  // before it asks for a code.
  return (
    <BottomModal
      label="分享领现金"
      show={page.showsShare}
      style={styles.box}
      positionStyle={CFlex.cc}
      onRequestClose={page.setShowsShare}
      renderContent={content}
    />
  );
});

const RED = '#E84C2F';
const CREAM = '#FFE9BD';

/**
 * The radii of tag and share are half their heights, 9 of 18 and 20 of 40, which makes the ends
 * round.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: 250,
    height: 250,
    borderRadius: 16,
    backgroundColor: RED,
  },
  title: { fontSize: 18, fontWeight: 'bold', color: CREAM },
  circle: { ...CFlex.cc, gap: 4, width: 130, height: 130 },
  innerCircle: { position: 'absolute', width: 127, height: 127 },
  tag: {
    paddingHorizontal: 8,
    overflow: 'hidden',
    borderRadius: 9,
    fontSize: 11,
    lineHeight: 18,
    color: CColor.CommonWhite,
    backgroundColor: RED,
  },
  currency: { fontSize: 14, fontWeight: 'bold', color: RED },
  amount: { fontSize: 28 },
  share: { ...CFlex.row, ...CFlex.cc, gap: 5, width: 216, height: 40, borderRadius: 20, backgroundColor: CREAM },
  wechat: { width: 20, height: 20 },
  shareText: { fontSize: 14, fontWeight: 'bold', color: RED },
});
