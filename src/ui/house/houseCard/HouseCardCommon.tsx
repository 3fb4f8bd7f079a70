/*
 * Turns the lines that `houseCardLines` works out into rows of a small picture and a text. A card
 * that states no wish yields an empty list, and nothing is drawn.
 */
import { StyleSheet, View } from 'react-native';
import type { HouseHuntingCard } from '#/core/records/demand';
import { type AppPictureName, appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { houseCardLines } from './houseCardLines';

/** What a find-house card asks for, except its budget: a line for each wish that is stated. */
export function HouseCardCommon({ data }: { data: HouseHuntingCard }) {
  // The picture's name can serve as key because `houseCardLines` uses a different picture for each
  // of its lines.
  return houseCardLines(data).map((line) => <HouseCardLine key={line.picture} {...line} />);
}

/**
 * Exported so that a line from elsewhere can take the same look.
 */
export function HouseCardLine({ picture, text }: { picture: AppPictureName; text: string }) {
  return (
    <View style={styles.line}>
      <Picture source={appPictures[picture]} style={styles.picture} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10, paddingVertical: 3 },
  picture: { width: 15, height: 17, marginTop: 1.5 },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
});
