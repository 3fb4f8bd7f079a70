/*
 * Shows a tappable picture and a close button in a bottom sheet, while the caller decides when it
 * is visible.
 */
import { StyleSheet } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { CloseCircle } from '#/ui/layout/coins/CloseCircle';
import { Picture } from '#/ui/Picture';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** Tells that a card earns coins. */
export function CoinTip({ show, onOpen, onClose }: { show: boolean; onOpen: () => void; onClose: () => void }) {
  // Each way of closing runs `onClose`. Tapping the picture runs only `onOpen`, so a caller that
  // wants the tip gone then has to clear `show` itself.
  return (
    <BottomModal
      label="创建找房卡领津贴"
      show={show}
      style={styles.fill}
      onRequestClose={onClose}
      onCloseInnerModal={onClose}
      renderContent={
        <>
          <Tap label="查看福利津贴" onPress={onOpen}>
            <Picture source={`${IMAGE_OTHER_URL}/house_card_coin_tip.png`} style={styles.picture} />
          </Tap>
          <CloseCircle size={36} onPress={onClose} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  fill: { ...CFlex.cc, flex: 1 },
  picture: { width: 250, height: 305 },
});
