import { useEffect, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';

import { markSeen } from '../today/seen';
import { bornWith } from './use-occasion';

interface MarkSeenProps {
  /** Whose card is shown. */
  baby: Baby;
  /** The id of the one that the home opened it for. */
  openedFor?: string;
  celebration: { key: string; kind: string; value: string };
}

/** Keeps a celebration from being offered again, also to a twin; never for a profile that became active later. */
export function MarkSeen({ baby, openedFor = baby.id, celebration: { key, kind, value } }: MarkSeenProps) {
  const { babies } = useData();
  const [babyId] = useState(openedFor);

  useEffect(() => {
    if (baby.id !== babyId) return;
    void markSeen(babyId, key, kind === 'achievement' ? value : undefined);
    for (const twin of bornWith(baby, babies, kind)) void markSeen(twin.id, key);
  }, [baby, babies, babyId, key, kind, value]);

  return null;
}
