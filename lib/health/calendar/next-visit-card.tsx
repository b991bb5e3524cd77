import { scheduleTitle } from '@/data/entry/schedule-title';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import type { ScheduleItem } from './schedule';
import { statusText } from './status-text';

export function NextVisitCard({ item }: { item: ScheduleItem }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.health;
  const late = item.status === 'overdue';
  return (
    <Card background={palette.soft} style={{ gap: space.xs }}>
      <AppText variant="label" color={palette.onMuted}>
        {t(late ? 'checkups.pendingLabel' : 'checkups.nextLabel')}
      </AppText>
      <AppText variant="title" color={palette.on}>
        {scheduleTitle(item, t)}
      </AppText>
      <AppText variant="caption" color={late ? colors.danger : palette.onMuted}>
        {statusText(item, t, language)}
      </AppText>
    </Card>
  );
}
