-- A phone asks this one question every half minute. It names the tables that have rows behind the given cursors, in the
-- caller's families only; and `family_members`, when one of the caller's memberships isn't among the given ones.
--
-- `p_cursors` holds `{"at": …, "id": …}` for each table: the time and the id of the last row that the phone received. A
-- table without one has news as soon as it has a row.
create function public.tables_with_news(p_cursors jsonb, p_memberships uuid[]) returns text[]
language plpgsql stable security definer set search_path = '' as $$
declare
  families uuid[] := array(select private.families('read'));
  babies uuid[] := array(select private.babies('read'));
  news text[] := '{}';
  synced record;
  has_news boolean;
begin
  if exists (select from public.family_members where user_id = auth.uid() and id <> all (p_memberships)) then
    news := '{family_members}';
  end if;
  for synced in
    select * from (values
      ('babies', 'family_id', families),
      ('foods', 'family_id', families),
      ('shopping_checks', 'family_id', families),
      ('entries', 'baby_id', babies),
      ('meal_plans', 'baby_id', babies),
      ('day_notes', 'baby_id', babies),
      ('photos', 'baby_id', babies)
    ) as tables (name, parent, parents)
  loop
    execute format(
      -- One parent at a time: for a long diary among many others the planner would read the whole table.
      'select exists (select from unnest($1) as parent where exists (
         select from public.%I where %I = parent and (server_updated_at, id) > ($2, $3)))',
      synced.name, synced.parent
    )
    into has_news
    using
      synced.parents,
      coalesce((p_cursors -> synced.name ->> 'at')::timestamptz, '-infinity'),
      coalesce((p_cursors -> synced.name ->> 'id')::uuid, '00000000-0000-0000-0000-000000000000');
    if has_news then
      news := news || synced.name;
    end if;
  end loop;
  return news;
end $$;

revoke all on function public.tables_with_news from public, anon;
grant execute on function public.tables_with_news to authenticated;
