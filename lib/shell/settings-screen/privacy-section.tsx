/*
 * Links to the privacy page and holds the switch for usage counts. The flag says "opted out" while
 * the switch says "counted", so a change is negated on its way back.
 */
import { useTranslation } from '@/i18n/i18n';
import { SwitchRow } from '@/ui/form/switch-row';
import { NavRow } from '@/ui/kit/nav-row';

import { useUsageOptOut } from '../usage-opt-out';
import { Section } from './section';

export function PrivacySection() {
  const { t } = useTranslation();
  // The switch is on only for a definite `false`; any other value, such as undefined, shows as
  // off.
  const [optedOut, setOptedOut] = useUsageOptOut();
  return (
    <Section title={t('settingsGroups.privacy')}>
      <NavRow icon="shield" title={t('privacy.row')} hint={t('privacy.rowHint')} href="/privacy" />
      <SwitchRow
        icon="trends"
        label={t('privacy.usageSetting')}
        hint={t('privacy.usageSettingHint')}
        value={optedOut === false}
        onChange={(counted) => setOptedOut(!counted)}
      />
    </Section>
  );
}
