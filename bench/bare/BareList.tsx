import { FlashList } from '@shopify/flash-list';
import { Image } from 'expo-image';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { Text } from '#/ui/Text';

const houses = observable.array<RealHouse>([], { deep: false });

async function load() {
  const response = await fetch('/api/real/customer/realhouse/page/v2', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ cityCode: '156511100', tradeType: 2, page: 1, itemsPerPage: 10 }),
  });
  const { data } = await response.json();
  runInAction(() => houses.replace(data.records));
}

export const BareList = observer(function BareList() {
  useEffect(() => void load(), []);
  return <FlashList data={houses.slice()} renderItem={({ item }) => <BareRow house={item} />} />;
});

function BareRow({ house }: { house: RealHouse }) {
  return (
    <View style={styles.row}>
      <Image source={`${house.coverImage}?imageView2/1/w/520/h/360/q/75`} style={styles.cover} />
      <Text style={styles.text}>{`${house.title}\n${house.room}室${house.hall}厅`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, padding: 12 },
  cover: { width: 120, height: 90 },
  text: { flex: 1 },
});
