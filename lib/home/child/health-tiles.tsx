/*
 * Shows the health group of the child's tab: the medical card with how full it is, the check-ups
 * with the item that comes next, and the way to the report. The health entries and the time come
 * from the parent, the country from the settings, and child-summary picks the status and the item
 * out of them.
 */
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { ColorRow } from '@/ui/kit/color-row';
import { Titled } from '@/ui/kit/titled';

import { medicalStatus, nextHealthItem } from './child-summary';

interface HealthTilesProps {
  baby: Baby;
  health: readonly Entry<'health'>[];
  now: Date;
}

export function HealthTiles({ baby, health, now }: HealthTilesProps) {
  const { t, language } = useTranslation();
  const { vaccineCountry } = useSettings();
  const next = nextHealthItem(baby.birthDate, health, now.getTime(), vaccineCountry);
  // The kind of the item is part of the text key, so a new kind needs its own text under
  // mosaic.specialty. Without an item the row falls back to a general hint.
  const nextText = next
    ? `${t(`mosaic.specialty.${next.kind}`)} · ${calendarText(next.due, 'dayAndMonth', language)}`
    : t('checkups.hint');
  return (
    <Titled title={t('settingsGroups.health')}>
      <ColorRow
        kind="health"
        icon="shield"
        title={t('medical.title')}
        hint={t(medicalStatus(baby.medical))}
        href="/medical"
      />
      <ColorRow kind="routine" icon="health" title={t('checkups.title')} hint={nextText} href="/checkups" />
      <ColorRow
        kind="pump"
        icon="report"
        title={t('mosaic.reportTitle')}
        hint={t('mosaic.reportHint')}
        href="/report"
      />
    </Titled>
  );
}
