/*
 * Offers the roles in ROLES as one radio group. It holds no state: the chosen tile is read from
 * form.fields, and a press hands form.change just the role, so the other fields stay as they are.
 */
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { OptionTile } from '@/ui/frame/option-tile';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyForm } from './use-pregnancy-form';

/**
 * Each label and hint is completed to a pregnancy.form text key below, so a new role needs both
 * texts.
 */
const ROLES = [
  { role: 'self', icon: 'pregnancy', label: 'roleSelfShort', hint: 'roleSelfHint' },
  { role: 'partner', icon: 'partner', label: 'partnerShort', hint: 'partnerHint' },
] as const;

export function PregnancyRoleFields({ form }: { form: PregnancyForm }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View role="radiogroup" aria-label={t('pregnancy.form.roleTitle')} style={{ gap: space.sm }}>
      {ROLES.map(({ role, icon, label, hint }) => (
        <OptionTile
          key={role}
          icon={icon}
          label={t(`pregnancy.form.${label}`)}
          hint={t(`pregnancy.form.${hint}`)}
          selected={form.fields.role === role}
          onPress={() => form.change({ role })}
        />
      ))}
    </View>
  );
}
