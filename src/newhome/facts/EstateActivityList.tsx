/*
 * Shows an estate's news as a timeline under a row of category tabs. The model keeps the chosen
 * category and the pages; a tap on a tab goes to its choose method, and the list follows. The tabs
 * stay away until there is at least one category, while the list is drawn from the start.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { EstateNews } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { StateChip, TitleLine } from '../houseTypes/houseTypeParts';
import { EstateActivityListModel } from './EstateActivityList.model';
import { newsDay } from './newsDay';

export default observer(function EstateActivityList(params: RouteParams['estateActivityList']) {
  const page = useModel((visit) => new EstateActivityListModel(visit, params));
  const { categories } = page;

  // The list's onRefresh stands after the spread listProps and replaces any handler in them, so
  // that a pull reloads the categories and their counts along with the news.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="动态列表" />
      {categories.length > 0 && (
        <View role="tablist" style={styles.tabs}>
          {categories.map((category) => {
            // The choice is compared by value, not by object, so it survives a reload that brings
            // new category objects. The same value is the tab's key and has to differ between
            // categories.
            const isChosen = category.categoryValue === page.categoryValue;
            // A missing name reads as an empty text and a missing count as 0, so the label keeps
            // its brackets, as in "(0)". The hitSlop of 4 on each side just fills the gap of 8
            // between two tabs without overlapping.
            return (
              <Tap
                key={category.categoryValue}
                role="tab"
                aria-selected={isChosen}
                hitSlop={4}
                onPress={() => page.choose(category)}
                style={[styles.tab, isChosen && styles.chosenTab]}
              >
                <Text style={[styles.tabText, isChosen && styles.white]}>
                  {`${category.categoryName ?? ''}(${category.count ?? 0})`}
                </Text>
              </Tap>
            );
          })}
        </View>
      )}
      <PageList
        {...page.paging.listProps}
        onRefresh={page.refresh}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => <Step news={item} />}
        showFooterComponent={<PagingFooter paging={page.paging} />}
      />
    </RenderRoot>
  );
});

/**
 * One entry of the timeline, with the rail at its left and the story beside it. Pictures are keyed
 * by their address, so an address should occur once in a story.
 */
function Step({ news }: { news: EstateNews }) {
  return (
    <View style={styles.step}>
      <View style={styles.rail}>
        <View style={styles.ring} />
        <View style={styles.line} />
      </View>
      <View style={styles.story}>
        <Text style={styles.date}>{newsDay(news)}</Text>
        <TitleLine text={news.title ?? ''}>
          <StateChip text={news.tag} />
        </TitleLine>
        <Text style={styles.content}>{news.content}</Text>
        <View style={styles.pictures}>
          {rowsOf(news.imageList).map((address) => (
            <Picture key={address} source={address} photo style={styles.picture} />
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * The date's line height of 15 equals the ring's height, which keeps the two level at the top. The
 * line under the ring takes the rest of the rail through flex, and the space between entries is
 * padding inside the story, so the line can run on to the next ring.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  tabs: { ...CFlex.row, ...CFlex.warp, ...CStyle.border_bottom, gap: 8, paddingHorizontal: 15, paddingVertical: 12 },
  tab: { ...CFlex.cc, height: 30, paddingHorizontal: 12, borderRadius: 15, borderWidth: 1, borderColor: '#DDDDE2' },
  chosenTab: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  tabText: { fontSize: 13, color: CColor.CommonBlack },
  white: { color: CColor.CommonWhite },
  list: { paddingTop: 18 },
  step: { ...CFlex.row, gap: 12, paddingHorizontal: 15 },
  rail: { alignItems: 'center' },
  ring: { width: 15, height: 15, borderRadius: 8, borderWidth: 2, borderColor: CColor.CommonPurple },
  line: { flex: 1, width: 1, backgroundColor: '#DDDDE2' },
  story: { flex: 1, gap: 6, paddingBottom: 20 },
  date: { fontSize: 12, lineHeight: 15, color: CColor.CommonDarkGray },
  content: { fontSize: 14, lineHeight: 21, color: CColor.CommonGeneralGray },
  pictures: { ...CFlex.row, ...CFlex.warp, gap: 6 },
  picture: { width: 110, height: 80, borderRadius: 4 },
});
