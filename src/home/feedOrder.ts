/** What leads the first page of a feed, before the server's records. */
interface Leaders<Agent, Pinned> {
  /** The row of the recommended agent, where the list shows one. */
  agent?: Agent;
  /** The houses that their owners have set to the top. */
  pinned?: readonly Pinned[];
  /** The sale list by trade shows the agent under the pinned houses. */
  pinnedFirst?: boolean;
}

/** The rows of a first page: agent, pinned houses, then the rest. Later pages are the records alone. */
export function firstPageRows<Row, Agent = never, Pinned = never>(
  rows: readonly Row[],
  { agent, pinned = [], pinnedFirst }: Leaders<Agent, Pinned>,
): (Row | Agent | Pinned)[] {
  const agents = agent ? [agent] : [];
  return pinnedFirst ? [...pinned, ...agents, ...rows] : [...agents, ...pinned, ...rows];
}

/** The home tab shows a pinned house once on its first page; the lists leave it among the records as well. */
export function withoutPinned<House extends { guid?: string }>(
  houses: readonly House[],
  pinned: readonly { guid?: string }[],
): House[] {
  return houses.filter((house) => !pinned.some((top) => top.guid === house.guid));
}

/** A batch of recommendations: sale, sale, sale, article, sale, estate, sale, sale, sale, rent. */
export function mixBatch<Row>(sale: readonly Row[], others: { article?: Row; estate?: Row; rent?: Row }): Row[] {
  const rows = [...sale];
  // Among fewer than seven rows a guest would stand too near the top, so it follows them.
  const insert = (row: Row | undefined, at: number) => row && rows.splice(rows.length >= 7 ? at : rows.length, 0, row);
  insert(others.article, 3);
  insert(others.estate, 5);
  return others.rent ? [...rows, others.rent] : rows;
}
