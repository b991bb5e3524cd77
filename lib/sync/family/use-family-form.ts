import { useEffect, useRef, useState } from 'react';

import { readPreference, writePreference } from '@/data/diary/preferences';

import { INVITE_CODE_LENGTH, inviteCodeOf, PENDING_INVITE } from '../invites/invites';
import { useTellJoined } from '../invites/use-tell-joined';
import { useSync } from '../sync-context';
import { syncErrorKey } from '../sync-errors';
import { useAttempts } from '../use-attempts';

/** The screen is several pages long: an error is told where the user pressed. */
type Place = 'create' | 'ownDiary' | 'relationship' | 'member' | 'leave' | 'join' | 'exits';

export type FamilyForm = ReturnType<typeof useFamilyForm>;

/** What the family screen keeps, with a family or without: the user's name, a code, and how the last action went. */
export function useFamilyForm() {
  const tellJoined = useTellJoined();
  const { session, families, activeFamily, setDisplayName, joinFamily } = useSync();
  const attempts = useAttempts();
  const [typedName, setName] = useState<string | null>(null);
  const [code, setCode] = useState('');
  const [invited, setInvited] = useState(false);
  const [place, setPlace] = useState<Place | null>(null);
  const [familiesBeforeJoin, setFamiliesBeforeJoin] = useState(Infinity);
  const familyId = activeFamily?.id;
  // For what had to wait since its press.
  const latest = useRef({ familyId, families });
  const known = session?.user.user_metadata;
  const accountName = known?.display_name ?? known?.full_name ?? known?.name ?? '';
  const name = typedName ?? accountName;

  useEffect(() => {
    latest.current = { familyId, families };
  }, [familyId, families]);

  // A code that came by link is offered once.
  useEffect(() => {
    void readPreference(PENDING_INVITE, '').then((pending) => {
      if (!pending) return;
      setCode(inviteCodeOf(pending));
      setInvited(true);
      return writePreference(PENDING_INVITE, '');
    });
  }, []);

  // The code has done its work, even if the answer to it was lost.
  if (families.length > familiesBeforeJoin) {
    setFamiliesBeforeJoin(Infinity);
    setCode('');
    setInvited(false);
    attempts.setError(null);
  }

  async function saveMyName() {
    if (!name.trim()) throw new Error('sync.errors.nameRequired');
    if (name.trim() !== accountName) await setDisplayName(name);
  }

  /** By the `name` that `useAttempts` takes. */
  function attempt(at: Place, task: () => Promise<unknown>, name: string | null = at) {
    const run = async () => {
      // While it waited another family may have come to the front, which it isn't meant for.
      const forAnyFamily = at === 'join' || at === 'exits';
      if (!forAnyFamily && latest.current.familyId !== familyId) throw new Error('sync.noFamily');
      await task();
    };
    const errorHere = (failure: unknown) => {
      setPlace(at);
      return syncErrorKey(failure);
    };
    void attempts.attempt(run, errorHere, name);
  }

  function join() {
    if (code.length < INVITE_CODE_LENGTH) {
      setPlace('join');
      return attempts.setError('sync.errors.inviteInvalid');
    }
    attempt('join', async () => {
      await saveMyName();
      setFamiliesBeforeJoin(latest.current.families.length);
      await joinFamily(code);
      tellJoined();
    });
  }

  const nameMissing = attempts.error === 'sync.errors.nameRequired';
  return {
    attempt,
    /** A missing name is told at its field. */
    errorAt: (at: Place) => (at === place && !nameMissing ? attempts.error : null),
    isBusyWith: attempts.isBusyWith,
    nameMissing,
    nameless: accountName === '',
    name,
    setName,
    saveMyName,
    code,
    setCode: (text: string) => setCode(inviteCodeOf(text)),
    /** A link has brought the code: whoever opened it looks for that, and not for the rest of a long screen. */
    invited,
    join,
  };
}
