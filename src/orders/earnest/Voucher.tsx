/*
 * Shows the voucher picture in a modal and swaps it for a QR code when the customer wants to use
 * it. `Voucher` leaves the open state to its caller and passes its ways of closing to `onClose`.
 * Only the choice between picture and code is kept here, in `Card`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL, VOUCHER_ADDRESS } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { QrCode } from '#/ui/QrCode';
import { CloseBelow } from '#/ui/sheet/closeButtons';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** The voucher of a paid order, which the customer shows at the shop. A tap beside it does not close it. */
export function Voucher({ show, onClose }: { show: boolean; onClose: () => void }) {
  return (
    <ModalFrame label="券包" visible={show} positionStyle={styles.backdrop} onEscape={onClose} onBackKey={onClose}>
      <Card onClose={onClose} />
      <CloseBelow onPress={onClose} />
    </ModalFrame>
  );
}

function Card({ onClose }: { onClose: () => void }) {
  const [showQrCode, setShowQrCode] = useState(false);
  if (showQrCode) {
    // The code holds a fixed address and nothing of the order.
    return (
      <View style={styles.code}>
        <QrCode value={VOUCHER_ADDRESS} size={200} />
      </View>
    );
  }
  // Both buttons are part of the picture.
  return (
    <View>
      <Picture source={`${IMAGE_OTHER_URL}/app_other_rea_order_voucher.png`} style={styles.picture} />
      <Tap label="暂不使用" onPress={onClose} style={[styles.area, { bottom: 0 }]} />
      <Tap label="立即使用" onPress={() => setShowQrCode(true)} style={[styles.area, { bottom: 38 }]} />
    </View>
  );
}

/**
 * `area` is centred on the picture: 40 + 160 + 40 = 240. The lower area covers 0 to 50 from the
 * bottom and the upper 38 to 88, so they share 12, where the upper one, drawn later, gets the tap.
 */
const styles = StyleSheet.create({
  backdrop: { ...CFlex.cc, backgroundColor: 'rgba(0,0,0,0.6)' },
  picture: { width: 240, height: 398 },
  area: { position: 'absolute', left: 40, width: 160, height: 50 },
  code: { padding: 20, borderRadius: 12, backgroundColor: CColor.CommonWhite },
});
