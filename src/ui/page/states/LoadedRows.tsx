import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { isKnown, type Loaded } from '#/core/loader';
import { type PageData, rowsOf } from '#/core/rows';

interface Props<Row> {
  record: Loaded<PageData<Row>>;
  children: (rows: Row[]) => ReactNode;
  /** Keeps their place until the answer comes. */
  waiting?: ReactNode;
  /** The answer was that there are none. */
  none?: ReactNode;
}

/** What a block says of its rows. Without an answer it says nothing, and their record loads again by itself. */
export const LoadedRows = observer(function LoadedRows<Row>({ record, children, waiting, none }: Props<Row>) {
  const rows = rowsOf(record.value);
  if (rows.length > 0) return children(rows);
  if (isKnown(record)) return none;
  return record.isPending ? waiting : null;
});
