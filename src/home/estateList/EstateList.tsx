/*
 * Shows the estate list with its search field, filter bar and ranking strip. EstateListModel does
 * the work: its filter and paging supply ready-made props for the controls, and the screen decides
 * only how a row and the footer look. The list's handle is shared between the paging and the
 * button that leads back to the top.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { FilterBar } from '#/ui/filter/FilterBar';
import { SearchField } from '#/ui/form/SearchField';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Picture } from '#/ui/Picture';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RightIcon } from '#/ui/page/RightIcon';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { MessageButton, TopBar } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { EstateListModel, RANKING_HEADER } from './EstateList.model';
import { EstateRow } from './EstateRow';

export default observer(function EstateList(params: RouteParams['estateList']) {
  // The model is built from the visit and the route's params, so a search text given by the caller
  // is in the filter from the start.
  const page = useModel((visit) => new EstateListModel(visit, params));
  const { filter, paging } = page;
  const list = useRef<PageListHandle>(null);
  // The ranking header is a row as well, so one row means that no estate was found. Asking for
  // noMore too keeps the empty picture away while pages may still come. If recommended estates
  // lead the list there are at least two rows, and the usual footer stays. Another fixed row in
  // the model would require a change here.
  const hasFoundNothing = paging.noMore && paging.rows.length === 1;
  // The header is a string and an estate an object, so typeof gives the two kinds of row different
  // item types. The comparison with RANKING_HEADER also narrows the type, so EstateRow receives an
  // estate only.
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <SearchField {...filter.fieldProps} placeholder="请输入小区" maxLength={20} />
        <MessageButton />
      </TopBar>
      <FilterBar {...filter.barProps} />
      <PageList
        {...paging.listProps}
        showScroll={false}
        getItemType={(row) => typeof row}
        renderItem={({ item }) =>
          item === RANKING_HEADER ? <RankingHeader title={page.rankingTitle} /> : <EstateRow estate={item} />
        }
        showFooterComponent={
          hasFoundNothing ? (
            <EmptyPicture text="没有搜索到任何信息" style={styles.empty} />
          ) : (
            <PagingFooter paging={paging} />
          )
        }
        onRef={(handle) => {
          // The handle goes to two places: the ref serves the button, and attach below gives the
          // paging its access to the list.
          list.current = handle;
          paging.attach(handle);
        }}
      />
      <BackToTopButton list={list} />
    </RenderRoot>
  );
});

/**
 * Only the title depends on the city. A tap opens the houseNewList screen and passes the tab to
 * choose as a parameter; the city is not passed along.
 */
function RankingHeader({ title }: { title: string }) {
  const open = () => push('houseNewList', { chooseTab: { name: '人气小区榜', value: '4', choose: true } });
  return (
    <Tap onPress={open} style={styles.ranking}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_chart.png`} style={styles.chart} />
      <Text numberOfLines={1} style={styles.rankingTitle}>
        {title}
      </Text>
      <RightIcon size={10} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  empty: { paddingTop: 80 },
  ranking: { ...CFlex.row, ...CFlex.sc, height: 40, paddingHorizontal: 15, gap: 6, backgroundColor: '#FEF6E9' },
  chart: { width: 18, height: 18 },
  rankingTitle: { flex: 1, fontSize: 14, fontWeight: 'bold', color: '#9A6423' },
});
