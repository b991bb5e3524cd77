/*
 * Asks `findUpdate` once the backend is ready and shows a banner for the version it returns. An
 * optional update can be closed, which is remembered for that version; a required one has no close
 * button. Until an answer comes, or when it is null, nothing is rendered.
 */
import { useEffect, useState } from 'react';

import { writePreference } from '@/data/diary/preferences';
import { useTranslation } from '@/i18n/i18n';
import { openOutside } from '@/platform/links/open-outside';
import { LEGAL } from '@/settings/legal';
import { whenBackendReady } from '@/sync/account/require-backend';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { Banner } from './banner';
import { type AppUpdate, findUpdate, UPDATE_CLOSED } from './find-update';

/** Offers a newer version of the app, if there is one. */
export function UpdateBanner() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const [update, setUpdate] = useState<AppUpdate | null>(null);

  useEffect(() => {
    // What `whenBackendReady` returns is handed to React as the effect's cleanup, so it must stay
    // the return value.
    return whenBackendReady(() => void findUpdate().then(setUpdate));
  }, []);

  if (!update) return null;
  const { version, required } = update;
  // Picks the title and the main text. The version line and the button use the same words in both
  // cases.
  const texts = required ? 'update.required' : 'update.banner';
  const palette = colors.meaning.highlight;

  // Hides the banner at once, without waiting for the write. The stored version makes `findUpdate`
  // return null for it on a later mount, while a newer version is offered again.
  function close() {
    setUpdate(null);
    void writePreference(UPDATE_CLOSED, version);
  }

  return (
    <Banner icon="download" title={t(`${texts}.title`)} onClose={required ? undefined : close}>
      <AppText variant="caption" color={palette.onMuted}>
        {t('update.banner.version', { version })}
      </AppText>
      <AppText color={palette.on}>{t(`${texts}.text`)}</AppText>
      <ChunkyButton
        label={t('update.banner.cta')}
        background={palette.on}
        foreground={palette.soft}
        depthColor={palette.depth}
        onPress={() => void openOutside(`https://${LEGAL.site}/descargar`)}
        style={{ marginTop: space.sm }}
      />
    </Banner>
  );
}
