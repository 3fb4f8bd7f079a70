/*
 * Congratulates on earned coins in a full-screen pop-up and leads on to the welfare page. Showing
 * and hiding rest with the parent, which hears of each way out through `closeModal`.
 */
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CloseCircle } from './CloseCircle';

interface Props {
  isShow: boolean;
  closeModal: () => void;
  /** How many coins were earned. */
  data: number | string | undefined;
}

export function GetWelfareAllowance({ isShow, closeModal, data }: Props) {
  // Closes first and then navigates, so the pop-up is already told to go when the new page opens.
  function open() {
    closeModal();
    push('welfareAllowance');
  }

  // The whole area opens the page, but the circle inside it handles its own press, so tapping it
  // only closes. A missing `data` leaves 津贴+ without a number, whereas 0 is shown as 津贴+0.
  return (
    <BottomModal
      label="恭喜获得"
      show={isShow}
      style={styles.fill}
      positionStyle={styles.backdrop}
      onRequestClose={() => closeModal()}
      onCloseInnerModal={() => closeModal()}
      renderContent={
        <TapArea label="查看福利津贴" feedback="none" onPress={open} style={[styles.fill, CFlex.cc]}>
          <Text style={styles.words}>恭喜获得</Text>
          <Picture source={`${IMAGE_ICON_URL}/corvel_coin_icon_money_tip.png`} style={styles.money} />
          <Text style={styles.words}>{`津贴+${data ?? ''}`}</Text>
          <CloseCircle size={36} onPress={closeModal} />
        </TapArea>
      }
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The words stand right on the backdrop, which must hide the page's own.
  backdrop: { backgroundColor: 'rgba(0,0,0,0.85)' },
  words: { fontSize: 28, fontWeight: 'bold', color: CColor.CommonWhite },
  money: { width: 150, height: 110, marginVertical: 16 },
});
