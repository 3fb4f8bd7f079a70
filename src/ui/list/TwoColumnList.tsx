import { PageList, type PageListProps } from './PageList';

/** Cards in two columns, the first on the left. It is the page's one list: what stands above is its `header`. */
export function TwoColumnList<Row>(props: PageListProps<Row>) {
  return <PageList isLoaded showScroll={false} showFooterComponent={null} {...props} masonry numColumns={2} />;
}
