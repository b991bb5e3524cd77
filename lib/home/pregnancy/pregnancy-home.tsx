import { StyleSheet } from 'react-native';

import type { Baby, PregnancyRecord } from '@/data/baby';
import { dueDateOf, gestationalAge } from '@/data/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { HomeHeader } from '@/ui/frame/home-header';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

/** The home tab while the baby is expected. What belongs below its first line is still to be built. */
export function PregnancyHome({ baby, pregnancy }: { baby: Baby; pregnancy: PregnancyRecord }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { currentWeek, trimester } = gestationalAge(dueDateOf(pregnancy), new Date(useMinute()));
  useToastObstacle(useTabBarHeight());
  return (
    <TopSafeArea style={[styles.fill, { padding: space.md }]}>
      <HomeHeader
        name={baby.name}
        detail={`${t('pregnancy.home.week', { week: currentWeek })} · ${t(`pregnancy.trimesters.t${trimester}`)}`}
      />
      <EmptyBlock fill title={t('app.notYet')} />
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
