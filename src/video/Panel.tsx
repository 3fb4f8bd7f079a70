import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { SheetTitle } from '#/ui/sheet/SheetTitle';

interface Props {
  show: boolean;
  /** What a screen reader calls the panel. */
  label: string;
  title?: string;
  /** It takes two thirds of the window, whatever it holds. */
  isTall?: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** A sheet over a video. */
export function Panel({ show, label, title = label, isTall, onClose, children }: Props) {
  return (
    <BottomModal
      show={show}
      label={label}
      style={[sheetBox, styles.limit, isTall && styles.tall]}
      onRequestClose={onClose}
      renderContent={
        <>
          <SheetTitle title={title} onClose={onClose} />
          {children}
        </>
      }
    />
  );
}

export function PanelEmpty({ text }: { text: string }) {
  return <EmptyPicture text={text} style={styles.empty} />;
}

const styles = StyleSheet.create({
  limit: { maxHeight: '67%' },
  empty: { paddingTop: 24 },
  tall: { height: '67%' },
});
