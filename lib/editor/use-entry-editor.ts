import { useLocalSearchParams } from 'expo-router';

import { useBaby, useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { type ActivityKind, type Entry, KIND_RULES } from '@/data/entry/entry';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { getEntry } from '@/data/records/entries';
import { withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { type AlsoFor, alsoForTargets, useAlsoFor } from '@/ui/frame/also-for';
import { useCloseMissing } from '@/ui/frame/close-missing';
import { useBelongsTo } from '@/ui/frame/screen-profile';

import { useKeptState } from './camera-trip';
import { onlyChanges } from './only-changes';
import { type EntryRecord, type SavedEntry, saveEditedEntry, saveNewEntry } from './save-entry';
import { type PhotoEditor, usePhotoEditor } from './use-photo-editor';
import { type AlsoWrite, useSaving } from './use-saving';

type SaveOperation = (db: Database, twinIds: readonly string[]) => Promise<SavedEntry>;

export interface EntryEditor<Kind extends ActivityKind> {
  /** None for a new entry. */
  entry: Entry<Kind> | null;
  /** When a timer was stopped that had been forgotten: its form says what is wrong with that. */
  ended: Date | null;
  /** Whose diary it is. */
  baby: Baby;
  /** Those for whom a new entry is logged too. */
  twins: readonly Baby[];
  /** For the sheet of a kind that asks each time who they are. */
  alsoFor?: AlsoFor;
  note: string;
  setNote(note: string): void;
  photos: PhotoEditor;
  /**
   * Stores everything or nothing, closes the sheet and offers Undo. `untouched` is what the form would have said of the
   * entry as it was opened; none for a new one, or where all that the form says is news.
   */
  save(record: EntryRecord, untouched: EntryRecord | null, also?: AlsoWrite): Promise<void>;
  /** The same for what no form says, such as a timer that ends. */
  saveBy(operation: SaveOperation, also?: AlsoWrite): Promise<void>;
  isSaving(): boolean;
  /** Only for an entry that exists. */
  remove?: () => Promise<void>;
}

type FindEntry<Kind extends ActivityKind> = (db: Database, babyId: string) => Promise<Entry<Kind> | null>;

/**
 * What all screens that write one entry have in common. None until the entry is read. Opened for a new one, a screen goes
 * on with the timer that `findRunning` finds. For what is given to one body, it asks each time for whom else it is.
 */
export function useEntryEditor<Kind extends ActivityKind>(
  kind: Kind,
  findRunning?: FindEntry<Kind>,
  asked = KIND_RULES[kind].twins === 'asked',
): EntryEditor<Kind> | null {
  const { id, ended, type } = useLocalSearchParams<{ id?: string; ended?: string; type?: string }>();
  const baby = useBaby();
  const { babies, chosenBaby } = useData();
  const { t } = useTranslation();
  const remembered = useAlsoFor();
  const once = useAlsoForOnce();
  const alsoFor = asked ? once : undefined;

  const entry = useAsOpened(
    id,
    useLiveQuery(
      async (db) => {
        if (id) return getEntry(db, id, kind);
        return findRunning ? findRunning(db, baby.id) : null;
      },
      [id ?? baby.id],
    ),
  );
  const { note, setNote } = useNote(entry);
  const photos = usePhotoEditor(entry?.id ?? null);
  const { save, remove, isSaving } = useSaving(photos);
  const ready = useBelongsTo(entry?.babyId);
  // The widget's buttons lead here before the birth too, when only an appointment can be entered. What was logged then
  // can still be opened, and deleted.
  const isAppointment = kind === 'health' && type === 'appointment';
  const tooEarly =
    !entry && !isAppointment && isExpecting(baby.pregnancy) && KIND_RULES[kind].twins !== false;
  useCloseMissing(entry !== undefined && tooEarly);
  if (entry === undefined || !ready || tooEarly) return null;

  const { id: babyId, name: babyName } = baby;
  const twinIds = entry ? [] : alsoForTargets(kind, babyId, babies, (alsoFor ?? remembered).ids);

  function savedMessage({ babyIds }: SavedEntry): string {
    const activity = t(`activity.${kind}`);
    if (babyIds.length === 1 && babyId === chosenBaby?.id) return t('quickLog.saved', { activity });
    const twins = babies.filter((other) => other.id !== babyId && babyIds.includes(other.id));
    const names = [babyName, ...twins.map(({ name }) => name)];
    return t('twins.savedFor', { activity, names: names.join(' · ') });
  }

  const saveBy = (operation: SaveOperation, also?: AlsoWrite) =>
    save((db) => operation(db, twinIds), savedMessage, also);

  return {
    entry,
    ended: entry && !entry.endedAt && ended && isTime(ended) ? new Date(ended) : null,
    baby,
    twins: babies.filter((other) => twinIds.includes(other.id)),
    alsoFor,
    note,
    setNote,
    photos,
    save(record, untouched, also) {
      const changes = entry && untouched ? onlyChanges(entry, untouched, record, Date.now()) : record;
      const form = { ...changes, note };
      return saveBy(
        (db, twinIds) => (entry ? saveEditedEntry(db, entry, form) : saveNewEntry(db, babyId, form, twinIds)),
        also,
      );
    },
    saveBy,
    isSaving,
    remove: entry ? () => remove(entry) : undefined,
  };
}

function useAlsoForOnce(): AlsoFor {
  const [ids, setIds] = useKeptState<string[]>('alsoFor', () => []);
  return { ids, toggle: (id, on) => setIds(withItem(ids, id, on)) };
}

/** The address may come from outside. */
function isTime(text: string): boolean {
  return !Number.isNaN(Date.parse(text));
}

/**
 * The form is compared with what it started from, whatever happens to the entry meanwhile. It stays until another
 * entry is read, when the screen goes on with that one.
 */
function useAsOpened<Value>(id: string | undefined, value: Value | undefined): Value | undefined {
  const [opened, setOpened] = useKeptState('entry', () => ({ id, value }));
  const another = value !== undefined && (opened.value === undefined || opened.id !== id);
  if (another) setOpened({ id, value });
  return another ? value : opened.value;
}

/** What was typed for one entry is not meant for the next. */
function useNote(entry: Pick<Entry, 'id' | 'note'> | null | undefined) {
  const [typed, setTyped] = useKeptState<{ entryId?: string; note: string } | null>('note', () => null);
  return {
    note: typed && typed.entryId === entry?.id ? typed.note : (entry?.note ?? ''),
    setNote: (note: string) => setTyped({ entryId: entry?.id, note }),
  };
}
