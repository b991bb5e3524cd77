-- Asked before each request, once the setting `pgrst.db_pre_request` names it (see the README). The longest row that the
-- tables take is shorter; phones send a batch that is refused row by row.
create function public.check_request() returns void
language plpgsql stable set search_path = '' as $$
declare
  headers json := nullif(current_setting('request.headers', true), '');
begin
  if (headers ->> 'content-length')::bigint > 10000000 then
    raise sqlstate 'PT413' using message = 'too much in one request';
  end if;
end $$;

revoke all on function public.check_request from public;
grant execute on function public.check_request to anon, authenticated;
