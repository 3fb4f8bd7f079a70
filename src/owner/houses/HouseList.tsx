import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Loaded } from '#/core/loader';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';

interface Props<Row> {
  rows: Row[];
  renderRow: (row: Row) => ReactElement;
  onRefresh?: () => Promise<unknown>;
  /** Where the rows come from. */
  record: Loaded<unknown>;
  /** Stands there once it is known that there are none. */
  empty: ReactElement;
}

/** An owner has a handful of houses, which come in one reply. */
export function HouseList<Row>({ rows, renderRow, onRefresh, record, empty }: Props<Row>) {
  const [isRefreshing, setIsRefreshing] = useState(false);

  async function refresh() {
    setIsRefreshing(true);
    await onRefresh?.();
    setIsRefreshing(false);
  }

  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => renderRow(item)}
      ListEmptyComponent={
        <WhenLoaded record={record} waiting={<View />} none={empty}>
          {() => empty}
        </WhenLoaded>
      }
      refreshing={isRefreshing}
      onRefresh={onRefresh && refresh}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 20 },
});
