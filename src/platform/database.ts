import { storedName } from './storedName';

export type SqlValue = string | number;

export interface Database {
  /** Gives the number of rows that the statement changed. */
  run(sql: string, values?: readonly SqlValue[]): Promise<number>;
  all<Row>(sql: string, values?: readonly SqlValue[]): Promise<Row[]>;
}

/** A browser keeps SQLite in a worker, which says nothing when it cannot start. */
const OPENING_LIMIT_MS = 10_000;

/**
 * Opens an SQLite file. Only the asynchronous operations are used: in a browser the others need a cross-origin
 * isolated page. Rejects where the file cannot be had, as in a second tab.
 */
export async function openDatabase(file: string): Promise<Database> {
  const { openDatabaseAsync } = await import('expo-sqlite');
  const database = await new Promise<Awaited<ReturnType<typeof openDatabaseAsync>>>((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error(`${file} did not open`)), OPENING_LIMIT_MS);
    // A connection of its own is not announced to the development tools, which would dial out for it.
    openDatabaseAsync(storedName(file), { useNewConnection: true })
      .then(resolve, reject)
      .finally(() => clearTimeout(limit));
  });
  return {
    run: async (sql, values = []) => (await database.runAsync(sql, [...values])).changes,
    all: (sql, values = []) => database.getAllAsync(sql, [...values]),
  };
}
