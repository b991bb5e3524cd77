-- What belongs to one account: its phones, and its end.

create table public.push_devices (
  token text primary key,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  platform text not null,
  lang text not null,
  update_link boolean not null default false,
  updated_at public.moment not null default now()
);
create index on public.push_devices (user_id);

-- A phone's pushes are for whoever signed in on it last, also when the one before couldn't take the token back.
create function private.release_token() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.push_devices where token = new.token;
  return new;
end $$;

create trigger release_token before insert on public.push_devices for each row execute function private.release_token();

alter table public.push_devices enable row level security;
revoke all on public.push_devices from anon, authenticated;
grant select, delete,
  insert (token, platform, lang, update_link, updated_at),
  update (token, platform, lang, update_link, updated_at)
on public.push_devices to authenticated;

create policy "their user's" on public.push_devices for all to authenticated using (user_id = (select auth.uid()));

-- The files that go with the caller's account: those of families without other members. The app removes them, since
-- SQL can't. One array, because a set would be cut at 1,000 rows.
create function public.account_photo_paths() returns text[]
language sql stable security definer set search_path = '' as $$
  select array(
    select objects.name from public.babies
    join storage.objects
      on bucket_id = 'photos' and objects.name collate "C" between babies.id || '/' and babies.id || '0'
    where family_id in (select private.families('manage'))
      and not exists (select from public.family_members where family_id = babies.family_id and user_id <> auth.uid())
    order by objects.name
  )
$$;

-- The foreign keys and `succeed_owner` do the rest.
create function public.delete_my_account() returns void
language plpgsql security definer set search_path = '' as $$
begin
  perform private.wait_for_turn(null);
  delete from auth.users where id = auth.uid();
end $$;

revoke all on all functions in schema private from public;
revoke all on function public.account_photo_paths, public.delete_my_account from public, anon;
grant execute on function public.account_photo_paths, public.delete_my_account to authenticated;
