/*
 * Gathers the translator, the language and the volume formatter into the one `Wording` object.
 */
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';

import type { Wording } from './trend-texts';

export function useWording(): Wording {
  const { t, language } = useTranslation();
  const { formatVolume } = useSettings();
  return { t, language, formatVolume };
}
