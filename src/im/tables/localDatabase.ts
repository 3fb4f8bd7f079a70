import { type Database, openDatabase } from '#/platform/database';
import type { MessageRecord } from '../chatRecords';

export interface Rows {
  share: { id: string; shareGuid: string; shareType: string };
  session: MessageRecord;
  searchlog: { guid: string; searchKey: string; time: number; tradeType: number };
  /** One visit of a house page: `time` is its start, `totalTime` its seconds so far, `logGuid` the server's log. */
  viewlog: { guid: string; logGuid: string; houseGuid: string; totalTime: number; tradeType: number; time: number };
}

export type TableName = keyof Rows;
type Columns<Row> = { [Name in keyof Row]: Row[Name] extends string ? 'TEXT' : 'INTEGER' };

/** The first column is the key. A change of anything here empties the database at the next start. */
export const TABLES: { [Table in TableName]: Columns<Rows[Table]> } = {
  share: { id: 'TEXT', shareGuid: 'TEXT', shareType: 'TEXT' },
  session: {
    guid: 'TEXT',
    fromGuid: 'TEXT',
    targetGuid: 'TEXT',
    time: 'INTEGER',
    data: 'TEXT',
    sessionType: 'INTEGER',
    contentType: 'INTEGER',
    extension: 'TEXT',
    actions: 'TEXT',
    readStatus: 'INTEGER',
  },
  searchlog: { guid: 'TEXT', searchKey: 'TEXT', time: 'INTEGER', tradeType: 'INTEGER' },
  viewlog: {
    guid: 'TEXT',
    logGuid: 'TEXT',
    houseGuid: 'TEXT',
    totalTime: 'INTEGER',
    tradeType: 'INTEGER',
    time: 'INTEGER',
  },
};

const DEFINITIONS = [
  ...Object.entries(TABLES).map(([table, columns]) => {
    const list = Object.entries(columns).map(([name, type]) => `${name} ${type} NOT NULL`);
    return `CREATE TABLE ${table} (${list.join(', ')}, PRIMARY KEY (${Object.keys(columns)[0]}))`;
  }),
  'CREATE INDEX conversation ON session (fromGuid, targetGuid, guid)',
];

let opening: Promise<Database> | undefined;
let lastTurn: Promise<unknown> = Promise.resolve();
let turnsLeft = 0;
let isInTransaction = false;

/**
 * Runs `work` when everything asked before it is done, so a query sees every earlier write. The database opens at
 * the first use; where it cannot be had, every turn rejects.
 */
export function inTurn<Result>(work: (database: Database) => Promise<Result>): Promise<Result> {
  opening ??= open();
  const database = opening;
  turnsLeft += 1;
  const turn = Promise.all([database, lastTurn]).then(([opened]) => takeTurn(opened, work));
  lastTurn = turn.catch(() => undefined);
  return turn;
}

export function keyOf(table: TableName): string {
  return Object.keys(TABLES[table])[0] as string;
}

/** Turns that queue up share one transaction: a page of messages costs one write to the disk, not one for each. */
async function takeTurn<Result>(database: Database, work: (database: Database) => Promise<Result>): Promise<Result> {
  try {
    if (turnsLeft > 1 && !isInTransaction) {
      await database.run('BEGIN');
      isInTransaction = true;
    }
    return await work(database);
  } finally {
    turnsLeft -= 1;
    if (turnsLeft === 0 && isInTransaction) {
      isInTransaction = false;
      await database.run('COMMIT');
    }
  }
}

async function open(): Promise<Database> {
  const database = await openDatabase('corvel.db');
  const stored = await database.all<{ sql: string }>('SELECT sql FROM sqlite_master WHERE sql IS NOT NULL');
  if (DEFINITIONS.every((definition) => stored.some(({ sql }) => sql === definition))) return database;

  for (const table of Object.keys(TABLES)) await database.run(`DROP TABLE IF EXISTS ${table}`);
  for (const definition of DEFINITIONS) await database.run(definition);
  return database;
}
