import { observer } from 'mobx-react-lite';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { Loading } from '#/ui/page/states/Loading';
import type { Paging } from '#/ui/paging';
import { PageList, type PageListProps } from './PageList';
import { isAtEnd } from './useScrollRest';

interface Props<Row> extends Omit<PageListProps<Row>, 'data'> {
  paging: Pick<Paging<unknown>, 'isLoading' | 'noMore' | 'hasFailed' | 'pullEmptied' | 'retry' | 'loadMore'>;
  data: readonly Row[];
  /** Says that nothing has come yet: without it the list would end under no row at all. */
  showEmptyComponent: ReactElement;
}

/**
 * A paged list whose only waiting sign is its footer. A pull empties it, and the next page is asked for when a
 * scroll comes to rest at its end. The empty view stands in for the footer.
 */
export const FooterList = observer(function FooterList<Row>({ paging, ...list }: Props<Row>) {
  const showsEmptyView = list.data.length === 0 && !paging.isLoading;
  return (
    <PageList
      {...list}
      isLoaded
      isWaiting={!showsEmptyView}
      onRetry={paging.hasFailed ? paging.retry : undefined}
      placeholder={<View />}
      showScroll={false}
      onRefresh={paging.pullEmptied}
      onMomentumScrollEnd={(event) => isAtEnd(event) && paging.loadMore()}
      showFooterComponent={showsEmptyView ? null : <Loading noMore={paging.noMore} />}
    />
  );
});
