import { useState } from 'react';
import { Field } from '#/ui/form/Field';
import { AlertCard } from '#/ui/sheet/AlertCard';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CFlex } from '#/ui/style';
import type { Prompt } from './DeveloperMode';

export function PromptDialog({ prompt, onClose }: { prompt: Prompt; onClose: (text?: string) => void }) {
  const [text, setText] = useState('');
  const cancel = () => onClose();
  const confirm = () => onClose(text);
  return (
    <ModalFrame visible label={prompt.title} rise={0} positionStyle={CFlex.cc} onEscape={cancel} onBackKey={cancel}>
      <AlertCard
        title={prompt.title}
        buttons={[
          { text: '取消', style: 'cancel', onPress: cancel },
          { text: '确定', onPress: confirm },
        ]}
      >
        <Field
          autoFocus
          aria-label={prompt.title}
          secureTextEntry={prompt.hidesText}
          onChangeText={setText}
          onSubmitEditing={confirm}
        />
      </AlertCard>
    </ModalFrame>
  );
}
