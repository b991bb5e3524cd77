-- A record that is nested by the thousand can't be read by the family's phones: its page would stop each of their pulls.
-- The deepest of the app's has four levels.

do $$
declare
  bounded record;
begin
  for bounded in
    select * from (values
      ('babies', 'medical', '''{}'''),
      ('babies', 'pregnancy', 'null'),
      ('entries', 'data', '''{}'''),
      ('meal_plans', 'foods', '''[]''')
    ) as bounds (name, record, empty)
  loop
    -- What is there already makes way, past the triggers: the time of its change may be the last that there is. Nobody
    -- writes meanwhile, so that no cursor passes it.
    execute format('alter table public.%I disable trigger user', bounded.name);
    execute format(
      'update public.%I set %I = %s, server_updated_at = clock_timestamp() where %2$I @? ''$.**{16}''',
      bounded.name, bounded.record, bounded.empty
    );
    execute format('alter table public.%I enable trigger user', bounded.name);
    execute format(
      'alter table public.%I add constraint %I check (not %I @? ''$.**{16}'') not valid',
      bounded.name, bounded.record || '_is_flat', bounded.record
    );
  end loop;
end $$;
