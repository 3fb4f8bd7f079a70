/*
 * Draws one picture of a form from its model, which holds the address and the upload. An empty
 * address gives the tile that picks, any other the picture with its remove button. Taps go
 * straight to the model, and the observer redraws when address or upload state changes.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import type { PictureFieldModel } from './PictureField.model';

interface Props {
  field: PictureFieldModel;
  /** What the picture shows, for screen readers: "封面图". */
  label: string;
  style?: StyleProp<ViewStyle>;
}

/** A grey tile that asks for a picture, or the picture with a button that removes it. */
export const PictureField = observer(function PictureField({ field, label, style }: Props) {
  // The address decides first: while one is set, the picture stays on view without a spinner, even
  // if `isUploading` is true.
  if (!field.address) {
    // `onPress` stays set during an upload, so a second pick can start; the model then drops the
    // older result.
    return (
      <Tap label={`上传${label}`} aria-busy={field.isUploading} onPress={field.pick} style={[styles.tile, style]}>
        {field.isUploading ? (
          <ActivityIndicator color={CColor.CommonPurple} />
        ) : (
          <Icon name="plus" size={26} color={CColor.CommonDarkGray} />
        )}
      </Tap>
    );
  }
  // The remove button measures 22 points, and a `hitSlop` of 12 on each side makes 46.
  return (
    <View style={[styles.tile, style]}>
      <Picture photo source={field.address} label={label} style={styles.picture} />
      <Tap label={`删除${label}`} hitSlop={12} onPress={field.remove} style={styles.remove}>
        <Icon name="close" size={12} color={CColor.CommonWhite} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  tile: { ...CFlex.cc, width: 84, height: 84, borderRadius: 8, backgroundColor: CColor.CommonBackground },
  picture: { width: '100%', height: '100%', borderRadius: 8 },
  remove: {
    ...CFlex.cc,
    position: 'absolute',
    top: -7,
    right: -7,
    width: 22,
    height: 22,
    borderRadius: 11,
    backgroundColor: 'rgba(0,0,0,0.65)',
  },
});
