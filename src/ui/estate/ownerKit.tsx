/*
 * Fills a choice row with an estate's cover, name, price, facts and tags, and gives it two
 * actions: opening the detail page and handing the item to `handleClick`. The choice is not kept
 * here but comes with the item, which is why its type has to be `Choosable`.
 */
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { NewEstate } from '#/core/records/newHome';
import type { Accompanied } from '#/core/routes';
import { Constants } from '#/core/settings/Constants';
import type { Choosable } from '../row/ChoiceMark';
import { ChoiceRow } from '../row/ChoiceRow';
import { Cover, MediaMarks } from '../row/Cover';
import { ChipLine, Facts } from '../row/lines';
import { Price } from '../row/Price';
import { getTagName } from '../row/tags';
import { EstateName } from './EstateName';
import { proposedFacts } from './estateTexts';

interface EstateItemProps<Estate> {
  /**
   * Handed back to `handleClick` as the same object, in the caller's own type.
   */
  item: Estate;
  handleClick?: (item: Estate) => void;
  /** Who proposes it. */
  cameWith: () => Required<Accompanied>;
}

/** An estate that an agent proposes for a viewing. */
export function ProposedEstateItem<Estate extends Choosable<NewEstate>>(props: EstateItemProps<Estate>) {
  // Without `handleClick`, `onChoose` is undefined and not an empty function, so the choice row
  // can tell that there is nothing to choose.
  const { item, handleClick, cameWith } = props;
  return (
    <ChoiceRow
      item={item}
      name={item.name}
      onOpen={() => push('newEstateDetail', { estateGuid: item.guid, cityCode: item.cityCode, ...cameWith() })}
      onChoose={handleClick && (() => handleClick(item))}
      cover={
        <Cover source={item.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cover}>
          <MediaMarks of={item} />
        </Cover>
      }
    >
      <EstateName name={item.name} kind={item.propertyTypeDesc} look="framed" />
      <Price amount={item.averagePrice} unit="元/平" />
      <Facts text={proposedFacts(item)} />
      <ChipLine chips={getTagName(item.tags, 3)} />
    </ChoiceRow>
  );
}

const styles = StyleSheet.create({
  cover: { width: 110, height: 85 },
});
