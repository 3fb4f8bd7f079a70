/*
 * Holds the pieces that the developer screens share: the wording for rows that are picked, a form
 * row with a picture field, and a card in the middle of the screen. Neither component keeps state:
 * the picture lives in the field model that is passed in, and the card shows for as long as its
 * owner says so.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formStyles, Label } from '#/ui/form/kit/FormRow';
import { PictureField } from '#/ui/form/picture/PictureField';
import type { PictureFieldModel } from '#/ui/form/picture/PictureField.model';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CloseCorner } from '#/ui/sheet/closeButtons';
import { CColor, CFlex } from '#/ui/style';

/** The placeholder of the rows that are picked. They are required all the same. */
export const PLEASE_CHOOSE = '请选择(可选)';

export function PictureRow({ label, shows, field }: { label: string; shows: string; field: PictureFieldModel }) {
  return (
    <View style={[formStyles.row, styles.pictureRow]}>
      <Label label={label} />
      <PictureField field={field} label={shows} />
    </View>
  );
}

interface CardProps {
  show: boolean;
  label: string;
  button: string;
  /**
   * Runs for the button at the foot. The card doesn't close itself afterwards, so the owner has to
   * turn show off.
   */
  onPress: () => void;
  /**
   * Runs for the close corner and for the modal's onEscape alike.
   */
  onClose: () => void;
  children: ReactNode;
}

/** A card in the middle of the screen, which only its own buttons close. */
export function PortalCard({ show, label, button, onPress, onClose, children }: CardProps) {
  return (
    <BottomModal
      show={show}
      label={label}
      positionStyle={CFlex.cc}
      style={styles.card}
      onEscape={onClose}
      renderContent={
        <>
          {children}
          <SubmitButton label={button} onPress={onPress} style={styles.button} />
          <CloseCorner onPress={onClose} style={styles.close} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  pictureRow: { justifyContent: 'space-between', paddingVertical: 12 },
  card: { width: 300, gap: 10, padding: 24, paddingTop: 32, borderRadius: 14, backgroundColor: CColor.CommonWhite },
  button: { height: 44, marginTop: 10 },
  close: { top: 0, right: 0 },
});
