/*
 * Fetches the first ten houses and draws them in two columns. The answer goes into an observable
 * array outside the component, and the observer draws again when it changes. The request and the
 * card also serve the bare sale list, which keeps its houses in its own state.
 */
import { FlashList } from '@shopify/flash-list';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { ImageView } from '#/platform/imageView';
import { Text } from '#/ui/Text';
import { ask, CITY } from './ask';

/**
 * Not deep, so MobX watches the array but leaves the records in it plain objects.
 */
const houses = observable.array<RealHouse>([], { deep: false });

export async function askForHouses(filter?: object): Promise<RealHouse[]> {
  // The filter is spread last, so it adds to the defaults or overrides them: { room: [1] } adds a
  // field, { page: 2 } would replace the 1.
  const query = { cityCode: CITY, tradeType: 2, page: 1, itemsPerPage: 10, ...filter };
  return (await ask('/real/customer/realhouse/page/v2', query)).records;
}

/**
 * Reading houses.slice() while drawing subscribes the component, and hands the list a new array
 * after each change.
 */
export const BareList = observer(function BareList({ onLoad }: { onLoad(): void }) {
  useEffect(() => void askForHouses().then((first) => runInAction(() => houses.replace(first))), []);
  return (
    <FlashList data={houses.slice()} numColumns={2} onLoad={onLoad} renderItem={({ item }) => <Card house={item} />} />
  );
});

/** One picture and one text, as large as a card of the app: both scroll past as many houses. */
export function Card({ house }: { house: RealHouse }) {
  return (
    <View style={styles.card}>
      <ImageView source={`${house.coverImage}?imageView2/1/w/520/h/360/q/75`} style={styles.cover} />
      <Text>{`${house.title}\n${house.room}室${house.hall}厅\n${house.price}万`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { height: 320, padding: 6 },
  cover: { height: 170 },
});
