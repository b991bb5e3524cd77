import type { Database } from '@/platform/database/database-types';

import { withChanges } from '../values/with-changes';
import { takeBack } from './take-back';
import type { Undo } from './undo';

interface Records<Form, Stored> {
  get(db: Database, id: string): Promise<Stored | null>;
  /** Gives the id; with one in the form that record is edited. */
  save(db: Database, form: Form): Promise<string>;
  remove(db: Database, id: string): Promise<void>;
}

/**
 * Stores something new, or what was changed in its form, and gives the way back. What others have changed meanwhile stays, in
 * either direction. None when what was to be changed is gone.
 */
export async function saveForm<Form extends { id?: string }, Stored extends Form>(
  db: Database,
  { get, save, remove }: Records<Form, Stored>,
  untouched: Form,
  form: Form,
): Promise<Undo | null> {
  const before = form.id ? await get(db, form.id) : null;
  if (form.id && !before) return null;
  const id = await save(db, before ? withChanges(before, untouched, form) : form);
  const after = await get(db, id);
  return async (tx) => {
    if (!before) return remove(tx, id);
    const undone = takeBack(before, after, await get(tx, id));
    if (undone) await save(tx, undone);
  };
}
