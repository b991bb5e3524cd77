-- The seven tables that phones push and pull, and the bucket of their photos.
--
-- A phone pulls with "all rows after my cursor" and leaves the choice to the policies. So each table's one index for
-- that begins with the column that its policy tests. An index on `server_updated_at` alone would tempt the planner to
-- lead every phone past the rows of all other families.

-- What a phone can store and compare: no infinity, no fifth digit of the year, nothing finer than a millisecond.
create domain public.moment as timestamptz(3) check (value >= '0001-01-01Z' and value < '10000-01-01Z');
create domain public.calendar_day as date check (value >= '0001-01-01' and value < '10000-01-01');

create table public.babies (
  id uuid primary key,
  family_id uuid not null references public.families on delete cascade,
  name text not null,
  sex text,
  birth_date public.moment not null,
  gestation_weeks integer,
  medical jsonb not null default '{}' check (jsonb_typeof(medical) = 'object'),
  pregnancy jsonb check (jsonb_typeof(pregnancy) = 'object'),
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

-- Authors have no foreign key: the diary keeps its entries when an account goes.
create table public.entries (
  id uuid primary key,
  baby_id uuid not null references public.babies on delete cascade,
  kind text not null,
  started_at public.moment not null,
  ended_at public.moment,
  data jsonb not null default '{}' check (jsonb_typeof(data) = 'object'),
  note text,
  created_by uuid,
  updated_by uuid,
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

create table public.photos (
  id uuid primary key,
  entry_id uuid not null references public.entries on delete cascade,
  -- The entry's, copied here for the policy and its index.
  baby_id uuid not null,
  storage_path text not null,
  width integer,
  height integer,
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now(),
  constraint storage_path_is_its_own check (
    left(storage_path, 74) = baby_id::text || '/' || id::text || '.' and substr(storage_path, 75) ~ '^[a-z0-9]+$'
  )
);
create index on public.photos (entry_id);

-- Neither foods nor shopping checks have a unique natural key: two phones that made the same row offline would block
-- each other for ever. The phones keep the later one.
create table public.foods (
  id uuid primary key,
  family_id uuid not null references public.families on delete cascade,
  catalog_key text,
  name text,
  category text,
  min_months integer,
  allergen text,
  choking boolean not null default false,
  hidden boolean not null default false,
  tried_by text not null default '[]',
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

create table public.shopping_checks (
  id uuid primary key,
  family_id uuid not null references public.families on delete cascade,
  week public.calendar_day not null,
  item text not null,
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

create table public.meal_plans (
  id uuid primary key,
  baby_id uuid not null references public.babies on delete cascade,
  day public.calendar_day not null,
  meal text not null,
  foods jsonb not null default '[]' check (jsonb_typeof(foods) = 'array'),
  -- No foreign key: the entry may still be on its way.
  entry_id uuid,
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

create table public.day_notes (
  id uuid primary key,
  baby_id uuid not null references public.babies on delete cascade,
  day public.calendar_day not null,
  text text not null default '',
  created_by uuid,
  updated_by uuid,
  created_at public.moment not null,
  updated_at public.moment not null,
  deleted_at public.moment,
  server_updated_at timestamptz not null default now()
);

-- The babies on whom the caller has this right.
create function private.babies(p_right text) returns setof uuid
language sql stable security definer set search_path = '' as $$
  select id from public.babies where family_id = any (array(select private.families(p_right)))
$$;

-- The order of writes -------------------------------------------------------------------------------------------------

-- A cursor must never pass a row that commits later. So writers that share a reader take turns: each holds a lock for
-- everybody who may read what it writes, until it commits, and rows get their time only after that wait.
create function private.wait_for_turn(p_joining uuid) returns void
language plpgsql security definer set search_path = '' as $$
declare
  held bigint[] := '{}';
  wanted bigint[];
  reader bigint;
begin
  -- Somebody may have joined during the wait.
  loop
    wanted := array(
      select hashtextextended(user_id::text, 0) from public.family_members
      where family_id = any (array(select private.families('read')) || p_joining)
      union select hashtextextended(auth.uid()::text, 0) where auth.uid() is not null
      except select unnest(held)
      order by 1
    );
    exit when wanted = '{}';
    foreach reader in array wanted loop
      perform pg_advisory_xact_lock(reader);
    end loop;
    held := held || wanted;
  end loop;
end $$;

create function private.take_turn() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  perform private.wait_for_turn(null);
  return null;
end $$;

-- The later change wins: a phone pushes before it pulls, and may have been offline for days. The arguments name the
-- columns that never change.
create function private.stamp() returns trigger
language plpgsql set search_path = '' as $$
declare
  fixed text;
begin
  if tg_op = 'UPDATE' then
    if new.updated_at <= old.updated_at then
      return null;
    end if;
    foreach fixed in array tg_argv loop
      if to_jsonb(new) -> fixed <> to_jsonb(old) -> fixed then
        raise insufficient_privilege using message = format('%s of %s never changes', fixed, tg_table_name);
      end if;
    end loop;
  end if;
  new.server_updated_at := clock_timestamp();
  return new;
end $$;

create function private.sign() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  new.updated_by := auth.uid();
  new.created_by := case tg_op when 'INSERT' then new.updated_by else old.created_by end;
  return new;
end $$;

create trigger sign before insert or update on public.entries for each row execute function private.sign();
create trigger sign before insert or update on public.day_notes for each row execute function private.sign();

create function private.copy_baby() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  new.baby_id := (select baby_id from public.entries where id = new.entry_id);
  return new;
end $$;

create trigger copy_baby before insert on public.photos for each row execute function private.copy_baby();

-- What all seven have in common ---------------------------------------------------------------------------------------

do $$
declare
  synced record;
  sent text;
  has_right text;
begin
  for synced in
    select * from (values
      ('babies', 'family_id', 'families', 'id, family_id'),
      ('foods', 'family_id', 'families', 'id, family_id, catalog_key'),
      ('shopping_checks', 'family_id', 'families', 'id, family_id, week, item'),
      ('entries', 'baby_id', 'babies', 'id, baby_id'),
      ('meal_plans', 'baby_id', 'babies', 'id, baby_id'),
      ('day_notes', 'baby_id', 'babies', 'id, baby_id, day'),
      ('photos', 'baby_id', 'babies', 'id, entry_id')
    ) as tables (name, parent, parents, fixed)
  loop
    execute format('create index on public.%I (%I, server_updated_at, id)', synced.name, synced.parent);
    execute format(
      'create trigger take_turn before insert or update on public.%I execute function private.take_turn()',
      synced.name
    );
    execute format(
      'create trigger stamp before insert or update on public.%I for each row execute function private.stamp(%s)',
      synced.name, synced.fixed
    );

    -- Nobody deletes a row, and nobody sends what the server sets.
    select string_agg(quote_ident(column_name), ', ') into sent from information_schema.columns
    where table_schema = 'public' and table_name = synced.name
      and column_name not in ('server_updated_at', 'created_by', 'updated_by')
      and (table_name, column_name) <> ('photos', 'baby_id');
    execute format('alter table public.%I enable row level security', synced.name);
    execute format('revoke all on public.%I from anon, authenticated', synced.name);
    execute format('grant select, insert (%2$s), update (%2$s) on public.%1$I to authenticated', synced.name, sent);

    -- An array, worked out once for the statement, is what the index can be searched by.
    has_right := format('%I = any (array(select private.%I(%%L)))', synced.parent, synced.parents);
    execute format(
      'create policy "seen by members" on public.%I for select to authenticated using (%s)',
      synced.name, format(has_right, 'read')
    );
    execute format(
      'create policy "added by who may write" on public.%I for insert to authenticated with check (%s)',
      synced.name, format(has_right, 'write')
    );
    execute format(
      'create policy "changed by who may write" on public.%I for update to authenticated using (%s)',
      synced.name, format(has_right, 'write')
    );

    execute format('alter publication supabase_realtime add table public.%I', synced.name);
  end loop;
end $$;

-- The photos' files, at "<baby>/<photo>.<ending>" ---------------------------------------------------------------------

insert into storage.buckets (id, name, public, file_size_limit, allowed_mime_types)
values ('photos', 'photos', false, 25 * 1024 * 1024, '{image/jpeg, image/png, image/heic, image/webp}');

create function private.may_use_photo(p_path text, p_right text) returns boolean
language sql stable set search_path = '' as $$
  select p_path ~ '^[0-9a-f-]{36}/[0-9a-f-]{36}\.[a-z0-9]+$'
    and left(p_path, 36) in (select private.babies(p_right)::text)
$$;

create policy "photos are seen by members" on storage.objects for select to authenticated
using (bucket_id = 'photos' and private.may_use_photo(name, 'read'));
create policy "photos are added by who may write" on storage.objects for insert to authenticated
with check (bucket_id = 'photos' and private.may_use_photo(name, 'write'));
create policy "photos are replaced by who may write" on storage.objects for update to authenticated
using (bucket_id = 'photos' and private.may_use_photo(name, 'write'));
create policy "photos are removed by who may write" on storage.objects for delete to authenticated
using (bucket_id = 'photos' and private.may_use_photo(name, 'write'));

revoke all on all functions in schema private from public;
grant execute on function private.babies, private.may_use_photo to authenticated;
