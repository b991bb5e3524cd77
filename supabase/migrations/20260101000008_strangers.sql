-- Anybody can make an account. What a stranger does must not reach a family, and must have an end.

-- Ids that follow from a baby's ---------------------------------------------------------------------------------------

-- All phones of a family give the same thing the same id: a day's note, the measures at birth, a twin's profile. Whoever
-- knows the baby's id knows those too, and could use them up under a baby of their own.

-- `uuidFromKey` of the app, for keys in ASCII.
create function private.uuid_from_key(p_key text) returns uuid
language plpgsql immutable strict parallel safe set search_path = '' as $$
declare
  signs bytea := convert_to(p_key, 'UTF8');
  hash bigint;
  digits text := '';
begin
  foreach hash in array '{2166136261, 16777619, 2654435769, 2246822507}'::bigint[] loop
    for place in 0 .. length(signs) - 1 loop
      hash := (hash # get_byte(signs, place)) * 16777619 & 4294967295;
    end loop;
    digits := digits || lpad(to_hex(hash), 8, '0');
  end loop;
  digits := overlay(digits placing '4' from 13);
  return overlay(digits placing to_hex(get_byte(decode('0' || substr(digits, 17, 1), 'hex'), 0) & 3 | 8) from 17);
end $$;

create function private.birth_measures_id(p_baby_id uuid) returns uuid
language sql immutable set search_path = '' as $$
  select private.uuid_from_key('birth-measures:' || p_baby_id)
$$;

create function private.day_note_id(p_baby_id uuid, p_day date) returns uuid
language sql stable set search_path = '' as $$
  select private.uuid_from_key('day-note:' || p_baby_id || ':' || to_char(p_day, 'YYYY-MM-DD'))
$$;

-- For entries and babies that may still come. A day's note needs no place here: its own row says what its id has to be.
create table private.reserved_ids (
  id uuid primary key,
  baby_id uuid not null references public.babies on delete cascade
);
create index on private.reserved_ids (baby_id);

create function private.reserve_ids(p_baby_id uuid) returns void
language sql set search_path = '' as $$
  with siblings as (
    select private.uuid_from_key('sibling:' || p_baby_id || ':' || place) as id from generate_series(2, 3) as place
  )
  insert into private.reserved_ids
  select id, p_baby_id from siblings
  union all select private.birth_measures_id(id), p_baby_id from siblings
  union all select private.birth_measures_id(p_baby_id), p_baby_id
  on conflict do nothing
$$;

create function private.reserve_ids() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  perform private.reserve_ids(new.id);
  return null;
end $$;

create function private.guard_id() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  reserved_for uuid;
  is_theirs boolean := true;
begin
  if tg_table_name = 'day_notes' then
    is_theirs := new.id = private.day_note_id(new.baby_id, new.day);
  else
    select baby_id into reserved_for from private.reserved_ids where id = new.id;
    if found and tg_table_name = 'entries' then
      is_theirs := new.id = private.birth_measures_id(new.baby_id);
    elsif found then
      is_theirs := new.family_id = (select family_id from public.babies where id = reserved_for);
    end if;
  end if;
  if not is_theirs then
    raise insufficient_privilege using message = format('this id in %s belongs to another baby', tg_table_name);
  end if;
  return new;
end $$;

create trigger reserve_ids after insert on public.babies for each row execute function private.reserve_ids();
create trigger guard_id before insert on public.babies for each row execute function private.guard_id();
create trigger guard_id before insert on public.entries for each row execute function private.guard_id();
create trigger guard_id before insert on public.day_notes for each row execute function private.guard_id();

-- What was put under such ids already makes way, so that the phones can send the families' own rows. A twin's profile
-- does so only before the birth: afterwards it may be the child's.
select private.reserve_ids(id) from public.babies;
delete from public.day_notes where id <> private.day_note_id(baby_id, day);
delete from public.entries using private.reserved_ids as reserved
where entries.id = reserved.id and entries.id <> private.birth_measures_id(entries.baby_id);
delete from public.babies using private.reserved_ids as reserved, public.babies as expecting
where babies.id = reserved.id and expecting.id = reserved.baby_id and babies.family_id <> expecting.family_id
  and expecting.pregnancy is not null and not expecting.pregnancy ? 'bornAt';
-- Ids that one of those profiles had reserved went with it, and may be a family's.
select private.reserve_ids(id) from public.babies;

-- How long a text may be ----------------------------------------------------------------------------------------------

-- No shorter than what the app's forms let through (`maxLength`, and lib/data/values/longest-text.ts). Rows that were
-- stored before are left alone until they change.
do $$
declare
  bounded record;
begin
  for bounded in
    select * from (values
      ('profiles', '{display_name}', 500),
      ('families', '{name}', 500),
      ('babies', '{name, sex}', 500),
      ('babies', '{medical}', 200000),
      -- With the names that everybody likes.
      ('babies', '{pregnancy}', 2000000),
      ('entries', '{kind}', 500),
      ('entries', '{note}', 20000),
      ('entries', '{data}', 200000),
      ('photos', '{storage_path}', 500),
      ('foods', '{catalog_key, name, category, allergen}', 500),
      ('foods', '{tried_by}', 20000),
      ('shopping_checks', '{item}', 500),
      ('meal_plans', '{meal}', 500),
      ('meal_plans', '{foods}', 200000),
      ('day_notes', '{text}', 20000),
      ('push_devices', '{platform, lang}', 500),
      ('push_devices', '{token}', 5000)
    ) as bounds (name, columns, longest)
  loop
    execute (
      select string_agg(format(
        'alter table public.%1$I add constraint %2$I check (length(%3$I::text) <= %4$s) not valid',
        bounded.name, sent || '_has_an_end', sent, bounded.longest
      ), ';')
      from unnest(bounded.columns::text[]) as sent
    );
  end loop;
end $$;

-- The name may come from another service, and must not keep anybody from signing up.
create or replace function private.create_profile() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  given jsonb := new.raw_user_meta_data;
begin
  insert into public.profiles (id, display_name)
  values (new.id, left(coalesce(given ->> 'display_name', given ->> 'full_name', given ->> 'name'), 500));
  return null;
end $$;

-- How many there may be -----------------------------------------------------------------------------------------------

-- Its arguments are a column and how many rows may have the same value there.
create function private.refuse_crowd() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  crowd bigint;
begin
  execute format('select count(*) from public.%I where %I = $1', tg_table_name, tg_argv[0])
  into crowd using (to_jsonb(new) ->> tg_argv[0])::uuid;
  if crowd > tg_argv[1]::integer then
    raise check_violation using message = format('too many %s', tg_table_name);
  end if;
  return null;
end $$;

create trigger few_members after insert on public.family_members
for each row execute function private.refuse_crowd('family_id', '30');
create trigger few_families after insert on public.family_members
for each row execute function private.refuse_crowd('user_id', '30');
create trigger few_babies after insert on public.babies
for each row execute function private.refuse_crowd('family_id', '50');

-- Whoever writes holds a lock for every member of all families that they are in, and the server has only some thousands.
create function private.refuse_many_readers() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  if exists (
    select from public.family_members as writer
    join public.family_members as membership on membership.user_id = writer.user_id
    join public.family_members as reader on reader.family_id = membership.family_id
    where writer.family_id = new.family_id
    group by writer.user_id
    having count(distinct reader.user_id) > 200
  ) then
    raise check_violation using message = 'too many family_members';
  end if;
  return null;
end $$;

create trigger few_readers after insert on public.family_members
for each row execute function private.refuse_many_readers();

-- Its arguments are a column, how many rows may have the same value there, and the time that tells which of them stay.
create function private.drop_oldest() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  execute format(
    'delete from public.%1$I where ctid = any (array(
       select ctid from public.%1$I where %2$I = $1 order by %4$I desc offset %3$s))',
    tg_table_name, tg_argv[0], tg_argv[1], tg_argv[2]
  )
  using (to_jsonb(new) ->> tg_argv[0])::uuid;
  return null;
end $$;

create trigger drop_oldest after insert on public.family_invites
for each row execute function private.drop_oldest('family_id', '100', 'created_at');
create trigger drop_oldest after insert on public.push_devices
for each row execute function private.drop_oldest('user_id', '30', 'updated_at');

-- Pings come from anybody ---------------------------------------------------------------------------------------------

create table private.ping_days (day date primary key, bytes bigint not null);

-- A day has room for some 50,000 ordinary pings. Its first one clears away what nobody reads any more.
create function private.count_ping() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  added bigint := octet_length(new::text);
  total bigint;
begin
  if tg_op = 'UPDATE' then
    added := added - octet_length(old::text);
  end if;
  insert into private.ping_days as days values (new.day, added)
  on conflict (day) do update set bytes = days.bytes + added
  returning bytes into total;
  if total = added then
    delete from private.pings where day < new.day - 30;
  elsif total > 50000000 then
    raise check_violation using message = 'enough pings for today';
  end if;
  return null;
end $$;

create index on private.pings (day);
create trigger count_ping after insert or update on private.pings for each row execute function private.count_ping();

revoke all on all functions in schema private from public;
