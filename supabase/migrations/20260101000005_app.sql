-- What concerns the app itself. Flags, releases and testers are kept by hand.

create table public.app_flags (
  key text primary key,
  -- 'all' or 'testers'; anything else is off.
  audience text not null
);

create table public.app_release (
  platform text primary key,
  version text not null,
  runtime text not null,
  outdated_runtimes text[] not null default '{}'
);

alter table public.app_flags enable row level security;
alter table public.app_release enable row level security;
revoke all on public.app_flags, public.app_release from anon, authenticated;
grant select on public.app_flags, public.app_release to anon, authenticated;
create policy "seen by everybody" on public.app_flags for select using (true);
create policy "seen by everybody" on public.app_release for select using (true);

create table private.testers (email text primary key check (email = lower(email)));

create function public.am_i_tester() returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.testers where email = private.confirmed_email())
$$;

-- One row for each installation and day, with nothing that leads to a user: not even the time of day.
create table private.pings (
  install uuid not null,
  day date not null default (now() at time zone 'utc')::date,
  platform text not null,
  version text not null,
  ota text,
  locale text not null,
  first_day public.calendar_day not null,
  device text not null,
  screens jsonb not null,
  events jsonb not null,
  state jsonb,
  primary key (install, day),
  constraint short_names check (octet_length(concat(platform, version, ota, locale, device)) <= 200),
  constraint few_counts check (octet_length(screens::text || events::text || coalesce(state::text, '')) <= 8000)
);

-- Each ping carries the day's totals, and so replaces the one before.
create function public.app_ping(
  p_install text, p_platform text, p_version text, p_ota text, p_locale text, p_first_day text,
  p_screens jsonb, p_device text, p_events jsonb, p_state jsonb
) returns void
language sql security definer set search_path = '' as $$
  insert into private.pings (install, platform, version, ota, locale, first_day, device, screens, events, state)
  values (p_install::uuid, p_platform, p_version, p_ota, p_locale, p_first_day::date, p_device, p_screens, p_events, p_state)
  on conflict (install, day) do update
  set version = excluded.version, ota = excluded.ota, locale = excluded.locale,
    screens = excluded.screens, events = excluded.events, state = excluded.state
$$;

revoke all on function public.am_i_tester, public.app_ping from public, anon;
grant execute on function public.am_i_tester to authenticated;
grant execute on function public.app_ping to anon, authenticated;
