import { memo, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

const SHOWN_MS = 1500;

export interface MessageToastHandle {
  show(): void;
}

interface Props {
  message?: string;
  ref?: Ref<MessageToastHandle>;
}

/** A short message in the middle of its parent. For a sheet that answers within its own box. */
export const MessageToast = memo(function MessageToast({ message, ref }: Props) {
  // Counts the calls since it was last hidden, so that each one starts the time anew.
  const [calls, setCalls] = useState(0);
  useImperativeHandle(ref, () => ({ show: () => setCalls((count) => count + 1) }), []);
  useEffect(() => {
    if (!calls) return;
    const timer = setTimeout(() => setCalls(0), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [calls]);

  if (!calls) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <View role="alert" style={styles.box}>
        <Text style={styles.message}>{message}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  layer: { zIndex: 10, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  box: {
    minHeight: 40,
    maxWidth: '90%',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 4,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  message: { fontSize: 16, textAlign: 'center', color: CColor.CommonWhite },
});
