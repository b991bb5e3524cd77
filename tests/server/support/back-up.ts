/*
 * Copies all tables of a diary into memory, and gives a function that empties and refills them in
 * one transaction.
 */
import { placeholders } from '@/data/records/stored-values';
import type { Database, SqlValue } from '@/platform/database/database-types';

/** Keeps what the phone's backup has of a diary. Gives the way back to it. */
export async function backUp(db: Database): Promise<() => Promise<void>> {
  const held = new Map<string, Record<string, SqlValue>[]>();
  const tables = await db.all<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table'");
  for (const { name } of tables) held.set(name, await db.all(`SELECT * FROM ${name}`));
  return () =>
    db.transaction(async (tx) => {
      // Tables are refilled in the order they were listed, so a row may come before the one it
      // refers to. With this, foreign keys are checked only at the commit.
      await tx.exec('PRAGMA defer_foreign_keys = ON');
      for (const name of held.keys()) await tx.run(`DELETE FROM ${name}`);
      for (const [name, rows] of held) {
        for (const row of rows) {
          const values = Object.values(row);
          await tx.run(
            `INSERT INTO ${name} (${Object.keys(row).join(', ')}) VALUES (${placeholders(values)})`,
            ...values,
          );
        }
      }
    });
}
