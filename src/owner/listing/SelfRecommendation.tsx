/*
 * Shows the filled-in parameters of a listing and lets the owner recommend it, by picking ready
 * phrases and by typing up to 150 characters. The page supplies the phrases, says which are chosen
 * and takes every toggle. What she types goes through `page.update` into the record's
 * `OwnerComment` and is read back from there, so the component holds no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { Tags } from '#/ui/form/rating';
import { TextBox } from '#/ui/form/report';
import { CColor, CFlex } from '#/ui/style';
import { Heading } from '../parts/Heading';
import { type BlockProps, Fact } from './ListingFacts';

export const SelfRecommendation = observer(function SelfRecommendation({ page, record, onFocus }: BlockProps) {
  // An entry without text falls out here, because `flatMap` flattens `[]` to nothing: the texts
  // "A", "" and "B" give two tags.
  const phrases = rowsOf(page.phrases.value?.houseOwnerRecommend).flatMap(({ text }) => text || []);
  return (
    <>
      {rowsOf(record.Params).map(
        ({ Name, Value }, index) => !!Value && <Fact key={index} label={`${Name ?? ''}:`} value={Value} />,
      )}
      <Heading text="房主自荐:" />
      <View style={styles.tags}>
        <Tags tags={phrases} chosen={phrases.filter(page.isChosen)} onToggle={page.togglePhrase} look={styles} />
      </View>
      <TextBox
        placeholder="请输入..."
        maxLength={150}
        value={record.OwnerComment ?? ''}
        onChangeText={(OwnerComment) => page.update({ OwnerComment })}
        onFocus={onFocus}
      />
    </>
  );
});

/**
 * `Tags` receives this whole sheet as its `look`, so the tag and text entries are used there and
 * not in the markup above.
 */
const styles = StyleSheet.create({
  tags: { ...CFlex.row, ...CFlex.warp, marginBottom: 8, gap: 8 },
  tag: { ...CFlex.cc, width: '31.5%', height: 36, borderRadius: 6, backgroundColor: CColor.PaleGray },
  chosenTag: { backgroundColor: CColor.CommonPurple },
  text: { fontSize: 13, color: CColor.CommonBlack },
  chosenText: { color: CColor.CommonWhite },
});
