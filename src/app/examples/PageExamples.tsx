/*
 * Stacks samples of headers, a grid of checkable papers, and the loading, empty and skeleton
 * states in one scrolling page. Only the first PageHeader, outside the scroll view, belongs to the
 * page itself; the headers inside are samples. Everything is fixed data, so the page needs no
 * model and no state.
 */
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { PageHeader, WhiteSpacer } from '#/ui/page/PageHeader';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RightIcon } from '#/ui/page/RightIcon';
import { RenderLoading } from '#/ui/page/states/Loading';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { DetailEmpty, LoadDetail, SkeletonList } from '#/ui/page/states/Skeleton';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * Used in two different headers, to compare how they deal with a title that is long for a phone's
 * width.
 */
const LONG_TITLE = '嘉州长卷天街江山云著二期临江高层住宅成交记录';
/**
 * Five entries for the grid. The index alone decides the ticks: 0 and 1 are below 2, so 房产证 and
 * 身份证 are ticked and the other three are not, and a tap has no handler here to change that.
 */
const PAPERS = ['房产证', '身份证', '户口本', '结婚证', '契税票'];

/** Headers, the empty state and the skeletons. */
export default function PageExamples() {
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="页头与页面状态" />
      <RenderScrollView noMore contentContainerStyle={styles.samples}>
        <WhiteSpacer />
        <PageHeader title={LONG_TITLE} rightComponent={<Icon name="share-alt" size={20} />} />
        <PageHeader title="福利津贴" backgroundColor={CColor.CommonPurple} noSplit />
        <RenderHeader title={LONG_TITLE} showRight split />
        <LAYOUT.RenderHeaderImage title="资金监管" url={`${IMAGE_OTHER_URL}/app_agent_shop_bg.png`} />
        <View style={styles.grid}>
          <LAYOUT.Layout
            data={PAPERS}
            renderItem={(paper, index) => (
              <View style={styles.cell}>
                <LAYOUT.CheckBox multiple choose={index < 2} />
                <Text style={CStyle.label}>{paper}</Text>
                <RightIcon />
              </View>
            )}
          />
        </View>
        <View style={styles.grid}>
          <RenderLoading />
        </View>
        <View style={styles.sample}>
          <RenderEmpty emptyComponentText="暂无浏览记录" />
        </View>
        <View style={styles.sample}>
          <SkeletonList row={3} />
        </View>
        <View style={styles.tallSample}>
          <DetailEmpty />
        </View>
        <View style={styles.tallSample}>
          <LoadDetail />
        </View>
      </RenderScrollView>
    </RenderRoot>
  );
}

/**
 * Content of a scroll view has no bounded height, so a child that stretches to fill its parent
 * would find nothing to fill. The fixed heights of 230 and 600 give the states a box of their own,
 * and the gap of 10 lets the page's background part the samples.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  samples: { gap: 10 },
  grid: { paddingHorizontal: 15, backgroundColor: CColor.CommonWhite },
  cell: { ...CFlex.row, ...CFlex.sc, height: 44, gap: 6 },
  sample: { height: 230, backgroundColor: CColor.CommonWhite },
  tallSample: { height: 600 },
});
