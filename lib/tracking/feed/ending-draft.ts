import type { EntryRecord } from '@/editor/save-entry';
import type { EntryEditor } from '@/editor/use-entry-editor';
import type { AlsoWrite } from '@/editor/use-saving';

import { clearCombinedDraft, type CombinedDraft, setCombinedDraft } from './combined-draft';

/** The editor of a new feed: whatever it saves ends the baby's draft, which Undo brings back. */
export function endingDraft(editor: EntryEditor<'feed'>, draft: CombinedDraft): EntryEditor<'feed'> {
  const babyId = editor.baby.id;

  const withDraft =
    (also?: AlsoWrite): AlsoWrite =>
    async (db, entryId) => {
      const undo = await also?.(db, entryId);
      return async (tx) => {
        await undo?.(tx);
        setCombinedDraft(babyId, draft);
      };
    };

  return {
    ...editor,
    async save(record, untouched, also) {
      if (isEarlierBottle(record, draft)) return editor.save(record, untouched, also);
      await editor.save(record, untouched, withDraft(also));
      clearCombinedDraft(babyId);
    },
    async saveBy(operation, also) {
      await editor.saveBy(operation, withDraft(also));
      clearCombinedDraft(babyId);
    },
  };
}

/** One that is logged while the baby is at the breast, which goes on. */
function isEarlierBottle({ data, startedAt }: EntryRecord, { timedSince = 0 }: CombinedDraft): boolean {
  return 'method' in data && data.method === 'bottle' && startedAt.getTime() < timedSince;
}
