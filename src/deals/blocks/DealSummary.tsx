/*
 * Draws the house of a deal as a cover picture beside its title, a service tag and its price. The
 * tag and the band lie over the picture and are left out when they have no text.
 */
import { StyleSheet, View } from 'react-native';
import { Cover } from '#/ui/row/Cover';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from './cardStyles';
import { type AnyDeal, dealTitle } from './dealTexts';

interface Props {
  deal: AnyDeal;
  /** At the cover's upper corner, and across its foot. */
  tag?: string;
  band?: string;
  /**
   * The unit follows the amount without a space, so ['总价', 350, '万'] reads "总价 350万", and an
   * amount of '--' gives "--万".
   */
  price: [label: string, amount: number | string, unit: string];
}

/** The house of a deal with its price. */
export function DealSummary({ deal, tag, band, price: [label, amount, unit] }: Props) {
  // The two picture fields come from the two kinds of deal; an empty houseImgUrl also falls
  // through to CoverImage.
  return (
    <View style={cards.beside}>
      <Cover source={deal.houseImgUrl || deal.CoverImage} style={styles.cover}>
        {!!tag && <Text style={[styles.onCover, styles.tag]}>{tag}</Text>}
        {!!band && <Text style={[styles.onCover, styles.band]}>{band}</Text>}
      </Cover>
      <View style={styles.facts}>
        <Text numberOfLines={2} style={cards.title}>
          {dealTitle(deal)}
        </Text>
        <View style={CStyle.tag_wrap}>
          <Text style={CStyle.tag_text}>安心服务承诺</Text>
        </View>
        <Text style={cards.note}>
          {label} <Text style={styles.price}>{`${amount}${unit}`}</Text>
        </Text>
      </View>
    </View>
  );
}

/**
 * The band's background appends E6 as the alpha, about 90%, which works only while CommonPurple is
 * a six-digit hex colour.
 */
const styles = StyleSheet.create({
  cover: { width: 130, height: 96, overflow: 'hidden', borderRadius: 8 },
  onCover: { position: 'absolute', left: 0, fontSize: 11, lineHeight: 20, color: CColor.CommonWhite },
  tag: { top: 0, paddingHorizontal: 6, borderBottomRightRadius: 8, backgroundColor: CColor.CommonOrgin },
  band: { right: 0, bottom: 0, textAlign: 'center', backgroundColor: `${CColor.CommonPurple}E6` },
  facts: { ...CFlex.sbs, flex: 1, alignSelf: 'stretch', gap: 4 },
  price: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonRed },
});
