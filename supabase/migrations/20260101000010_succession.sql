-- The owner's account may go, and somebody may be removed. Neither must hand the family to who was kept from it.

-- Those who may write come first: a sitter who may only look, and joined early, would be able to remove the father.
create or replace function private.succeed_owner() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  perform from public.families where id = old.family_id for update;
  update public.family_members set role = 'owner', can_write = true
  where id = (
    select id from public.family_members where family_id = old.family_id
    order by can_write desc, created_at, id limit 1 for update
  );
  if not found then
    delete from public.families where id = old.family_id;
  end if;
  return null;
end $$;

-- Whoever is removed may have seen the family's codes, and must not come back by one. An invite to somebody else's address
-- lets nobody else in, and stays.
create function private.close_invites() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.family_invites as invite set revoked_at = now()
  where family_id = old.family_id and private.is_open(invite)
    and (email is null or email = (select lower(users.email) from auth.users where id = old.user_id));
  return null;
end $$;

-- Who leaves by themselves, or with their account, was trusted until then.
create trigger close_invites after delete on public.family_members
for each row when (old.role = 'caregiver' and auth.uid() <> old.user_id) execute function private.close_invites();

revoke all on all functions in schema private from public;
