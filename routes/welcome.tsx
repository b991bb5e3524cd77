import { router } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { createBaby } from '@/data/babies';
import { useData } from '@/data/data-context';
import { BabyFormFields } from '@/health/profile/baby-form-fields';
import { useBabyForm } from '@/health/profile/use-baby-form';
import { useTranslation } from '@/i18n/i18n';
import { usePregnancyEnabled } from '@/pregnancy/record/use-pregnancy-enabled';
import { ScreenBody } from '@/ui/frame/screen-body';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

/** Asks for no more than a diary needs. */
export default function WelcomeScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { activeBaby, loading, write, setActiveBabyId } = useData();
  const offersPregnancy = usePregnancyEnabled();
  const run = useOneAtATime();
  const form = useBabyForm();
  const hasDiary = activeBaby !== null;

  // Also when a bookmark leads here: a second baby would hide the diary of the first.
  useEffect(() => {
    if (hasDiary) router.dismissTo('/');
  }, [hasDiary]);

  async function start() {
    const values = form.submit();
    if (!values) return;
    const baby = await write((db) => createBaby(db, values));
    setActiveBabyId(baby.id);
  }

  if (loading) return null;
  return (
    <TopSafeArea style={[styles.fill, { paddingBottom: bottom }]}>
      <ScreenBody bar={<ChunkyButton label={t('welcome.start')} onPress={() => void run(start)} />}>
        <View style={[styles.greeting, { gap: space.sm, paddingVertical: space.lg }]}>
          <Mascot size={96} />
          <AppText role="heading" variant="display" style={styles.centered}>
            {t('welcome.hero.title')}
          </AppText>
          <AppText muted style={styles.centered}>
            {t('welcome.hero.subtitle')}
          </AppText>
        </View>
        <BabyFormFields form={form} />
        {offersPregnancy && (
          <ChunkyButton
            variant="secondary"
            label={t('pregnancy.add')}
            onPress={() => router.push('/pregnancy/setup?new=1&from=onboarding')}
          />
        )}
      </ScreenBody>
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  greeting: { alignItems: 'center' },
  centered: { textAlign: 'center' },
});
