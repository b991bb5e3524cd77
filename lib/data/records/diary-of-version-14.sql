-- A diary as version 14 of the schema has left it on phones. It never changes.
CREATE TABLE babies (
     id TEXT PRIMARY KEY NOT NULL,
     name TEXT NOT NULL,
     sex TEXT,
     birth_date TEXT NOT NULL,
     created_at TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     deleted_at TEXT
   , family_id TEXT, dirty INTEGER NOT NULL DEFAULT 1, gestation_weeks INTEGER, medical TEXT NOT NULL DEFAULT '{}', pregnancy TEXT);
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
   , created_by TEXT, dirty INTEGER NOT NULL DEFAULT 1, updated_by TEXT);
CREATE INDEX entries_baby_time ON entries (baby_id, started_at);
CREATE INDEX entries_baby_kind ON entries (baby_id, kind, started_at);
CREATE INDEX babies_dirty ON babies (dirty);
CREATE INDEX entries_dirty ON entries (dirty);
CREATE TABLE sync_state (
     table_name TEXT PRIMARY KEY NOT NULL,
     cursor_at TEXT NOT NULL,
     cursor_id TEXT NOT NULL
   );
CREATE TABLE photos (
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
CREATE INDEX photos_dirty ON photos (dirty);
CREATE TABLE foods (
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
   , choking INTEGER NOT NULL DEFAULT 0, tried_by TEXT NOT NULL DEFAULT '[]');
CREATE INDEX foods_dirty ON foods (dirty);
CREATE UNIQUE INDEX foods_catalog_key ON foods (family_id, catalog_key) WHERE catalog_key IS NOT NULL;
CREATE TABLE meal_plans (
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
CREATE INDEX meal_plans_dirty ON meal_plans (dirty);
CREATE TABLE shopping_checks (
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
CREATE INDEX shopping_checks_dirty ON shopping_checks (dirty);
CREATE TABLE day_notes (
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
CREATE INDEX day_notes_dirty ON day_notes (dirty);
CREATE TABLE server_states (
     id TEXT NOT NULL,
     updated_at TEXT NOT NULL,
     state TEXT NOT NULL,
     PRIMARY KEY (id, updated_at)
   ) WITHOUT ROWID;
CREATE TRIGGER babies_changed AFTER UPDATE OF dirty ON babies WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'family_id', OLD.family_id, 'name', OLD.name, 'sex', OLD.sex, 'birth_date', OLD.birth_date, 'gestation_weeks', OLD.gestation_weeks, 'medical', OLD.medical, 'pregnancy', OLD.pregnancy));
  END;
CREATE TRIGGER babies_agreed AFTER UPDATE OF dirty ON babies WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER babies_removed AFTER DELETE ON babies WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER entries_changed AFTER UPDATE OF dirty ON entries WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'baby_id', OLD.baby_id, 'kind', OLD.kind, 'started_at', OLD.started_at, 'ended_at', OLD.ended_at, 'data', OLD.data, 'note', OLD.note, 'created_by', OLD.created_by, 'updated_by', OLD.updated_by));
  END;
CREATE TRIGGER entries_agreed AFTER UPDATE OF dirty ON entries WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER entries_removed AFTER DELETE ON entries WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER photos_changed AFTER UPDATE OF dirty ON photos WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'entry_id', OLD.entry_id, 'remote_path', OLD.remote_path, 'width', OLD.width, 'height', OLD.height));
  END;
CREATE TRIGGER photos_agreed AFTER UPDATE OF dirty ON photos WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER photos_removed AFTER DELETE ON photos WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER foods_changed AFTER UPDATE OF dirty ON foods WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'family_id', OLD.family_id, 'catalog_key', OLD.catalog_key, 'name', OLD.name, 'category', OLD.category, 'min_months', OLD.min_months, 'allergen', OLD.allergen, 'choking', OLD.choking, 'hidden', OLD.hidden, 'tried_by', OLD.tried_by));
  END;
CREATE TRIGGER foods_agreed AFTER UPDATE OF dirty ON foods WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER foods_removed AFTER DELETE ON foods WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER meal_plans_changed AFTER UPDATE OF dirty ON meal_plans WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'baby_id', OLD.baby_id, 'day', OLD.day, 'meal', OLD.meal, 'foods', OLD.foods, 'entry_id', OLD.entry_id));
  END;
CREATE TRIGGER meal_plans_agreed AFTER UPDATE OF dirty ON meal_plans WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER meal_plans_removed AFTER DELETE ON meal_plans WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER day_notes_changed AFTER UPDATE OF dirty ON day_notes WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'baby_id', OLD.baby_id, 'day', OLD.day, 'text', OLD.text, 'created_by', OLD.created_by, 'updated_by', OLD.updated_by));
  END;
CREATE TRIGGER day_notes_agreed AFTER UPDATE OF dirty ON day_notes WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER day_notes_removed AFTER DELETE ON day_notes WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER shopping_checks_changed AFTER UPDATE OF dirty ON shopping_checks WHEN NOT OLD.dirty AND NEW.dirty
  BEGIN
    INSERT OR IGNORE INTO server_states VALUES (OLD.id, OLD.updated_at, json_object(
      'id', OLD.id, 'created_at', OLD.created_at, 'updated_at', OLD.updated_at, 'deleted_at', OLD.deleted_at, 'family_id', OLD.family_id, 'week', OLD.week, 'item', OLD.item));
  END;
CREATE TRIGGER shopping_checks_agreed AFTER UPDATE OF dirty ON shopping_checks WHEN OLD.dirty AND NOT NEW.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE TRIGGER shopping_checks_removed AFTER DELETE ON shopping_checks WHEN OLD.dirty
  BEGIN DELETE FROM server_states WHERE id = OLD.id; END;
CREATE INDEX entries_far_reaching ON entries (baby_id, started_at)
  WHERE (ended_at IS NULL OR julianday(ended_at) - julianday(started_at) > 1);
CREATE INDEX photos_not_downloaded ON photos (id) WHERE local_name IS NULL AND remote_path IS NOT NULL AND deleted_at IS NULL;
CREATE INDEX entries_solids ON entries (baby_id, kind, started_at) WHERE kind = 'feed' AND CASE WHEN json_valid(data) THEN json_extract(data, '$.method') END = 'solids';
CREATE INDEX entries_teeth ON entries (baby_id, kind, started_at) WHERE kind = 'firsts' AND CASE WHEN json_valid(data) THEN json_extract(data, '$.tooth') END IS NOT NULL;

INSERT INTO babies (id, name, birth_date, family_id, created_at, updated_at, dirty)
VALUES ('baby', 'Vera', '2026-05-01T08:00:00.000Z', 'family', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO entries (id, baby_id, kind, started_at, data, note, created_at, updated_at, dirty)
VALUES ('entry', 'baby', 'sleep', '2026-05-01T08:00:00.000Z', '{"place":"crib"}', 'as agreed', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO photos (id, entry_id, remote_path, created_at, updated_at, dirty)
VALUES ('photo', 'entry', 'baby/photo.jpg', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO foods (id, family_id, catalog_key, tried_by, created_at, updated_at, dirty)
VALUES ('food', 'family', 'egg', '["baby"]', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO meal_plans (id, baby_id, day, meal, foods, created_at, updated_at, dirty)
VALUES ('plan', 'baby', '2026-05-01', 'lunch', '["egg"]', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO shopping_checks (id, family_id, week, item, created_at, updated_at, dirty)
VALUES ('check', 'family', '2026-04-27', 'egg', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);
INSERT INTO day_notes (id, baby_id, day, text, created_at, updated_at, dirty)
VALUES ('note', 'baby', '2026-05-01', 'Sunny', '2026-05-01T08:00:00.000Z', '2026-05-01T08:00:00.000Z', 0);

-- Edited since it agreed with the server.
UPDATE entries SET dirty = 1, note = 'unsent', updated_at = '2026-05-01T09:00:00.000Z';

PRAGMA user_version = 14;
