import { observer } from 'mobx-react-lite';
import type { ReactElement, ReactNode } from 'react';
import type { Loaded } from '#/core/loader';
import { LoadFailure } from './LoadFailure';
import { RenderLoading } from './Loading';

interface Props<Value> {
  record: Loaded<Value>;
  children: (value: Value) => ReactNode;
  /** Stands in until the answer comes; by default the waiting sign. */
  waiting?: ReactElement;
  /** The answer was that there is none. Null for a record that always has a value, as a `required` one has. */
  none: ReactElement | null;
}

/** What a screen says of a record: nothing before it has come, and after a failure the way to try again. */
export const WhenLoaded = observer(function WhenLoaded<Value>({ record, children, waiting, none }: Props<Value>) {
  const { value, failure, isPending } = record;
  if (value !== undefined) return children(value);
  if (failure) return <LoadFailure failure={failure} onRetry={record.restart} />;
  return isPending ? (waiting ?? <RenderLoading />) : none;
});
