/*
 * Chooses what to show in place of an agent's houses from the state of their paging.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT } from '#/core/records/house';
import { Loading } from '#/ui/page/states/Loading';
import { SkeletonList } from '#/ui/page/states/Skeleton';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { TabbedHouses } from './TabbedHouses';

/** Stands in for an agent's houses: placeholder rows while they load, else why there are none. */
export const NoHouses = observer(function NoHouses(props: {
  houses: Pick<TabbedHouses<{ tradeType: number }>, 'paging' | 'shown'>;
}) {
  const { paging, shown } = props.houses;
  // Loading is tested before failure, so a retry in progress shows the placeholder rows and not
  // the old error.
  if (paging.isLoading || !paging.isLoaded) {
    return (
      <View style={styles.placeholder}>
        <SkeletonList row={3} />
      </View>
    );
  }
  if (paging.hasFailed) return <Loading onRetry={paging.retry} />;
  // The wording follows shown, not marked, because shown is the trade that the empty answer
  // belongs to. Any trade other than RENT reads as for sale.
  return <Text style={styles.text}>{`该经纪人暂无${shown.tradeType === RENT ? '在租' : '在售'}房源哟`}</Text>;
});

const styles = StyleSheet.create({
  placeholder: { height: 316 },
  text: { paddingVertical: 48, textAlign: 'center', fontSize: 14, color: CColor.CommonDarkGray },
});
