/*
 * Fills an empty diary from an effect, and tells from the data context when a baby is chosen.
 */
import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { createBaby } from '@/data/records/babies';

/** Puts two babies into an empty diary; true once they are there. */
export function useSampleBabies(): boolean {
  const { chosenBaby, loading, write } = useData();
  // While loading, a baby not yet known doesn't count as missing; otherwise samples could be added
  // to a filled diary.
  const missing = !loading && !chosenBaby;

  useEffect(() => {
    if (!missing) return;
    // Months count from 0, so this is 3 November 2025.
    const birthDate = new Date(2025, 10, 3);
    void write(async (db) => {
      await createBaby(db, { name: 'Martina', sex: 'girl', birthDate });
      await createBaby(db, { name: 'Guillem', sex: 'boy', birthDate });
    });
  }, [missing, write]);

  return chosenBaby !== null;
}
