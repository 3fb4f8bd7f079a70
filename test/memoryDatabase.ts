import type { SqlJsStatic } from 'sql.js';
import type * as platform from '#/platform/database';

// This build needs no second file to be fetched.
const loadSqlite: () => Promise<SqlJsStatic> = require('sql.js/dist/sql-wasm-inline.js');

/** A real SQLite in memory, in place of the phone's. */
export const openDatabase: typeof platform.openDatabase = async () => {
  const database = new (await loadSqlite()).Database();
  return {
    run: async (sql, values = []) => database.run(sql, [...values]).getRowsModified(),
    async all<Row>(sql: string, values: readonly platform.SqlValue[] = []) {
      const rows: Row[] = [];
      database.each(
        sql,
        [...values],
        (row) => rows.push(row as Row),
        () => {},
      );
      return rows;
    },
  };
};
