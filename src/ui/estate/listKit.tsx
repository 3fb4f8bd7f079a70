/*
 * Draws a new-home project as a list row with its cover, opening day, areas, tags and average
 * price, and opens the detail page on a tap unless a callback takes the tap over.
 */
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { NewEstate } from '#/core/records/newHome';
import type { Accompanied } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import { Cover } from '../row/Cover';
import { ListRow } from '../row/frames';
import { ChipLine, Facts, Title } from '../row/lines';
import { Price } from '../row/Price';
import { getTagName } from '../row/tags';
import { CColor } from '../style';
import { viewingFacts } from './estateTexts';

interface EstateItemProps {
  item: NewEstate;
  /** Whose viewing it is. */
  cameWith: () => Required<Accompanied>;
  /** Runs instead of opening it. */
  callback?: () => void;
}

/** A new-home project among the stops of a viewing. */
export function EstateItem({ item, cameWith, callback }: EstateItemProps) {
  // The estate's guid is taken from `houseGuid` here, while the other estate rows use `guid`.
  const { houseGuid: estateGuid, cityCode } = item;

  // `cameWith` is called at the tap, and not at all when there is a `callback`. Without a price
  // the unit stands alone.
  return (
    <ListRow
      onPress={callback ?? (() => push('newEstateDetail', { estateGuid, cityCode, ...cameWith() }))}
      cover={<Cover source={item.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />}
    >
      <Title text={item.name} />
      <Facts text={viewingFacts(item)} lines={2} style={styles.facts} />
      <ChipLine chips={getTagName(item.tags, 3)} />
      <Price amount={item.averagePrice} unit="元/㎡" otherwise="元/㎡" />
    </ListRow>
  );
}

const styles = StyleSheet.create({
  cover: { width: 110, height: 85 },
  facts: { color: CColor.CommonDarkGray },
});
