import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CFlex } from '../style';
import { Tap } from '../Tap';
import { ChoiceMark } from './ChoiceMark';
import { frames } from './frames';
import { RecommendReason } from './lines';

interface ChoiceRowProps {
  item: { type?: number; recommendReason?: string };
  name: string | undefined;
  cover: ReactNode;
  onOpen: () => void;
  /** Without it the row offers no choice. */
  onChoose: (() => void) | undefined;
  children: ReactNode;
}

/** A home that an agent proposes for a viewing: its cover opens it, the rest of the row picks it. */
export function ChoiceRow({ item, name = '', cover, onOpen, onChoose, children }: ChoiceRowProps) {
  const lines = <View style={frames.lines}>{children}</View>;
  return (
    <View style={[frames.row, frames.divided, styles.row]}>
      <View style={frames.beside}>
        <Tap label={`查看${name}`} onPress={onOpen}>
          {cover}
        </Tap>
        {onChoose ? (
          <Tap role="checkbox" aria-checked={!!item.type} feedback="none" onPress={onChoose} style={styles.body}>
            {lines}
            <ChoiceMark state={item.type} />
          </Tap>
        ) : (
          lines
        )}
      </View>
      <RecommendReason reason={item.recommendReason} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  body: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 8 },
});
