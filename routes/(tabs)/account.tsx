/*
 * Shows the settings as one scrolling column of sections under a heading, closed by the version
 * line. The sections get no props, so this screen holds no setting itself and passes none between
 * them; their order here is their order on the screen. The router names the route after the file,
 * so its path says account while the heading says settings.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { ActivitiesSection } from '@/shell/settings-screen/activities-section';
import { AppearanceSection } from '@/shell/settings-screen/appearance-section';
import { ContentSection } from '@/shell/settings-screen/content-section';
import { DataSection } from '@/shell/settings-screen/data-section';
import { FamilySection } from '@/shell/settings-screen/family-section';
import { HomeSection } from '@/shell/settings-screen/home-section';
import { LanguageSection } from '@/shell/settings-screen/language-section';
import { PrivacySection } from '@/shell/settings-screen/privacy-section';
import { RemindersSection } from '@/shell/settings-screen/reminders-section';
import { TestingSection } from '@/shell/settings-screen/testing-section';
import { UnitsSection } from '@/shell/settings-screen/units-section';
import { VersionLine } from '@/shell/settings-screen/version-line';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

export default function SettingsScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The bar's height is read on each render and passed straight on, so a change of it reaches the
  // toasts as well.
  useToastObstacle(useTabBarHeight());

  return (
    <TopSafeArea style={styles.screen}>
      <ScrollView contentContainerStyle={{ padding: space.lg, gap: space.lg }}>
        <AppText role="heading" variant="display">
          {t('tabs.settings')}
        </AppText>
        <FamilySection />
        <RemindersSection />
        <HomeSection />
        <ActivitiesSection />
        <ContentSection />
        <AppearanceSection />
        <UnitsSection />
        <LanguageSection />
        <DataSection />
        <PrivacySection />
        <TestingSection />
        <VersionLine />
      </ScrollView>
    </TopSafeArea>
  );
}

/**
 * Bounds the screen to the height there is. Without it the list could grow as tall as its content
 * and would have nothing to scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
});
