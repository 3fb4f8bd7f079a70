import { observer } from 'mobx-react-lite';
import { Loading } from '#/ui/page/states/Loading';
import type { Paging } from '#/ui/paging';

interface Props {
  paging: Pick<Paging<unknown>, 'rows' | 'noMore'>;
  text?: string;
}

/** The end of a `PageList` that has rows: more is coming, or this was all. */
export const PagingFooter = observer(function PagingFooter({ paging, text }: Props) {
  return paging.rows.length > 0 ? <Loading noMore={paging.noMore} text={text} /> : null;
});
