import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { NewEstate } from '#/core/records/newHome';
import { Constants } from '#/core/settings/Constants';
import { Cover } from '../row/Cover';
import { ListRow } from '../row/frames';
import { ChipLine, Facts, Title } from '../row/lines';
import { Price } from '../row/Price';
import { getTagName } from '../row/tags';
import { CColor } from '../style';
import { viewingFacts } from './estateTexts';

/** A new-home project among the stops of a viewing. `callback` runs instead of opening it. */
export function EstateItem({ item, callback }: { item: NewEstate; callback?: () => void }) {
  const { houseGuid: estateGuid, cityCode } = item;

  return (
    <ListRow
      onPress={callback ?? (() => push('newEstateDetail', { estateGuid, cityCode }))}
      cover={<Cover source={undefined} fallback={Constants.DEFAULT_ESTATE} style={styles.cover} />}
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
