import type { Database } from '@/platform/database/database-types';

export const DATABASE_NAME = 'zadure.db';

/**
 * The triggers of a table that the family shares. When a row is changed here (`dirty`), `server_states` keeps what it was
 * before, until the server has the change: if another phone changes the row meanwhile, sync can tell who changed what.
 *
 * A shipped step is made of this text, so it never changes. A later step that adds a column to such a table also has to
 * drop these triggers and make new ones, or the column would be missing in what they keep.
 */
const keepStates = ([table, columns]: [string, string[]]) => `
  CREATE TRIGGER ${table}_changed AFTER UPDATE OF dirty ON ${table} WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      ${['id', 'created_at', 'updated_at', 'deleted_at', ...columns].map((name) => `'${name}', OLD.${name}`).join(', ')}));
  END;
  CREATE TRIGGER ${table}_agreed AFTER UPDATE OF dirty ON ${table} WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
  CREATE TRIGGER ${table}_removed AFTER DELETE ON ${table} WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;`;

/** Each step only adds, so that an older file keeps every row. A step that has shipped never changes. */
const STEPS: readonly string[] = [
  `CREATE TABLE babies (
     id TEXT PRIMARY KEY NOT NULL,
     name TEXT NOT NULL,
     sex TEXT,
     birth_date TEXT NOT NULL,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT
   );
   CREATE TABLE entries (
     id TEXT PRIMARY KEY NOT NULL,
     baby_id TEXT NOT NULL REFERENCES babies(id),
     kind TEXT NOT NULL,
     started_at TEXT NOT NULL,
     ended_at TEXT,
     data TEXT NOT NULL DEFAULT '{}',
     note TEXT,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT
   );
   CREATE INDEX entries_baby_time ON entries (baby_id, started_at);
   CREATE INDEX entries_baby_kind ON entries (baby_id, kind, started_at);`,

  `ALTER TABLE babies ADD COLUMN family_id TEXT;
   ALTER TABLE babies ADD COLUMN dirty INTEGER NOT NULL DEFAULT 1;
   ALTER TABLE entries ADD COLUMN created_by TEXT;
   ALTER TABLE entries ADD COLUMN dirty INTEGER NOT NULL DEFAULT 1;
   CREATE INDEX babies_dirty ON babies (dirty);
   CREATE INDEX entries_dirty ON entries (dirty);
   CREATE TABLE sync_state (
     table_name TEXT PRIMARY KEY NOT NULL,
     cursor_at TEXT NOT NULL,
     cursor_id TEXT NOT NULL
   );`,

  `CREATE TABLE photos (
     id TEXT PRIMARY KEY NOT NULL,
     entry_id TEXT NOT NULL REFERENCES entries(id),
     local_name TEXT,
     remote_path TEXT,
     width INTEGER,
     height INTEGER,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT,
     dirty INTEGER NOT NULL DEFAULT 1
   );
   CREATE INDEX photos_entry ON photos (entry_id, created_at);
   CREATE INDEX photos_dirty ON photos (dirty);`,

  `CREATE TABLE foods (
     id TEXT PRIMARY KEY NOT NULL,
     family_id TEXT,
     catalog_key TEXT,
     name TEXT,
     category TEXT,
     min_months INTEGER,
     allergen TEXT,
     hidden INTEGER NOT NULL DEFAULT 0,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT,
     dirty INTEGER NOT NULL DEFAULT 1
   );
   CREATE INDEX foods_dirty ON foods (dirty);
   CREATE UNIQUE INDEX foods_catalog_key ON foods (family_id, catalog_key) WHERE catalog_key IS NOT NULL;`,

  `ALTER TABLE babies ADD COLUMN gestation_weeks INTEGER;`,

  `CREATE TABLE meal_plans (
     id TEXT PRIMARY KEY NOT NULL,
     baby_id TEXT NOT NULL REFERENCES babies(id),
     day TEXT NOT NULL,
     meal TEXT NOT NULL,
     foods TEXT NOT NULL DEFAULT '[]',
     entry_id TEXT,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT,
     dirty INTEGER NOT NULL DEFAULT 1
   );
   CREATE INDEX meal_plans_baby_day ON meal_plans (baby_id, day);
   CREATE INDEX meal_plans_dirty ON meal_plans (dirty);`,

  `ALTER TABLE entries ADD COLUMN updated_by TEXT;`,

  `ALTER TABLE babies ADD COLUMN medical TEXT NOT NULL DEFAULT '{}';`,

  `ALTER TABLE babies ADD COLUMN pregnancy TEXT;`,

  `ALTER TABLE foods ADD COLUMN choking INTEGER NOT NULL DEFAULT 0;`,

  `ALTER TABLE foods ADD COLUMN tried_by TEXT NOT NULL DEFAULT '[]';`,

  `CREATE TABLE shopping_checks (
     id TEXT PRIMARY KEY NOT NULL,
     family_id TEXT,
     week TEXT NOT NULL,
     item TEXT NOT NULL,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT,
     dirty INTEGER NOT NULL DEFAULT 1
   );
   CREATE INDEX shopping_checks_week ON shopping_checks (family_id, week);
   CREATE INDEX shopping_checks_dirty ON shopping_checks (dirty);`,

  `CREATE TABLE day_notes (
     id TEXT PRIMARY KEY NOT NULL,
     baby_id TEXT NOT NULL REFERENCES babies(id),
     day TEXT NOT NULL,
     text TEXT NOT NULL DEFAULT '',
     created_by TEXT,
     updated_by TEXT,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT,
     dirty INTEGER NOT NULL DEFAULT 1
   );
   CREATE INDEX day_notes_baby_day ON day_notes (baby_id, day);
   CREATE INDEX day_notes_dirty ON day_notes (dirty);`,

  // Of a row that is still to be sent: each state, as JSON, in which the server may have it.
  `CREATE TABLE server_states (
     id TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     state TEXT NOT NULL,
     PRIMARY KEY (id, updated_at)
   ) WITHOUT ROWID;
   ${Object.entries({
     babies: ['family_id', 'name', 'sex', 'birth_date', 'gestation_weeks', 'medical', 'pregnancy'],
     entries: ['baby_id', 'kind', 'started_at', 'ended_at', 'data', 'note', 'created_by', 'updated_by'],
     photos: ['entry_id', 'remote_path', 'width', 'height'],
     foods: [
       'family_id',
       'catalog_key',
       'name',
       'category',
       'min_months',
       'allergen',
       'choking',
       'hidden',
       'tried_by',
     ],
     meal_plans: ['baby_id', 'day', 'meal', 'foods', 'entry_id'],
     day_notes: ['baby_id', 'day', 'text', 'created_by', 'updated_by'],
     shopping_checks: ['family_id', 'week', 'item'],
   })
     .map(keepStates)
     .join('')}`,
];

/**
 * The few entries that may reach into a day long after they started: those still running and those longer than
 * a day. SQLite uses the index only for queries that repeat this very condition.
 */
export const FAR_REACHING = '(ended_at IS NULL OR julianday(ended_at) - julianday(started_at) > 1)';

/** Not a step of the schema: an index may come and go without a new version of the file. */
const FAR_REACHING_INDEX = `CREATE INDEX IF NOT EXISTS entries_far_reaching ON entries (baby_id, started_at)
  WHERE ${FAR_REACHING}`;

/** The photos that the family has and this device lacks. Every sync run asks, however long the diary is. */
export const NOT_DOWNLOADED = 'local_name IS NULL AND remote_path IS NOT NULL AND deleted_at IS NULL';

const NOT_DOWNLOADED_INDEX = `CREATE INDEX IF NOT EXISTS photos_not_downloaded ON photos (id) WHERE ${NOT_DOWNLOADED}`;

/** The meals among a diary's many feeds. What the baby has tried is worked out from all of them. */
export const SOLIDS = `kind = 'feed' AND CASE WHEN json_valid(data) THEN json_extract(data, '$.method') END = 'solids'`;

const SOLIDS_INDEX = `CREATE INDEX IF NOT EXISTS entries_solids ON entries (baby_id, kind, started_at) WHERE ${SOLIDS}`;

/** The teeth among the firsts, of which a diary may have one a day. The home asks for them at each start. */
export const TEETH = `kind = 'firsts' AND CASE WHEN json_valid(data) THEN json_extract(data, '$.tooth') END IS NOT NULL`;

const TEETH_INDEX = `CREATE INDEX IF NOT EXISTS entries_teeth ON entries (baby_id, kind, started_at) WHERE ${TEETH}`;

/** What came into the diary more than a day late: an import, and little else. The home asks whether there was one. */
export const ADDED_LATE = 'julianday(created_at) - julianday(started_at) > 1';

const ADDED_LATE_INDEX = `CREATE INDEX IF NOT EXISTS entries_added_late ON entries (baby_id, created_at) WHERE ${ADDED_LATE}`;

const INDEXES = [FAR_REACHING_INDEX, NOT_DOWNLOADED_INDEX, SOLIDS_INDEX, TEETH_INDEX, ADDED_LATE_INDEX];

const CONNECTION_SETTINGS = [
  // The background task may have a connection of its own: each waits for the other instead of failing.
  'PRAGMA busy_timeout = 5000',
  'PRAGMA journal_mode = WAL',
  'PRAGMA foreign_keys = ON',
  // Up to 32 MB, which hold three years. The rare kinds lie scattered over the whole file, one entry to a page.
  'PRAGMA cache_size = -32000',
];

/**
 * Copies the write-ahead log into the file, behind the screens. Left to itself, SQLite has the commit do it that fills
 * the log, and that may be a press. If it fails, the log only stays longer.
 */
export async function checkpoint(db: Database): Promise<void> {
  await db.background.exec('PRAGMA wal_checkpoint').catch(() => undefined);
}

export async function migrate(db: Database): Promise<void> {
  await db.exec(CONNECTION_SETTINGS.join('; '));
  while ((await schemaVersion(db)) < STEPS.length) await db.transaction(runNextStep);
  await db.exec(INDEXES.join('; '));
}

/** Reads the version again, since the background task's connection may have taken the same step meanwhile. */
async function runNextStep(tx: Database): Promise<void> {
  const version = await schemaVersion(tx);
  const step = STEPS[version];
  if (!step) return;
  await tx.exec(step);
  await tx.exec(`PRAGMA user_version = ${version + 1}`);
}

async function schemaVersion(db: Database): Promise<number> {
  const row = await db.first<{ user_version: number }>('PRAGMA user_version');
  return row?.user_version ?? 0;
}
