import { observer } from 'mobx-react-lite';
import { Loading } from '#/ui/page/states/Loading';
import type { Paging } from '#/ui/paging';

interface Props {
  paging: Pick<Paging<unknown>, 'rows' | 'noMore' | 'hasFailed' | 'retry'>;
  text?: string;
}

/** The end of a paged list that has rows: loading, the end text, or the way on after a failed page. */
export const PagingFooter = observer(function PagingFooter({ paging, text }: Props) {
  if (paging.hasFailed) return <Loading onRetry={paging.retry} />;
  return paging.rows.length > 0 ? <Loading noMore={paging.noMore} text={text} /> : null;
});
