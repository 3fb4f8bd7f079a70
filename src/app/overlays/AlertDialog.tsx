import type { Alert } from '#/platform/dialogs';
import { AlertCard } from '#/ui/sheet/AlertCard';
import { Overlay } from '#/ui/sheet/ModalFrame';
import { CFlex } from '#/ui/style';

/** An alert ends only by one of its buttons. Escape and the back key press the one that cancels, if there is one. */
export function AlertDialog({ alert: { title, message, buttons, field } }: { alert: Alert }) {
  const cancel = buttons.find(({ style, text }) => style === 'cancel' || text === '取消')?.onPress;
  return (
    <Overlay role="alertdialog" label={title} rise={0} positionStyle={CFlex.cc} onEscape={cancel} onBackKey={cancel}>
      <AlertCard
        title={title}
        message={message}
        buttons={buttons}
        field={field && { secureTextEntry: field.hidesText, onChangeText: field.type }}
      />
    </Overlay>
  );
}
