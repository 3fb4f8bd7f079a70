import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { TextBox } from '#/ui/form/report';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Heading } from '../parts/Heading';
import { type BlockProps, Fact } from './ListingFacts';

export const SelfRecommendation = observer(function SelfRecommendation({ page, record, onFocus }: BlockProps) {
  const phrases = rowsOf(page.phrases.value?.houseOwnerRecommend).flatMap(({ text }) => text || []);
  return (
    <>
      {rowsOf(record.Params).map(
        ({ Name, Value }, index) => !!Value && <Fact key={index} label={`${Name}:`} value={Value} />,
      )}
      <Heading text="房主自荐:" />
      <View style={styles.chips}>
        {phrases.map((phrase) => {
          const isChosen = page.chosenPhrases.includes(phrase);
          return (
            <Tap
              key={phrase}
              role="checkbox"
              aria-checked={isChosen}
              onPress={() => page.togglePhrase(phrase)}
              style={[styles.chip, isChosen && styles.chosen]}
            >
              <Text numberOfLines={1} style={[styles.phrase, isChosen && styles.chosenPhrase]}>
                {phrase}
              </Text>
            </Tap>
          );
        })}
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

const styles = StyleSheet.create({
  chips: { ...CFlex.row, ...CFlex.warp, marginBottom: 8, gap: 8 },
  chip: { ...CFlex.cc, width: '31.5%', height: 36, borderRadius: 6, backgroundColor: CColor.PaleGray },
  chosen: { backgroundColor: CColor.CommonPurple },
  phrase: { fontSize: 13, color: CColor.CommonBlack },
  chosenPhrase: { color: CColor.CommonWhite },
});
