/*
 * Puts the city picker into a bottom modal and hands the chosen city to the parent. Type 3 is the
 * purpose for which LocationModel calls chooseData and stops, so the app's own city stays as it
 * was.
 */
import { StyleSheet } from 'react-native';
import type { ChosenCity } from '#/core/records/city';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor } from '#/ui/style';
import { LocationScreen } from './LocationScreen';

interface Props {
  show: boolean;
  /**
   * Choosing does not call `onClose`, so the parent has to lower `show` itself.
   */
  onChoose: (city: ChosenCity) => void;
  onClose: () => void;
}

/** The city picker over a whole form, for the form's own city. */
export function CitySheet({ show, onChoose, onClose }: Props) {
  // Stands in the picker's header and closes the modal instead of leaving a screen.
  const back = <HeaderButton label="返回" icon="left" color={CColor.CommonBlack} onPress={onClose} />;
  return (
    <BottomModal
      label="城市选择"
      show={show}
      style={styles.sheet}
      onRequestClose={onClose}
      renderContent={<LocationScreen type={3} chooseData={onChoose} leftComponent={back} />}
    />
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: CColor.CommonWhite },
});
