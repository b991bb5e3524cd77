-- The photos' policies ask once for a statement, and not once for each file of everybody.

drop policy "photos are seen by members" on storage.objects;
drop policy "photos are added by who may write" on storage.objects;
drop policy "photos are replaced by who may write" on storage.objects;
drop policy "photos are removed by who may write" on storage.objects;
drop function private.may_use_photo;

-- The app asks for files by their names, which an index finds. A list would lead past those of all families, since no
-- index begins with what a policy knows. So nobody gets one: the index finds no bucket without a name.
create policy "photos are seen by members" on storage.objects for select to authenticated
using (
  bucket_id = (select case when storage.operation() like '%list%' then '' else 'photos' end)
  and left(name, 36) = any (array(select private.babies('read')::text))
);
create policy "photos are added by who may write" on storage.objects for insert to authenticated
with check (
  bucket_id = 'photos' and left(name, 36) = any (array(select private.babies('write')::text))
  and name ~ '^[0-9a-f-]{36}/[0-9a-f-]{36}\.[a-z0-9]{1,10}$'
);
create policy "photos are replaced by who may write" on storage.objects for update to authenticated
using (bucket_id = 'photos' and left(name, 36) = any (array(select private.babies('write')::text)))
with check (
  bucket_id = 'photos' and left(name, 36) = any (array(select private.babies('write')::text))
  and name ~ '^[0-9a-f-]{36}/[0-9a-f-]{36}\.[a-z0-9]{1,10}$'
);
create policy "photos are removed by who may write" on storage.objects for delete to authenticated
using (bucket_id = 'photos' and left(name, 36) = any (array(select private.babies('write')::text)));
