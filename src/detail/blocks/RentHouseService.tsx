/*
 * Shows one poster for a rental that isManaged accepts, and nothing for other houses.
 */
import { StyleSheet } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { Block } from '#/ui/detail/Block';
import type { RentHouseServiceProps } from '#/ui/detail/blockProps';
import { isManaged } from '#/ui/detail/media/priceHeader';
import { Picture } from '#/ui/Picture';

/** What a managed rental includes. */
export function RentHouseService({ data }: RentHouseServiceProps) {
  // The card goes along with the poster, so no empty frame is left.
  if (!isManaged(data)) return null;
  return (
    <Block style={styles.card}>
      <Picture
        source={`${IMAGE_OTHER_URL}/rentHouseVip.png`}
        label={`${brand()}省心租`}
        fit="fill"
        style={styles.poster}
      />
    </Block>
  );
}

/**
 * Zero padding lets the poster reach the card's edges; its height follows from the width, 364 wide
 * giving 554.5 high.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingHorizontal: 0, paddingVertical: 0 },
  poster: { width: '100%', aspectRatio: 728 / 1109 },
});
