import type { ReactNode } from 'react';

import { isClosed } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';

import { CloseMissing } from './close-missing';
import { useOpenedProfile } from './use-opened-profile';

interface ForProfileProps {
  id?: string;
  children: (baby: Baby) => ReactNode;
}

/** Around a card: it belongs to the profile that it was opened for, and closes with it. */
export function ForProfile({ id, children }: ForProfileProps) {
  const baby = useOpenedProfile(id);
  if (baby === undefined) return null;
  return baby && !isClosed(baby.pregnancy) ? children(baby) : <CloseMissing />;
}
