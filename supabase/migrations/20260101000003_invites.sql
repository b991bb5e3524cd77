-- The only ways into a family. The app knows the refusals by their Spanish words (lib/sync/sync-errors.ts).

-- Eight of 32 signs that can't be taken for each other, from those bytes of a random UUID that are random throughout.
create function private.new_code() returns text
language sql volatile set search_path = '' as $$
  select string_agg(substr('ABCDEFGHJKLMNPQRSTUVWXYZ23456789', get_byte(bytes, place) % 32 + 1, 1), '')
  from uuid_send(gen_random_uuid()) as bytes, unnest('{0, 1, 2, 3, 4, 5, 10, 11}'::integer[]) as place
$$;

create table public.family_invites (
  id uuid primary key default gen_random_uuid(),
  family_id uuid not null references public.families on delete cascade,
  code text not null unique default private.new_code(),
  -- In small letters. With one, the invite is for that address only.
  email text,
  created_by uuid not null default auth.uid() references auth.users on delete cascade,
  created_at timestamptz not null default now(),
  expires_at timestamptz not null,
  accepted_at timestamptz,
  revoked_at timestamptz
);
create index on public.family_invites (family_id);
create index on public.family_invites (created_by);
create index on public.family_invites (email) where email is not null;

create table private.wrong_codes (
  user_id uuid not null references auth.users on delete cascade,
  tried_at timestamptz not null default now()
);
create index on private.wrong_codes (user_id);

create function private.confirmed_email() returns text
language sql stable security definer set search_path = '' as $$
  select lower(email) from auth.users where id = auth.uid() and email_confirmed_at is not null
$$;

create function private.is_open(invite public.family_invites) returns boolean
language sql stable set search_path = '' as $$
  select invite.accepted_at is null and invite.revoked_at is null and invite.expires_at > now()
$$;

create function private.require_owner(p_family_id uuid) returns void
language plpgsql set search_path = '' as $$
begin
  if not exists (select from private.families('manage') as owned where owned = p_family_id) then
    raise insufficient_privilege;
  end if;
end $$;

create function private.join_family(invite public.family_invites) returns void
language plpgsql set search_path = '' as $$
begin
  -- What the family is writing just now has to be committed before the newcomer's cursors can pass it.
  perform private.wait_for_turn(invite.family_id);
  insert into public.family_members (family_id, user_id, role) values (invite.family_id, auth.uid(), 'caregiver')
  on conflict (family_id, user_id) do nothing;
  if not found then
    raise exception 'ya es de la familia';
  end if;
  -- An invite to their address that stayed open would let them back in after a removal.
  update public.family_invites as other set accepted_at = now()
  where id = invite.id
    or (family_id = invite.family_id and email = private.confirmed_email() and private.is_open(other));
end $$;

create function public.create_family_invite(p_family_id uuid) returns text
language plpgsql security definer set search_path = '' as $$
declare
  made text;
begin
  perform private.require_owner(p_family_id);
  insert into public.family_invites (family_id, expires_at) values (p_family_id, now() + interval '7 days')
  returning code into made;
  return made;
end $$;

create function public.create_family_email_invite(p_family_id uuid, p_email text) returns void
language plpgsql security definer set search_path = '' as $$
declare
  address text := lower(trim(coalesce(p_email, '')));
begin
  perform private.require_owner(p_family_id);
  if address !~ '^[^@\s]+@[^@\s]+\.[^@\s]+$' or length(address) > 254 then
    raise exception 'correo no válido';
  end if;
  if exists (
    select from public.family_members join auth.users on users.id = user_id
    where family_id = p_family_id and lower(users.email) = address
  ) then
    raise exception 'ya es de la familia';
  end if;
  delete from public.family_invites where family_id = p_family_id and email = address and accepted_at is null;
  insert into public.family_invites (family_id, email, expires_at)
  values (p_family_id, address, now() + interval '30 days');
end $$;

-- Gives the family's id. A wrong code is answered as an error but not raised, which would roll its count back.
create function public.accept_family_invite(p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  invite public.family_invites;
begin
  -- Guesses that are sent side by side count one by one.
  perform from public.profiles where id = auth.uid() for update;
  delete from private.wrong_codes where user_id = auth.uid() and tried_at < now() - interval '1 hour';
  if (select count(*) from private.wrong_codes where user_id = auth.uid()) < 10 then
    select * into invite from public.family_invites as candidate
    where code = upper(trim(p_code)) and private.is_open(candidate)
      and (email is null or email = private.confirmed_email())
    for update;
    if found then
      perform private.join_family(invite);
      return to_jsonb(invite.family_id);
    end if;
    insert into private.wrong_codes (user_id) values (auth.uid());
  end if;
  perform set_config('response.status', '400', true);
  return jsonb_build_object('code', '22023', 'message', 'invitación no válida');
end $$;

create function public.my_family_invites() returns table (id uuid, family_id uuid, family_name text, invited_by text)
language sql stable security definer set search_path = '' as $$
  select invite.id, invite.family_id, families.name, coalesce(profiles.display_name, '')
  from public.family_invites as invite
  join public.families on families.id = invite.family_id
  left join public.profiles on profiles.id = invite.created_by
  where invite.email = private.confirmed_email() and private.is_open(invite)
  order by invite.created_at desc
$$;

create function public.respond_family_invite(p_id uuid, p_accept boolean) returns uuid
language plpgsql security definer set search_path = '' as $$
declare
  invite public.family_invites;
begin
  select * into invite from public.family_invites as candidate
  where id = p_id and email = private.confirmed_email() and private.is_open(candidate)
  for update;
  if not found then
    raise invalid_parameter_value using message = 'invitación no válida';
  end if;
  if p_accept then
    perform private.join_family(invite);
    return invite.family_id;
  end if;
  update public.family_invites set revoked_at = now() where id = invite.id;
  return null;
end $$;

alter table public.family_invites enable row level security;
revoke all on public.family_invites from anon, authenticated;
grant select, update (revoked_at), delete on public.family_invites to authenticated;

create policy "the owner's" on public.family_invites for all to authenticated
using (family_id = any (array(select private.families('manage'))))
with check (revoked_at is not null);

revoke all on all functions in schema private from public;
revoke all on function
  public.create_family_invite, public.create_family_email_invite, public.accept_family_invite,
  public.my_family_invites, public.respond_family_invite
from public, anon;
grant execute on function
  public.create_family_invite, public.create_family_email_invite, public.accept_family_invite,
  public.my_family_invites, public.respond_family_invite
to authenticated;
