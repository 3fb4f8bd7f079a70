/*
 * Shows a fixed page of headings and pictures that explain escrow, without loading a record.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { Artwork } from '#/ui/Artwork';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';

/** What escrow is, for a customer who has no account. */
export default function PricePosterScreen() {
  return (
    <RenderRoot>
      <PageHeader title="资金安全小贴士" />
      <ScrollView contentContainerStyle={styles.page}>
        <Heading text="在二手房交易中您是否也有以下困扰？" />
        <Plate number={1} height={550} />
        <Heading text="什么是资金存管？" />
        <Heading text="什么是资金存管？" isMinor />
        <Plate number={2} height={300} />
        <Heading text="资金存管有哪些优势？" isMinor />
        <Plate number={3} height={300} />
      </ScrollView>
    </RenderRoot>
  );
}

/**
 * A minor heading changes the indent and the text style but keeps the bar. Without `isMinor` the
 * second style is undefined, which React Native skips.
 */
function Heading({ text, isMinor }: { text: string; isMinor?: boolean }) {
  return (
    <View style={[styles.heading, isMinor && styles.indented]}>
      <View style={styles.bar} />
      <Text style={isMinor ? cards.title : cards.heading}>{text}</Text>
    </View>
  );
}

/**
 * The number picks the picture: 2 gives a source that ends in `price-manager-2.png`. The caller
 * gives the height with it, as the pictures differ: 550 for the first, 300 for the other two.
 */
function Plate({ number, height }: { number: number; height: number }) {
  return <Artwork source={`${Constants.IMAGE_LS_OTHER}price-manager-${number}.png`} height={height} />;
}

/**
 * `indented` comes later in the style array, so its 18 replaces the 6 of `heading` and is not
 * added to it.
 */
const styles = StyleSheet.create({
  page: { gap: 12, padding: 10, paddingTop: 16, paddingBottom: 50 },
  heading: { ...CFlex.row, ...CFlex.sc, gap: 8, paddingLeft: 6 },
  indented: { paddingLeft: 18 },
  bar: { width: 3, height: 15, borderRadius: 2, backgroundColor: CColor.CommonPurple },
});
