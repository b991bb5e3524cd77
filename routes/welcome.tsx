import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { createBaby } from '@/data/babies';
import type { Sex } from '@/data/baby';
import { useData } from '@/data/data-context';
import { useTranslation } from '@/i18n/i18n';
import { DateField } from '@/ui/form/date-field';
import { Segmented } from '@/ui/form/segmented';
import { TextField } from '@/ui/form/text-field';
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
  const run = useOneAtATime();
  const [name, setName] = useState('');
  const [sex, setSex] = useState<Sex | 'unspecified'>('unspecified');
  const [birthDate, setBirthDate] = useState(() => new Date());
  const [tried, setTried] = useState(false);
  const nameMissing = name.trim() === '';
  const hasDiary = activeBaby !== null;

  // Also when a bookmark leads here: a second baby would hide the diary of the first.
  useEffect(() => {
    if (hasDiary) router.dismissTo('/');
  }, [hasDiary]);

  async function start() {
    setTried(true);
    if (nameMissing) return;
    const baby = await write((db) =>
      createBaby(db, { name, sex: sex === 'unspecified' ? null : sex, birthDate }),
    );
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
        <TextField
          label={t('onboarding.name')}
          placeholder={t('onboarding.namePlaceholder')}
          value={name}
          onChangeText={setName}
          error={tried && nameMissing ? t('onboarding.nameRequired') : null}
        />
        <View style={{ gap: space.sm }}>
          <AppText variant="bodyBold">{t('onboarding.sex')}</AppText>
          <Segmented
            label={t('onboarding.sex')}
            options={[
              { value: 'girl', label: t('onboarding.girl') },
              { value: 'boy', label: t('onboarding.boy') },
              { value: 'unspecified', label: t('onboarding.unspecified') },
            ]}
            value={sex}
            onChange={setSex}
          />
        </View>
        <DateField label={t('onboarding.birthDate')} value={birthDate} onChange={setBirthDate} />
      </ScreenBody>
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  greeting: { alignItems: 'center' },
  centered: { textAlign: 'center' },
});
