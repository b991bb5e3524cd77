/*
 * Shows the development group of the child's tab: counts of teeth, milestones, other firsts,
 * achievements and past celebrations, followed by ways to play, tips and brushing. The counts of
 * firsts are worked out on each render from the entries the parent hands in, and the celebrations
 * from the birth date and the given time. The achievements alone need the database, so their
 * number arrives after the first render.
 */
import { ACHIEVEMENTS, unlocked } from '@/celebrations/achievements';
import { pastCelebrations } from '@/celebrations/past-celebrations';
import { readStats } from '@/celebrations/stats/read-stats';
import { useLaterQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { newestFirsts } from '@/health/firsts/firsts';
import { useTranslation } from '@/i18n/i18n';
import { ColorRow } from '@/ui/kit/color-row';
import { Titled } from '@/ui/kit/titled';

import { TeethTile } from './teeth-tile';

interface DevelopmentTilesProps {
  baby: Baby;
  firsts: readonly Entry<'firsts'>[];
  now: Date;
}

export function DevelopmentTiles({ baby, firsts, now }: DevelopmentTilesProps) {
  const { t } = useTranslation();
  // Undefined until the query has answered; the row then shows a dash, so that a number still to
  // come is not taken for 0.
  const earned = useLaterQuery(async (db) => unlocked(await readStats(db, baby)).length, [baby.id]);
  // Counts what newestFirsts keeps, not the tooth entries themselves. The same number decides
  // below whether the row for brushing appears: it takes at least one tooth.
  const teeth = newestFirsts(firsts, 'tooth').size;
  const milestones = newestFirsts(firsts, 'milestone').size;
  // What remains once milestones, teeth and entries with a month are left out. The month is
  // compared with undefined because month 0 is falsy: with a plain ! such an entry would be
  // counted here.
  const others = firsts.filter(
    ({ data }) => !data.milestone && !data.tooth && data.month === undefined,
  ).length;
  // Depends on the time passed in, so a celebration joins the count when the parent renders with a
  // later now.
  const celebrations = pastCelebrations(baby.birthDate, now).length;
  return (
    <Titled title={t('settingsGroups.development')}>
      <TeethTile count={teeth} />
      <ColorRow
        kind="firsts"
        icon="milestone"
        title={t('milestones.short')}
        big={String(milestones)}
        href="/milestones"
      />
      <ColorRow kind="routine" icon="firsts" title={t('firsts.diary')} big={String(others)} href="/firsts" />
      <ColorRow
        kind="pump"
        icon="trophy"
        title={t('celebrate.achievements.title')}
        big={String(earned ?? '—')}
        of={String(ACHIEVEMENTS.length)}
        href="/achievements"
      />
      <ColorRow
        kind="feed"
        icon="crown"
        title={t('celebrate.past.title')}
        big={String(celebrations)}
        href="/celebrations"
      />
      <ColorRow kind="health" icon="sparkles" title={t('play.title')} hint={t('play.hint')} href="/play" />
      <ColorRow kind="sleep" icon="info" title={t('tips.title')} hint={t('tips.hint')} href="/tips" />
      {teeth > 0 && (
        <ColorRow
          kind="pump"
          icon="tooth"
          title={t('dental.title')}
          hint={t('dental.hint')}
          href="/brushing"
        />
      )}
    </Titled>
  );
}
