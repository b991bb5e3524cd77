-- A server's clock may be set back. A row that is stamped then would lie before the cursors of phones that have synced
-- already, and never reach them.

-- The latest stamp, in microseconds since 1970. A sequence counts on whoever asks, and nobody waits for a commit.
create sequence private.latest_stamp;

create or replace function private.stamp() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  fixed text;
  this_stamp bigint := nextval('private.latest_stamp');
  by_clock bigint := extract(epoch from clock_timestamp()) * 1000000;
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
  if by_clock > this_stamp then
    this_stamp := setval('private.latest_stamp', by_clock);
  end if;
  new.server_updated_at := 'epoch'::timestamptz + this_stamp * interval '1 microsecond';
  return new;
end $$;
