import { router, useLocalSearchParams } from 'expo-router';
import { StatusBar } from 'expo-status-bar';

import type { CelebrationAddress } from '@/celebrations/card/decorations';
import { Celebration } from '@/celebrations/screen/celebration';
import { CELEBRATION_RULES } from '@/celebrations/studio/celebration-designs';
import { useData } from '@/data/data-context';
import { useTranslation } from '@/i18n/i18n';
import { useRememberedLook } from '@/studio/frame/use-studio';
import { CloseMissing } from '@/ui/frame/close-missing';
import { closeSheet } from '@/ui/frame/close-sheet';
import { useToast } from '@/ui/frame/toast-context';
import { LightTheme } from '@/ui/theme/theme-context';

/** `key` is there when the home has opened the celebration by itself. */
type Parameters = Partial<Record<keyof CelebrationAddress | 'key', string>>;

export default function CelebrateScreen() {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { activeBaby } = useData();
  const { kind, value = '', key, demo, color, shape } = useLocalSearchParams<Parameters>();
  const first = useRememberedLook(CELEBRATION_RULES);

  if (!activeBaby) return null;
  const counted = kind === 'month' || kind === 'year';
  if (!kind || (counted && (value === '' || !Number.isFinite(Number(value))))) return <CloseMissing />;
  if (!first) return null;

  function close() {
    closeSheet();
    if (!key || demo !== undefined || kind === 'achievement') return;
    showToast(t('celebrate.past.closed'), undefined, {
      label: t('celebrate.past.again'),
      onPress: () => router.push({ pathname: '/celebrate', params: { kind, value } }),
    });
  }

  return (
    <LightTheme>
      <StatusBar style="dark" />
      <Celebration
        baby={activeBaby}
        address={{ kind, value, demo, color, shape }}
        first={first}
        onClose={close}
      />
    </LightTheme>
  );
}
