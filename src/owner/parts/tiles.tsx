/*
 * Provides the tiles for adding and showing pictures, and the notes on how to take them. The tiles
 * keep no state: the caller sets their size through `style` and acts on the taps. A `PhotoTile`
 * also takes children, which are drawn over its picture.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { appPictures } from '#/ui/appPictures';
import { Picture, type PictureSource } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

// What the pages for certificates, photos and the video are made of.

interface AddTileProps {
  text: string;
  /**
   * Artwork that fills the tile in place of the border picture. The label then gets a whitish
   * layer over the whole tile, so that it stays readable.
   */
  ground?: string;
  icon?: PictureSource;
  onPress: () => unknown;
  /**
   * Has to give the tile its size, since the picture inside is laid out absolutely and adds none.
   */
  style: StyleProp<ViewStyle>;
}

export function AddTile({ text, ground, icon = appPictures['contract_icon_add.png'], onPress, style }: AddTileProps) {
  return (
    <Tap onPress={onPress} style={[styles.add, style]}>
      <Picture
        source={ground ?? `${Constants.IMAGE_URL_APP}app_image_border.png`}
        fit="fill"
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.addLabel, !!ground && styles.overArtwork]}>
        <Picture source={icon} style={styles.addIcon} />
        <Text style={styles.addText}>{text}</Text>
      </View>
    </Tap>
  );
}

interface PhotoTileProps {
  source?: string;
  /**
   * Names the picture for accessibility, and with 删除 before it the delete button too.
   */
  label: string;
  /**
   * Without it the tap area is disabled and the picture is only shown.
   */
  onPress?: () => unknown;
  /** Without it the picture has no delete icon. */
  onDelete?: () => unknown;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The delete button is a sibling of the photo's tap area, not a child. So pressing it does not
 * open the photo, and the area's hidden overflow does not cut off the icon, which sticks out 6 at
 * the top and right.
 */
export function PhotoTile({ source, label, onPress, onDelete, style, children }: PhotoTileProps) {
  return (
    <View style={style}>
      <Tap label={label} disabled={!onPress} onPress={onPress} style={styles.photo}>
        <Picture source={source} photo style={StyleSheet.absoluteFill} />
        {children}
      </Tap>
      {onDelete && (
        <Tap label={`删除${label}`} hitSlop={8} onPress={onDelete} style={styles.delete}>
          <Picture source={`${Constants.IMAGE_URL_APP}app_icon_delete.png`} style={StyleSheet.absoluteFill} />
        </Tap>
      )}
    </View>
  );
}

/**
 * The lines become one text with line breaks, so a long note wraps within the same paragraph.
 */
export function ShootingNotes({ lines }: { lines: string[] }) {
  return (
    <View style={styles.notes}>
      <Text style={styles.notesTitle}>拍摄注意事项：</Text>
      <Text style={styles.notesText}>{lines.join('\n')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  add: { ...CFlex.cc, overflow: 'hidden', borderRadius: 6 },
  addLabel: { ...CFlex.cc, gap: 6 },
  overArtwork: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255,255,255,0.6)' },
  addIcon: { width: 26, height: 26 },
  addText: { fontSize: 12, color: CColor.CommonGeneralGray },
  photo: { ...CFlex.cc, flex: 1, overflow: 'hidden', borderRadius: 6 },
  delete: { position: 'absolute', top: -6, right: -6, width: 22, height: 22 },
  notes: { marginTop: 24, padding: 12, gap: 6, borderRadius: 8, backgroundColor: CColor.PaleGray },
  notesTitle: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonBlack },
  notesText: { fontSize: 12, lineHeight: 20, color: CColor.CommonGeneralGray },
});
