/*
 * Shows how many achievements are earned and the grid of their badges, in the light theme. The
 * total comes from a fixed table, for a pregnancy or for a born baby, while the badges come from a
 * live query over the diary.
 */
import { ACHIEVEMENTS, PREGNANCY_ACHIEVEMENTS } from '@/celebrations/achievements';
import { BadgeGrid } from '@/celebrations/badges/badge-grid';
import { EarnedCard } from '@/celebrations/badges/earned-card';
import { isEarned, readProgress } from '@/celebrations/badges/read-progress';
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { SystemBars } from '@/platform/screen/system-bars';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { LightTheme } from '@/ui/theme/theme-context';

export default function AchievementsScreen() {
  const baby = useBaby();
  const { t } = useTranslation();
  const table = isExpecting(baby.pregnancy) ? PREGNANCY_ACHIEVEMENTS : ACHIEVEMENTS;
  // Until the query answers, the list is empty: the card counts 0 earned and the grid stays away.
  // As JSON, the pregnancy is compared by its content and not by its identity.
  const badges =
    useLiveQuery(async (db) => readProgress(db, baby), [baby.id, JSON.stringify(baby.pregnancy)]) ?? [];

  return (
    <LightTheme>
      <SystemBars style="dark" />
      <ModalScreen title={t('celebrate.achievements.title')}>
        <EarnedCard earned={badges.filter(isEarned).length} total={table.length} />
        {badges.length > 0 && <BadgeGrid badges={badges} />}
      </ModalScreen>
    </LightTheme>
  );
}
