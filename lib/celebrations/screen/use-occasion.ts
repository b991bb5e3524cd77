import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { listMonthlyPhotos } from '@/data/records/photos';
import { isSameDay } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { joinNames } from '@/i18n/join-names';
import { photoUri } from '@/platform/files/photo-files';

import { PREGNANCY_ACHIEVEMENTS } from '../achievements';
import type { Occasion } from '../card/card-content';
import { celebrationTexts } from '../card/celebration-texts';
import { achievementOf, type CelebrationAddress, decorOf } from '../card/decorations';

/** A pregnancy has celebrations of its own, and none of them outlives it. */
export function suitsProfile({ pregnancy }: Baby, { kind, value }: CelebrationAddress): boolean {
  const beforeBirth = kind === 'pregnancy' || PREGNANCY_ACHIEVEMENTS.some(({ id }) => id === value);
  return beforeBirth === isExpecting(pregnancy);
}

/** Those who celebrate with the baby. An achievement is one diary's, and a pregnancy is one for all its babies. */
export function bornWith(baby: Baby, babies: readonly Baby[], kind: string): Baby[] {
  if (kind === 'achievement' || kind === 'pregnancy' || isExpecting(baby.pregnancy)) return [];
  return babies.filter(
    (other) =>
      other.id !== baby.id &&
      !isExpecting(other.pregnancy) &&
      isSameDay(new Date(other.birthDate), new Date(baby.birthDate)),
  );
}

export function useOccasion(baby: Baby, address: CelebrationAddress): Occasion {
  const { t, language } = useTranslation();
  const { babies } = useData();
  const names = [baby, ...bornWith(baby, babies, address.kind)].map(({ name }) => name);
  return {
    ...celebrationTexts(t, address, joinNames(t, names), language),
    decor: decorOf(address),
    achievement: achievementOf(address),
    baby,
  };
}

/** The addresses of the monthly photos of that month-day or birthday. */
export function useMonthPhotos({ id }: Baby, { kind, value }: CelebrationAddress): string[] {
  const slot = kind === 'month' ? Number(value) : kind === 'year' ? 12 * Number(value) : null;
  const files = useLiveQuery(
    async (db) => (slot === null ? [] : listMonthlyPhotos(db, id, slot)),
    [id, slot],
  );
  return (files ?? []).map(photoUri);
}
