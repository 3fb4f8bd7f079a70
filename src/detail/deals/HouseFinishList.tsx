/*
 * Shows past deals as a paged list of cards, with an optional filter bar above it and a button
 * back to the top once the reader is far enough down. The model made for the visit supplies paging
 * and filter; the screen itself keeps just the list handle and a scroll flag. An empty set of
 * filter items hides the bar.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { getWindow } from '#/platform/device';
import { FilterBar } from '#/ui/filter/FilterBar';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { DealCard } from './DealCard';
import { HouseFinishListModel } from './HouseFinishList.model';

export default observer(function HouseFinishListScreen(params: RouteParams['houseFinishList']) {
  const { paging, filter } = useModel((visit) => new HouseFinishListModel(visit, params));
  const list = useRef<PageListHandle>(null);
  // Compared against a quarter of the window height: at a height of 800, an offset of 200 is not
  // yet far down and 201 is.
  const [isFarDown, setIsFarDown] = useState(false);
  // The handle has two users: the ref serves the back-to-top button, and paging receives it
  // through its own attach. Dropping one of the two lines leaves that user without the list.
  const attach = (handle: PageListHandle) => {
    list.current = handle;
    paging.attach(handle);
  };
  return (
    <RenderRoot style={styles.page}>
      <RenderHeader title="小区成交历史" />
      {filter.items.length > 0 && <FilterBar {...filter.barProps} searchType={0} />}
      <PageList
        {...paging.listProps}
        onRef={attach}
        onScroll={({ nativeEvent }) => setIsFarDown(nativeEvent.contentOffset.y > getWindow().HEIGHT / 4)}
        renderItem={({ item }) => <DealCard deal={item} />}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
      {isFarDown && <BackToTopButton list={list} />}
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
});
