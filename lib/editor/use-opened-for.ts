import { useData } from '@/data/diary/data-context';

import { useKeptState } from './camera-trip';

/** The id of the baby who was active when the form was opened. A form never goes on with the profile that is active next. */
export function useOpenedFor(): string | undefined {
  const { activeBaby } = useData();
  const [openedFor, setOpenedFor] = useKeptState('baby', () => activeBaby?.id);
  if (!openedFor && activeBaby) setOpenedFor(activeBaby.id);
  return openedFor;
}
