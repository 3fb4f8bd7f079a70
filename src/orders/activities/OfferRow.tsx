/*
 * Lays out one home with its offer: cover and ribbon, title, facts, tags, price and up to two
 * notes. The offer's title and slogan come from the record, while the other wording arrives
 * ready-made in `texts`, so the row need not know whether it shows a house or a project.
 */
import { StyleSheet, View } from 'react-native';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { ChipLine, Facts, LetterSign, Note, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { Chip, getTagName } from '#/ui/row/tags';
import { CColor, CFlex } from '#/ui/style';
import type { OfferedHome } from './offers';
import type { OfferTexts } from './offerTexts';

interface Props {
  home: OfferedHome;
  texts: OfferTexts;
  coverSize: { width: number; height: number };
  onPress: () => void;
}

/** A house or a project with its earnest-money offer. */
export function OfferRow({ home, texts, coverSize, onPress }: Props) {
  // May be missing; the ribbon then gets no text and the slogan's note is left out.
  const offer = home.onlineOrderConfigVo;
  const cover = (
    <Cover source={home.coverImage} fallback={texts.fallbackCover} listSize style={coverSize}>
      <CoverBadge text={offer?.activityTitle} style={styles.ribbon} />
    </Cover>
  );
  // The `!!` turns an empty text into false, which draws nothing. React Native does not accept a
  // bare string outside a text element.
  return (
    <ListRow cover={cover} onPress={onPress} style={styles.row}>
      <View style={styles.title}>
        <Title text={texts.title} />
        {!!texts.kind && <Chip text={texts.kind} style={styles.kind} />}
      </View>
      <Facts text={texts.facts} lines={2} />
      <ChipLine chips={getTagName(texts.tags)} />
      <PriceLine aside={texts.unitPrice}>
        <Price {...texts.price} />
      </PriceLine>
      {!!offer?.activitySlogan && (
        <Note sign={<LetterSign letter="惠" color={CColor.CommonRed} />} text={offer.activitySlogan} />
      )}
      {!!texts.followers && (
        <Note sign={<LetterSign letter="荐" color={CColor.CommonOrgin} />} text={texts.followers} />
      )}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 12, paddingVertical: 12, backgroundColor: 'transparent' },
  ribbon: { maxWidth: 120 },
  title: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  kind: { marginRight: 0, marginBottom: 0 },
});
