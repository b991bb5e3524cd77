-- A new column is granted to nobody, and a phone that sends it can't store the whole row. So whoever adds a column to
-- a synced table, or such a table, ends that migration with `select private.grant_synced_columns();`.
create function private.grant_synced_columns() returns void
language plpgsql set search_path = '' as $$
declare
  synced record;
begin
  for synced in
    select table_name, string_agg(quote_ident(column_name), ', ') as sent
    from information_schema.columns
    where table_schema = 'public'
      and table_name in (
        select table_name from information_schema.columns
        where table_schema = 'public' and column_name = 'server_updated_at'
      )
      -- Nobody sends what the server sets.
      and column_name not in ('server_updated_at', 'created_by', 'updated_by')
      and (table_name, column_name) <> ('photos', 'baby_id')
    group by table_name
  loop
    execute format(
      'grant insert (%2$s), update (%2$s) on public.%1$I to authenticated', synced.table_name, synced.sent
    );
  end loop;
end $$;

revoke all on function private.grant_synced_columns from public;
