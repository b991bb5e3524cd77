-- What the hosted service brings along, and the migrations count on. That includes its habit of granting everything
-- new in `public` to everybody: a migration that forgets to take that back must fail the tests here.

do $$ begin
  if not exists (select from pg_roles where rolname = 'anon') then
    create role anon nologin;
    create role authenticated nologin;
    create role service_role nologin bypassrls;
    create publication supabase_realtime;
  end if;
end $$;

grant usage on schema public, auth, storage to anon, authenticated, service_role;
grant all on all tables in schema storage to anon, authenticated, service_role;
alter default privileges in schema public grant all on tables to anon, authenticated, service_role;
alter default privileges in schema public grant all on functions to anon, authenticated, service_role;

-- The local server's own.
create schema if not exists local_server;
create table if not exists local_server.migrations (name text primary key);
