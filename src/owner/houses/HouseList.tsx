import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';

interface Props<Row> {
  rows: Row[];
  renderRow: (row: Row) => ReactElement;
  onRefresh?: () => Promise<unknown>;
  empty?: ReactElement;
}

/** An owner has a handful of houses, which come in one reply. */
export function HouseList<Row>({ rows, renderRow, onRefresh, empty }: Props<Row>) {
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
      ListEmptyComponent={empty}
      refreshing={isRefreshing}
      onRefresh={onRefresh && refresh}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 20 },
});
