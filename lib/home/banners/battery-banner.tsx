/*
 * Shows a banner that leads to the phone's settings when three things hold: the app is subject to
 * battery saving, the diary has at least two members, and the banner wasn't closed before. Closing
 * writes a preference, and `usePreference` reads the same key.
 */
import { useEffect, useState } from 'react';

import { usePreference, writePreference } from '@/data/diary/preferences';
import { useTranslation } from '@/i18n/i18n';
import { isBatteryOptimized, openPhoneSettings } from '@/platform/app/battery-saving';
import { onForeground } from '@/platform/app/on-foreground';
import { useSync } from '@/sync/sync-context';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { Banner } from './banner';

const CLOSED = 'battery.bannerClosed';

/** Asks who shares the diary to let the app work in the background. */
export function BatteryBanner() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { members } = useSync();
  const closed = usePreference(CLOSED, false);
  const savingOn = useBatterySaving();

  // Compared with exactly `false`, so a value that isn't known yet hides the banner too, and it
  // can't flash up for someone who closed it.
  if (closed !== false || !savingOn || members.length < 2) return null;
  const palette = colors.meaning.highlight;
  return (
    <Banner
      icon="battery"
      title={t('battery.banner.title')}
      onPress={openPhoneSettings}
      onClose={() => void writePreference(CLOSED, true)}
    >
      <AppText variant="caption" color={palette.onMuted}>
        {t('battery.banner.text')}
      </AppText>
      <AppText variant="bodyBold" color={palette.on}>{`${t('battery.banner.cta')} ›`}</AppText>
    </Banner>
  );
}

/** Asked again whenever the user comes back, perhaps from the phone's settings. */
function useBatterySaving(): boolean {
  // Starts as false, so nothing shows before the first answer has come.
  const [on, setOn] = useState(false);
  useEffect(() => {
    // Runs once on mount and again on each return to the foreground. Saving that was turned off in
    // the meantime thus takes the banner away without a restart.
    const ask = () => void isBatteryOptimized().then(setOn);
    ask();
    const returns = onForeground(ask);
    // Ends the subscription on unmount; otherwise old listeners would go on asking.
    return () => returns.remove();
  }, []);
  return on;
}
