/*
 * Shows a heading and a short notice in the space of a whole tab. The title comes in as a text key
 * and is translated here, so callers pass no finished text.
 */
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { AppText } from '@/ui/kit/app-text';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { useTheme } from '@/ui/theme/theme-context';

/** In place of a tab that is still to be built. */
export function ComingTab({ title }: { title: TextKey }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Reports the height of the tab bar as an obstacle, so that toasts can keep clear of the bar.
  useToastObstacle(useTabBarHeight());
  return (
    <TopSafeArea style={[styles.fill, { paddingHorizontal: space.lg }]}>
      <AppText role="heading" variant="display" style={{ marginTop: space.lg }}>
        {t(title)}
      </AppText>
      <EmptyBlock fill title={t('app.notYet')} />
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
