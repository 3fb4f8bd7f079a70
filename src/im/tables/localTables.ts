import type { SqlValue } from '#/platform/database';
import { showAlert } from '#/platform/dialogs';
import type { MessageRecord } from '../chatRecords';
import { inTurn, keyOf, type Rows, TABLES, type TableName } from './localDatabase';

export const SHARETABLENAME = 'share';
export const IMSESSIONTABLENAME = 'session';
export const SEARCHLOG = 'searchlog';
export const VIEWLOG = 'viewlog';

export const SHARETYPE = { friend: 'friend', circleOfFriends: 'circleOfFriends', headline: 'headline' } as const;

/** SQLite's way to say "no limit". */
const ALL = -1;
const NEWEST_FIRST = 'ORDER BY time DESC, guid DESC';
const BETWEEN_TWO = 'fromGuid = ? AND targetGuid = ?';

/** Rows are deleted without naming their table, so each one handed out remembers it. */
const tableOfRow = new WeakMap<object, TableName>();

/** Changes the named fields of the row with the record's key, or adds the record, which must then be complete. */
export async function writeToRealmFromTable<Table extends TableName>(record: Partial<Rows[Table]>, table: Table) {
  const fields: Record<string, unknown> = record;
  const columns = Object.entries(TABLES[table]).filter(([name]) => name === keyOf(table) || fields[name] !== undefined);
  const names = columns.map(([name]) => name);
  const values = columns.map(([name, type]) => {
    const value = fields[name];
    if (type === 'TEXT' && typeof value === 'string') return value;
    if (type === 'INTEGER' && typeof value === 'number' && Number.isFinite(value)) return Math.trunc(value);
    throw new TypeError(`${table}.${name} must be ${type}`);
  });

  await inTurn(async (database) => {
    const assignments = names.map((name) => `${name} = ?`).join(', ');
    const key = values.slice(0, 1);
    if (await database.run(`UPDATE ${table} SET ${assignments} WHERE ${keyOf(table)} = ?`, [...values, ...key])) return;
    await database.run(
      `INSERT INTO ${table} (${names.join(', ')}) VALUES (${names.map(() => '?').join(', ')})`,
      values,
    );
  });
  return true;
}

/**
 * The page of a conversation below a guid, newest first. Rejects when there is none. It is cut by guid, as its cursor
 * is: cut by time, it would skip messages wherever the phone's clock and the server's disagree.
 */
export async function queryHistoryFromRealm(peer: string, own: string, beforeGuid: string, count: number) {
  // As two halves, each of which the index gives in order: nothing is sorted, however long the conversation.
  const page = (before: string, limit: number) => {
    const half = before ? `${BETWEEN_TWO} AND guid < ?` : BETWEEN_TWO;
    const below = before ? [before] : [];
    const both = `${half} UNION ALL SELECT * FROM session WHERE ${half} ORDER BY guid DESC LIMIT ?`;
    return select('session', both, [peer, own, ...below, own, peer, ...below, limit]).catch(nothingStored);
  };

  const rows = await page(beforeGuid, count);
  if (rows.length > 0) return rows.sort((a, b) => b.time - a.time);
  return beforeGuid && (await page('', 1)).length > 0 ? Promise.reject([]) : nothingStored();
}

/** The unread one-to-one messages in a range of guids, ends included, newest first. Rejects when there is none. */
export async function queryP2PMsgByStartEndGuid(from: string, target: string, start: string, end: string) {
  const unread = `${BETWEEN_TWO} AND sessionType = 1 AND readStatus != 2`;
  const rows = await select('session', `${unread} AND guid BETWEEN ? AND ? ${NEWEST_FIRST}`, [
    from,
    target,
    start,
    end,
  ]);
  if (rows.length > 0) return rows;
  if (!(await first('session', 'true', []))) return Promise.reject({ code: 500 });
  if (!(await first('session', unread, [from, target]))) return Promise.reject({ code: 404 });
  return nothingStored();
}

/** The messages that are sent and not yet read. */
export async function queryMsgFromRealmByMsgReadStatus(from: string, target: string) {
  const sent = `${BETWEEN_TWO} AND sessionType = 1 AND readStatus = 1`;
  const rows = await select('session', `${sent} ${NEWEST_FIRST}`, [from, target]);
  return rows.length > 0 ? rows : nothingStored();
}

export async function queryImMsgByGuid(guid: string): Promise<MessageRecord | null> {
  return (await first('session', 'guid = ?', [guid])) ?? null;
}

/** The latest visit of a house. Rejects when there is none. */
export async function queryViewLog(houseGuid: string, tradeType: number): Promise<Rows['viewlog']> {
  const ofHouse = `houseGuid = ? AND tradeType = ? ${NEWEST_FIRST}`;
  return (await first('viewlog', ofHouse, [houseGuid, tradeType]).catch(nothingStored)) ?? nothingStored();
}

export async function querySearchLog(tradeType: number, maxCount = 0) {
  const rows = await select('searchlog', `tradeType = ? ${NEWEST_FIRST} LIMIT ?`, [tradeType, maxCount || ALL]).catch(
    (error: Error) => {
      showAlert(error.message);
      return [];
    },
  );
  return rows.length > 0 ? rows : nothingStored();
}

export async function writeToRealm(share: Rows['share']): Promise<string> {
  await writeToRealmFromTable(share, SHARETABLENAME);
  return share.id;
}

export async function queryOne(id: string, shareType: string): Promise<Partial<Rows['share']>> {
  return (await first('share', 'id = ? AND shareType = ?', [id, shareType])) ?? {};
}

export async function removeOne(id: string, shareType: string): Promise<void> {
  await inTurn((database) => database.run('DELETE FROM share WHERE id = ? AND shareType = ?', [id, shareType]));
}

/** Deletes rows that a query has given. */
export async function clearObjFromRealm(rows: object | readonly object[]): Promise<true> {
  for (const row of [rows].flat()) {
    const table = tableOfRow.get(row);
    if (!table) throw new TypeError('Only a row from a query can be deleted');
    const key = keyOf(table);
    await inTurn((database) => database.run(`DELETE FROM ${table} WHERE ${key} = ?`, [Reflect.get(row, key)]));
  }
  return true;
}

export async function clearAllFromRealm(table: TableName): Promise<true> {
  await inTurn((database) => database.run(`DELETE FROM ${table}`));
  return true;
}

async function select<Table extends TableName>(table: Table, condition: string, values: SqlValue[]) {
  const rows = await inTurn((database) =>
    database.all<Rows[Table]>(`SELECT * FROM ${table} WHERE ${condition}`, values),
  );
  for (const row of rows) tableOfRow.set(row, table);
  return rows;
}

async function first<Table extends TableName>(table: Table, condition: string, values: SqlValue[]) {
  return (await select(table, `${condition} LIMIT 1`, values))[0];
}

/** Callers take a rejection to mean that nothing is stored. */
function nothingStored(): Promise<never> {
  return Promise.reject(false);
}
