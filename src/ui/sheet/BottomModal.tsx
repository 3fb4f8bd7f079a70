import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { ModalFrame, noControlLook } from './ModalFrame';

interface Props {
  /** Left out, the modal stays as it is. */
  show?: boolean | 0 | '';
  /** Replaces the style of the box, which by default is 300 high at the bottom edge. */
  style?: StyleProp<ViewStyle>;
  /** Added to the backdrop, for instance to centre the box. Read once. */
  positionStyle?: StyleProp<ViewStyle>;
  renderContent?: ReactNode | (() => ReactNode);
  /** The backdrop was tapped. It is for the owner to close the modal. */
  onRequestClose?: (show: false) => void;
  /** For a modal whose backdrop does nothing: the keyboard still needs a way out. */
  onEscape?: () => void;
  /** The box was tapped beside its controls. */
  onCloseInnerModal?: (show: false) => void;
  /** What a screen reader calls the modal. */
  label?: string;
}

/** A box with any content over the dimmed screen. */
export function BottomModal({ show, style, renderContent, onRequestClose, onCloseInnerModal, ...props }: Props) {
  const [positionStyle] = useState(props.positionStyle);
  const [display, setDisplay] = useState(Boolean(show));
  if (show !== undefined && Boolean(show) !== display) setDisplay(Boolean(show));

  return (
    <ModalFrame
      visible={display}
      label={props.label}
      positionStyle={positionStyle}
      onEscape={props.onEscape}
      onDismiss={() => onRequestClose?.(false)}
    >
      <Tap
        role="none"
        feedback="none"
        accessible={false}
        tabIndex={-1}
        onPress={() => onCloseInnerModal?.(false)}
        style={[noControlLook, style ?? styles.box]}
      >
        {typeof renderContent === 'function' ? renderContent() : renderContent}
      </Tap>
    </ModalFrame>
  );
}

/** For `style`: a box at the bottom edge with round upper corners, as high as its content. */
export const sheetBox: ViewStyle = {
  marginTop: 'auto',
  maxHeight: '85%',
  overflow: 'hidden',
  borderTopLeftRadius: 12,
  borderTopRightRadius: 12,
  backgroundColor: CColor.CommonWhite,
};

const styles = StyleSheet.create({
  box: { position: 'absolute', bottom: 0, width: '100%', height: 300, backgroundColor: CColor.CommonWhite },
});
