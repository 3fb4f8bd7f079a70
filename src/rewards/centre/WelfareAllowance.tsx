/*
 * Puts the coin centre on the screen: the head and the mixed feed in one scrolling list, a
 * floating button for questions, and the task sheet on top. The model is made for this visit and
 * begins loading by itself, so the screen only reads from it and passes touches on. Until the
 * coins have come, a plain header and a loading sign stand in for all of it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { useWindow } from '#/platform/device';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import { isAtEnd } from '#/ui/list/useScrollRest';
import { Picture } from '#/ui/Picture';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { Loading, RenderLoading } from '#/ui/page/states/Loading';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { CoinHead, useHeadHeight } from './CoinHead';
import { TaskSheet } from './TaskSheet';
import { WelfareAllowanceModel } from './WelfareAllowance.model';

export default observer(function WelfareAllowanceScreen(params: RouteParams['welfareAllowance']) {
  const centre = useModel((visit) => new WelfareAllowanceModel(visit, params));
  const { houses } = centre.feed;
  // Beside the heading of the feed, where it covers no button of the head or of the first cards.
  const bottom = Math.max(useWindow().HEIGHT - useHeadHeight() - 46, 20);

  // The hooks all stand above this early return, since React needs them to run in the same order
  // at each render.
  if (centre.coins.isPending) {
    return (
      <View style={styles.page}>
        <RenderHeader backgroundColor="transparent" />
        <RenderLoading />
      </View>
    );
  }
  // Rows are sorted into kinds by isEstate first, the mark that the feed puts on estates, and
  // otherwise by type, as with "card" and "live". Retrying is offered only after a failure. The
  // next page is asked for when a fling comes to rest at the end of the list.
  return (
    <View style={styles.page}>
      <TwoColumnList
        data={houses.rows}
        renderItem={({ item }) => drawMixedRow({ item, tradeType: SALE, handleHouseCard: centre.openHouseCard })}
        getItemType={(row) => (row.isEstate ? 'estate' : row.type)}
        header={<CoinHead centre={centre} />}
        onRetry={houses.hasFailed ? houses.retry : undefined}
        showEmptyComponent={<View />}
        showFooterComponent={<Loading noMore={houses.noMore} />}
        style={styles.page}
        contentContainerStyle={styles.list}
        onMomentumScrollEnd={(event) => isAtEnd(event) && houses.loadMore()}
      />
      <Tap label="常见问题" onPress={centre.openQuestions} style={[styles.questions, { bottom }]}>
        <Picture source={`${IMAGE_ICON_URL}/app_icon_common_problem.png`} style={StyleSheet.absoluteFill} />
      </Tap>
      <TaskSheet centre={centre} />
    </View>
  );
});

/**
 * The questions button gets its distance from the bottom at render. In a window 900 high with a
 * head of 500 it is 354, and it does not go below 20.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  list: { paddingHorizontal: 6 },
  questions: { position: 'absolute', right: 12, width: 40, height: 40 },
});
