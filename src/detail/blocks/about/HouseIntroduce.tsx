/*
 * Shows the texts on a house for sale under tabs, one section at a time. Each section names its
 * source, the loaded introduction or the estate handed in, and the keys to read from it. Choosing
 * a tab changes what is read, while the introduction's loader stays the same.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isKnown, useLoader } from '#/core/loader';
import type { Estate } from '#/core/records/estate';
import type { HouseIntroduction } from '#/core/records/house';
import { RealHouseService } from '#/services/api/RealHouseService';
import { Block, BlockTitle, EmptyText } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import type { HouseIntroduceProps } from '#/ui/detail/blockProps';
import { INTRODUCTION_SECTIONS } from '#/ui/detail/tables';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

type Section = (typeof INTRODUCTION_SECTIONS)[number];

const TITLES = INTRODUCTION_SECTIONS.map(({ name }) => name);

/** What agent and owner say of a house for sale, and what is known of its estate. */
export const HouseIntroduce = memo(function HouseIntroduce({ guid, estateInfo }: HouseIntroduceProps) {
  const [chosen, choose] = useState(0);
  const introduction = useLoader(() => RealHouseService.getRealHouseIntroductionById(guid));
  const section = INTRODUCTION_SECTIONS[chosen] ?? INTRODUCTION_SECTIONS[0];
  // An estate of null counts as answered and one of undefined as still awaited. Until the
  // section's own source has answered, the panel stays blank instead of claiming there is nothing.
  const hasAnswered = section.source === 'estate' ? estateInfo !== undefined : isKnown(introduction);
  const text = textOf(section, introduction.value, estateInfo);
  return (
    <Block>
      <BlockTitle title="房源介绍" />
      <BlockTabs titles={TITLES} chosen={chosen} onChoose={choose} style={CFlex.sb} />
      <View role="tabpanel" style={[styles.panel, !text && CFlex.cc]}>
        {text ? <Text style={styles.text}>{text}</Text> : hasAnswered && <EmptyText text={`暂无${section.name}`} />}
      </View>
    </Block>
  );
});

/**
 * Joins the section's texts without a separator. join turns missing values into nothing, so 有公交。,
 * undefined and 有商场。 give 有公交。有商场。, and a section without texts gives an empty string.
 */
function textOf(section: Section, introduction?: HouseIntroduction | null, estate?: Estate | null): string {
  const texts =
    section.source === 'estate'
      ? section.keys.map((key) => estate?.[key])
      : section.keys.map((key) => introduction?.[key]);
  return texts.join('');
}

const styles = StyleSheet.create({
  // Room for the usual three lines, so that the page stands still while the text comes or changes.
  panel: { minHeight: 69, marginTop: 12 },
  text: { fontSize: 14, lineHeight: 23, color: CColor.CommonBlack },
});
