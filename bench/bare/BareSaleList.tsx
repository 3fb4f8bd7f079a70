import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { Text } from '#/ui/Text';
import { ask, CITY } from './ask';
import { askForHouses, Card } from './BareList';

/** The two requests of the sale list in a row, then its houses, under a button that filters for one room. */
export default function BareSaleList() {
  const [houses, setHouses] = useState<RealHouse[]>([]);
  useEffect(() => void load().then(setHouses), []);
  return (
    <View testID="screen-sellHouseList" style={styles.page}>
      <Text role="button" onPress={() => askForHouses({ room: [1] }).then(setHouses)}>
        确定
      </Text>
      <FlashList
        testID="list"
        data={houses}
        numColumns={2}
        CellRendererComponent={NumberedRow}
        renderItem={({ item }) => <Card house={item} />}
      />
    </View>
  );
}

/** The measure finds the first row by its number, as in the app. */
function NumberedRow({ index, ...frame }: ViewProps & { index: number }) {
  return <View {...frame} {...{ dataSet: { row: index } }} />;
}

async function load(): Promise<RealHouse[]> {
  await ask(`/real/house/customer/houseTOP/houseTopList?cityCode=${CITY}&tradeType=2`);
  return askForHouses();
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
