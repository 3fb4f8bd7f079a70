/*
 * Draws captioned pictures in columns of equal width, with small arrows between them if asked. The
 * icon of a step is a file name under `IMAGE_ICON_URL`.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * The caption is also the React key, so it must be unique within a row.
 */
export type Step = [caption: string, icon: string];

/** The stations of an entrusted house, in a row. */
export function Steps({ steps, size = 33, arrows }: { steps: Step[]; size?: number; arrows?: boolean }) {
  // An arrow stands before each step but the first, so three steps have two. Its margin centres it
  // on the picture and not on the whole column: size 33 gives 16.5 less half the arrow's 10, which
  // is 11.5.
  return (
    <View style={styles.row}>
      {steps.map(([caption, icon], index) => (
        <Fragment key={caption}>
          {arrows && index > 0 && (
            <Icon name="right" size={10} color={CColor.CommonWhiteGray} style={{ marginTop: size / 2 - 5 }} />
          )}
          <View style={styles.step}>
            <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={{ width: size, height: size }} />
            <Text numberOfLines={1} style={styles.caption}>
              {caption}
            </Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, paddingVertical: 8 },
  step: { flex: 1, alignItems: 'center', gap: 8 },
  caption: { fontSize: 11, color: CColor.CommonGeneralGray },
});
