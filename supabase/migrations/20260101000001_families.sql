-- Who belongs to which family. Every right on the diary follows from here.
--
-- The hosted service grants everything new in `public` to everybody. So each table and procedure first loses all
-- grants, and then gets the ones it needs. What stands in `private` has no address that a client could ask for.

create schema private;
grant usage on schema private to authenticated;

-- Profiles ------------------------------------------------------------------------------------------------------------

create table public.profiles (
  id uuid primary key references auth.users on delete cascade,
  display_name text
);

create function private.create_profile() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  given jsonb := new.raw_user_meta_data;
begin
  insert into public.profiles (id, display_name)
  values (new.id, coalesce(given ->> 'display_name', given ->> 'full_name', given ->> 'name'));
  return null;
end $$;

create trigger create_profile after insert on auth.users for each row execute function private.create_profile();

-- Families and their members ------------------------------------------------------------------------------------------

create table public.families (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  created_by uuid default auth.uid() references auth.users on delete set null,
  created_at timestamptz not null default now()
);
create index on public.families (created_by);

create table public.family_members (
  -- A key that tells nothing: every subscriber hears the key of a deleted row. It is also new for who joins again,
  -- by which their phone knows to pull from the beginning.
  id uuid primary key default gen_random_uuid(),
  family_id uuid not null references public.families on delete cascade,
  user_id uuid not null references auth.users on delete cascade,
  role text not null check (role in ('owner', 'caregiver')),
  can_write boolean not null default true,
  relationship text,
  created_at timestamptz not null default clock_timestamp(),
  unique (family_id, user_id)
);
create index on public.family_members (user_id);

-- The families in which the caller may 'read', 'write' or 'manage'.
create function private.families(p_right text) returns setof uuid
language sql stable security definer set search_path = '' as $$
  select family_id from public.family_members
  where user_id = auth.uid() and (role = 'owner' or p_right = 'read' or (p_right = 'write' and can_write))
$$;

create function private.add_owner() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into public.family_members (family_id, user_id, role) values (new.id, new.created_by, 'owner');
  return null;
end $$;

create trigger add_owner after insert on public.families
for each row when (new.created_by is not null) execute function private.add_owner();

-- An owner goes only with their account. The longest-standing member follows them; without one the family goes too.
create function private.succeed_owner() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  perform from public.families where id = old.family_id for update;
  update public.family_members set role = 'owner', can_write = true
  where id = (
    select id from public.family_members where family_id = old.family_id order by created_at, id limit 1 for update
  );
  if not found then
    delete from public.families where id = old.family_id;
  end if;
  return null;
end $$;

create trigger succeed_owner after delete on public.family_members
for each row when (old.role = 'owner') execute function private.succeed_owner();

-- Members name their own relationship, and the owner everybody's.
create function public.set_member_relationship(p_family_id uuid, p_user_id uuid, p_relationship text) returns void
language plpgsql security definer set search_path = '' as $$
begin
  update public.family_members set relationship = nullif(left(trim(p_relationship), 40), '')
  where family_id = p_family_id and user_id = p_user_id
    and (user_id = auth.uid() or family_id in (select private.families('manage')));
  if not found then
    raise insufficient_privilege;
  end if;
end $$;

-- Rights --------------------------------------------------------------------------------------------------------------

alter table public.profiles enable row level security;
alter table public.families enable row level security;
alter table public.family_members enable row level security;

revoke all on public.profiles, public.families, public.family_members from anon, authenticated;
grant select, update (display_name) on public.profiles to authenticated;
grant select, insert (name) on public.families to authenticated;
grant select, update (can_write), delete on public.family_members to authenticated;

create policy "seen within a family" on public.profiles for select to authenticated
using (id = any (array(select user_id from public.family_members union select auth.uid())));
create policy "changed by their user" on public.profiles for update to authenticated
using (id = (select auth.uid()));

-- The insert gives back its id before the owner is a member.
create policy "seen by members" on public.families for select to authenticated
using (id = any (array(select private.families('read'))) or created_by = (select auth.uid()));
create policy "founded by anybody" on public.families for insert to authenticated
with check (created_by = (select auth.uid()));

create policy "seen by members" on public.family_members for select to authenticated
using (family_id = any (array(select private.families('read'))));
create policy "changed by the owner" on public.family_members for update to authenticated
using (role = 'caregiver' and family_id in (select private.families('manage')));
create policy "ended by the member or the owner" on public.family_members for delete to authenticated
using (role = 'caregiver' and (user_id = (select auth.uid()) or family_id in (select private.families('manage'))));

revoke all on all functions in schema private from public;
revoke all on function public.set_member_relationship from public, anon;
grant execute on function private.families, public.set_member_relationship to authenticated;

alter publication supabase_realtime add table public.family_members;
