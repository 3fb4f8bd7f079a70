/*
 * Gives the coin screens their shared purple look: a page whose header holds one link at its
 * right, and a block for the balance. Callers pass their content as children, so the block sits
 * right under the header only when it comes first among them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * The page's top, the header, the balance block and the bar of monthly totals in the coin records
 * share this colour, so that they read as one surface.
 */
export const COIN_PURPLE = '#9694FF';

interface Props {
  title: string;
  /** The words at the header's right. */
  link: string;
  onLink: () => void;
  children: ReactNode;
}

/** The purple frame of the coin records and of spending coins. */
export function CoinPage({ title, link, onLink, children }: Props) {
  const right = (
    <Tap onPress={onLink} style={styles.link}>
      <Text style={styles.linkText}>{link}</Text>
    </Tap>
  );
  return (
    <RenderRoot topColor={COIN_PURPLE} style={styles.page}>
      <PageHeader title={title} backgroundColor={COIN_PURPLE} noSplit rightComponent={right} />
      {children}
    </RenderRoot>
  );
}

/** The block under the header that holds the balance. */
export function BalanceBlock({ children }: { children: ReactNode }) {
  return (
    <View style={styles.block}>
      <Picture source={`${IMAGE_OTHER_URL}/coin_icon_yellow.png`} style={styles.coin} />
      {children}
    </View>
  );
}

/**
 * The coin picture is placed absolutely, so it doesn't push the centred text aside. At 92 high and
 * 10 from the bottom, it stays within the block's 116.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  link: { ...CFlex.cc, width: 70, height: 50 },
  linkText: { fontSize: 15, color: CColor.CommonWhite },
  block: { justifyContent: 'center', gap: 2, height: 116, paddingHorizontal: 24, backgroundColor: COIN_PURPLE },
  coin: { position: 'absolute', right: 20, bottom: 10, width: 92, height: 92 },
});
