/*
 * Shows a bottom sheet which says that the named feature is coming soon, with a row to cancel.
 */
import { StyleSheet } from 'react-native';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CancelRow } from '#/ui/sheet/CancelRow';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/** Stands in for a sheet that the app does not have yet. */
export function SheetToCome({ title, show, onClose }: { title: string; show: boolean; onClose: () => void }) {
  const content = (
    <>
      <Text role="heading" style={styles.heading}>{`「${title}」即将上线`}</Text>
      <CancelRow onPress={onClose} />
    </>
  );
  // The parent owns the visibility: both the cancel row and the sheet's own close request only
  // call `onClose`, and `show` must then change.
  return <BottomModal show={show} label={title} style={sheetBox} onRequestClose={onClose} renderContent={content} />;
}

const styles = StyleSheet.create({
  heading: { paddingVertical: 64, textAlign: 'center', fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
});
