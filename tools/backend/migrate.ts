import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Sql } from 'postgres';

const MIGRATIONS = join(import.meta.dirname, '../../supabase/migrations');

/** Applies the migrations that this database hasn't seen, unchanged. */
export async function migrate(sql: Sql): Promise<void> {
  await sql.unsafe(readFileSync(join(import.meta.dirname, 'hosted.sql'), 'utf8'));
  const applied = (await sql`select name from local_server.migrations`).map((row) => row.name);
  for (const name of readdirSync(MIGRATIONS).sort()) {
    if (applied.includes(name)) continue;
    await sql.begin(async (tx) => {
      await tx.unsafe(readFileSync(join(MIGRATIONS, name), 'utf8'));
      await tx`insert into local_server.migrations values (${name})`;
    });
  }
}
