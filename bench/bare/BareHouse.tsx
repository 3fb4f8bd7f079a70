/*
 * Loads one house by its guid and draws its picture and price once the last of four requests has
 * been answered.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { ImageView } from '#/platform/imageView';
import { Text } from '#/ui/Text';
import { ask, CITY } from './ask';

/** The four requests of the house page in a row, then one picture and one text. */
export default function BareHouse({ guid }: { guid: string }) {
  const [house, setHouse] = useState<RealHouse>();
  // The void keeps the promise from being returned, since React takes an effect's return value for
  // its cleanup.
  useEffect(() => void load(guid).then(setHouse), [guid]);
  return (
    <View testID="screen-houseDetail">
      {house && <ImageView source={house.coverImage} style={styles.cover} />}
      {house && <Text>{`${house.price}万挂牌价`}</Text>}
    </View>
  );
}

/**
 * Each request waits for the one before. The last needs the estateGuid from the second; the other
 * three answers are awaited but not used.
 */
async function load(guid: string): Promise<RealHouse> {
  await ask(`/house/resource/${guid}?refGuid=${guid}`);
  const house = await ask(`/real/customer/realhouse/${guid}`);
  await ask('/real/customer/realhouse/agent/recommendV3', { houseGuid: guid, limitCount: 5, cityCode: CITY });
  await ask(`/house/customer/house/estate/${house.estateGuid}`);
  return house;
}

const styles = StyleSheet.create({
  cover: { height: 250 },
});
