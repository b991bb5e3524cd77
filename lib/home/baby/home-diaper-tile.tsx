/*
 * Words the diaper tile: the count of today with its wet and dirty ones, and how long ago the last
 * diaper was. Without one today it shows a dash, and in a read-only diary it can't be pressed.
 */
import type { DaySummary } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import { formatAgo } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';

import { openScreen } from '@/ui/kit/open-screen';
import { HomeTile } from './home-tile';

interface HomeDiaperTileProps {
  /**
   * May be from an earlier day, so the line about it can appear under a count of none.
   */
  lastDiaper: Entry<'diaper'> | null;
  today: DaySummary;
  now: number;
  readOnly: boolean;
}

/** The diapers of today. It opens the form of a diaper. */
export function HomeDiaperTile({ lastDiaper, today, now, readOnly }: HomeDiaperTileProps) {
  const { t } = useTranslation();
  const { diapers, wet, dirty } = today;
  return (
    <HomeTile
      kind="diaper"
      icon="diaper"
      label={t('diaper.todayTitle')}
      value={diapers > 0 ? String(diapers) : '—'}
      caption={diapers > 0 ? t('home.wetDirty', { wet, dirty }) : t('home.noDiapersToday')}
      more={lastDiaper ? [t('home.lastDiaper', { ago: formatAgo(lastDiaper.startedAt, now) })] : []}
      onPress={readOnly ? undefined : () => openScreen('/entry/diaper')}
    />
  );
}
