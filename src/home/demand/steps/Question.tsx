import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { DemandFormModel } from '../DemandForm.model';

export const MARGIN = 25;

export interface StepProps {
  demand: DemandFormModel;
  /** Draws the step's banner. */
  showTitle?: boolean;
  /** The step is part of a card, which asks for the kind of house and for further wishes elsewhere. */
  fromIm?: boolean;
}

export function Question({
  title,
  isRequired,
  children,
}: {
  title: string;
  isRequired?: boolean;
  children: ReactNode;
}) {
  return (
    <View role="group" aria-label={title} style={styles.question}>
      <Text role="heading" style={styles.title}>
        {isRequired && <Text style={styles.star}>* </Text>}
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  question: { gap: 14, paddingHorizontal: MARGIN, paddingVertical: 15 },
  title: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: CColor.CommonBlack },
  star: { color: CColor.CommonRed },
});
