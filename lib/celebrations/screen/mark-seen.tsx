/*
 * Records a celebration as seen when it is mounted, and again when the celebration or the list of
 * babies changes, and draws nothing.
 */
import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';

import { markSeen } from '../today/seen';
import { bornWith } from './use-occasion';

interface MarkSeenProps {
  baby: Baby;
  celebration: { key: string; kind: string; value: string };
}

/** Keeps a celebration from being offered again, also to a twin. */
export function MarkSeen({ baby, celebration: { key, kind, value } }: MarkSeenProps) {
  const { babies } = useData();

  useEffect(() => {
    // The value goes along for achievements only. Those aren't shared, so the loop below finds no
    // twin for them.
    void markSeen(baby.id, key, kind === 'achievement' ? value : undefined);
    for (const twin of bornWith(baby, babies, kind)) void markSeen(twin.id, key);
  }, [baby, babies, key, kind, value]);

  return null;
}
