/*
 * Shows the privacy text or the terms as a list of headed sections. The prop is the prefix of the
 * text keys, so title, date and sections come from the same table.
 */
import { View } from 'react-native';

import { sectionList, useTranslation } from '@/i18n/i18n';
import { LEGAL } from '@/settings/legal';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** A legal text of the tables, with the names of who answers for the app. */
export function LegalScreen({ text }: { text: 'privacy' | 'terms' }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The values fill the gaps in the texts. Those below the spread win over entries of the same
  // name in LEGAL.
  const sections = sectionList(`${text}.sections`, {
    ...LEGAL,
    appName: t('app.name'),
    countryName: t('privacy.country'),
    hostingText: t('privacy.hosting'),
  });
  // The headings serve as React keys, so they have to differ within a text.
  return (
    <ModalScreen title={t(`${text}.title`)}>
      <AppText variant="caption" muted>
        {t(`${text}.updated`, { date: LEGAL.updated })}
      </AppText>
      {sections.map(({ h, p }) => (
        <View key={h} style={{ gap: space.xs }}>
          <AppText role="heading" variant="bodyBold">
            {h}
          </AppText>
          <AppText>{p}</AppText>
        </View>
      ))}
    </ModalScreen>
  );
}
