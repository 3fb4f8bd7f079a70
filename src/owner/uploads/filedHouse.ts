import { Loader } from '#/core/loader';
import type { HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { LOADING } from '../dialogs';

interface Filed<Kind> {
  house: VerifiedHouse;
  /** What may be added to it. */
  kinds: Kind[];
}

/** An owner's house with what is on file for it. Without either half, nothing could be added in its place. */
export function filedHouse<Kind>(
  visit: ScreenVisit,
  requestHouse: () => Promise<{ data?: HouseVerification }>,
  requestKinds: () => Promise<{ data?: Kind[] }>,
  onValue: (filed: Filed<Kind>) => void,
): Loader<Filed<Kind>> {
  async function request() {
    const [{ data }, kinds] = await Promise.all([requestHouse(), requestKinds()]);
    return { data: data?.detailData && { house: data.detailData, kinds: rowsOf(kinds.data) } };
  }
  return new Loader(visit, () => withLoading(LOADING, request(), { seconds: 0, visit }), { required: true, onValue });
}
