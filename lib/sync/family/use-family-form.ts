import { useEffect, useState } from 'react';

import { readPreference, writePreference } from '@/data/preferences';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

import { INVITE_CODE_LENGTH, PENDING_INVITE } from '../invites/invites';
import { useSync } from '../sync-context';
import { useAttempts } from '../use-attempts';

export type FamilyForm = ReturnType<typeof useFamilyForm>;

/** What the family screen keeps, with a family or without: the user's name, a code, and how the last action went. */
export function useFamilyForm() {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { session, setDisplayName, joinFamily } = useSync();
  const attempts = useAttempts();
  const [typedName, setName] = useState<string | null>(null);
  const [code, setCode] = useState('');
  const known = session?.user.user_metadata;
  const accountName = known?.display_name ?? known?.full_name ?? known?.name ?? '';
  const name = typedName ?? accountName;

  // A code that came by link is offered once.
  useEffect(() => {
    void readPreference(PENDING_INVITE, '').then((pending) => {
      if (!pending) return;
      setCode(pending);
      return writePreference(PENDING_INVITE, '');
    });
  }, []);

  async function saveMyName() {
    if (!name.trim()) throw new Error('sync.errors.nameRequired');
    if (name.trim() !== accountName) await setDisplayName(name);
  }

  function join() {
    if (code.trim().length < INVITE_CODE_LENGTH) return attempts.setError('sync.errors.inviteInvalid');
    void attempts.attempt(async () => {
      await saveMyName();
      await joinFamily(code);
      setCode('');
      showToast(t('sync.joined'));
    });
  }

  const nameMissing = attempts.error === 'sync.errors.nameRequired';
  return {
    attempt: attempts.attempt,
    /** A missing name is told at its field. */
    error: nameMissing ? null : attempts.error,
    nameMissing,
    nameless: accountName === '',
    name,
    setName,
    saveMyName,
    code,
    setCode,
    join,
  };
}
