/*
 * Draws the project list from its model: the header, the filter bar, a grid of cards and a button
 * back to the top. The model is given the route's params, and title, rows and filter state are
 * read from it while rendering, so the observer redraws when they change.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { FilterBar } from '#/ui/filter/FilterBar';
import { cardGrid } from '#/ui/list/cardGrid';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { MessageButton } from '#/ui/page/topBar';
import { CColor } from '#/ui/style';
import { useListHandle } from '../useListHandle';
import { NewEstateListModel } from './NewEstateList.model';

const SEARCH_BOX_WITHOUT_CANCEL = 99;
/**
 * Ten rows still show no button; the eleventh brings it.
 */
const ROWS_WITHOUT_WAY_BACK = 10;

/**
 * Best sellers get no filter bar, as their model loads no items for it and keeps one page.
 */
export default observer(function NewEstateList(params: RouteParams['newEstateList']) {
  const page = useModel((visit) => new NewEstateListModel(visit, params));
  // The same handle serves the list, through onRef, and the button that scrolls it.
  const { list, onRef } = useListHandle(page.paging);

  return (
    <RenderRoot style={styles.page}>
      <PageHeader title={page.title} rightComponent={<MessageButton />} noSplit={!page.isHotSale} />
      {!page.isHotSale && (
        <FilterBar
          {...page.filter.barProps}
          searchType={SEARCH_BOX_WITHOUT_CANCEL}
          placeholder="请输入楼盘名进行查询"
        />
      )}
      <PageList
        {...cardGrid(page)}
        isLoaded
        startsAtTop
        onRef={onRef}
        header={<View style={styles.gap} />}
        renderItem={({ item }) => <EstateItemCard estate={item} />}
      />
      {page.paging.rows.length > ROWS_WITHOUT_WAY_BACK && <BackToTopButton list={list} />}
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  gap: { height: 12 },
});
