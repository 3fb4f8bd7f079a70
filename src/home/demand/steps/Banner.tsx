/*
 * Draws the coloured head that the wizard's pages share, with a heading, a subtitle and optional
 * content below them. tradeColors picks the pair of ground and ink from the kind of trade; it is
 * exported so that a page can colour its own controls to match its banner.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { MARGIN } from './Question';

/** Purple for buying, yellow for renting, each with what can be read on it. */
export function tradeColors(isRent: boolean) {
  return isRent
    ? { ground: CColor.CommonYellow, ink: CColor.CommonBlack }
    : { ground: CColor.CommonPurple, ink: CColor.CommonWhite };
}

interface Props {
  isRent?: boolean;
  title: string;
  subtitle: string;
  /**
   * Besides drawing the picture, this fixes the height of the words at 156, because the picture is
   * positioned absolutely and adds no height itself. Children have to fit into that height too.
   */
  withPicture?: boolean;
  /** Stands under the two lines. */
  children?: ReactNode;
}

/** The coloured head of a page of the wizard. */
export function Banner({ isRent = false, title, subtitle, withPicture, children }: Props) {
  const { ground, ink } = tradeColors(isRent);
  return (
    <View style={[styles.banner, { backgroundColor: ground }]}>
      {withPicture && <Picture source={`${IMAGE_OTHER_URL}/house_sell.png`} style={styles.picture} />}
      <View style={[styles.words, withPicture && styles.besidePicture]}>
        <Text role="heading" style={[styles.title, { color: ink }]}>
          {title}
        </Text>
        <Text style={[styles.subtitle, { color: ink }]}>{subtitle}</Text>
        {children}
      </View>
      <View style={styles.pageEdge} />
    </View>
  );
}

/**
 * The white edge is 17 high with corners of 16, so the page seems to begin with a rounded top
 * inside the coloured ground. The margins of -1 let the banner overlap its neighbours by one unit
 * above and below, which leaves no gap there.
 */
const styles = StyleSheet.create({
  banner: { marginTop: -1 },
  words: { ...CFlex.cs, gap: 6, paddingHorizontal: MARGIN, paddingTop: 4, paddingBottom: 24 },
  besidePicture: { height: 156 },
  title: { fontSize: 24, lineHeight: 32, fontWeight: 'bold' },
  subtitle: { fontSize: 17, lineHeight: 24 },
  picture: { position: 'absolute', top: 0, right: 8, width: 150, height: 150 },
  pageEdge: {
    height: 17,
    marginBottom: -1,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: CColor.CommonWhite,
  },
});
