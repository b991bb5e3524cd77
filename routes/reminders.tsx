/*
 * Lets the family choose which reminders this app sends. The main switch governs the rest: while
 * it is off, the kinds and the discreet option are hidden, but their settings are left as they
 * were. The values live in the settings, so the screen holds no state of its own.
 */
import { useTranslation } from '@/i18n/i18n';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { usePregnancyEnabled } from '@/pregnancy/record/use-pregnancy-enabled';
import { useSettings } from '@/settings/settings';
import { REMINDER_KINDS, type ReminderKind } from '@/settings/settings-fields';
import { FieldGroup } from '@/ui/form/field-group';
import { NotificationsOff } from '@/ui/form/notifications-off';
import { SwitchRow } from '@/ui/form/switch-row';
import { ModalScreen } from '@/ui/frame/modal-screen';
import type { IconName } from '@/ui/kit/icons';

/**
 * Typed by ReminderKind, so a new kind doesn't compile until it has an icon here.
 */
const ICONS: Record<ReminderKind, IconName> = {
  checkup: 'health',
  vaccines: 'syringe',
  dentist: 'tooth',
  dose: 'pill',
  visit: 'dueDate',
  nap: 'sleep',
  pregnancy: 'pregnancy',
};

export default function RemindersScreen() {
  const { t } = useTranslation();
  const settings = useSettings();
  const pregnancyEnabled = usePregnancyEnabled();
  // Only the row is left out when pregnancy is not enabled; whether that kind is on stays
  // unchanged.
  const kinds = REMINDER_KINDS.filter((kind) => kind !== 'pregnancy' || pregnancyEnabled);

  return (
    <ModalScreen title={t('reminders.choose.title')} help={t('reminders.choose.help')}>
      <FieldGroup>
        <SwitchRow
          icon="bell"
          label={t('reminders.settingShort')}
          hint={t('reminders.settingHint')}
          value={settings.systemReminders}
          onChange={(on) => {
            settings.setSystemReminders(on);
            // Asked for only when switching on, and not awaited: the setting is kept whatever the
            // answer, and NotificationsOff stands below the switch.
            if (on) void ensurePermission();
          }}
        />
        {settings.systemReminders && <NotificationsOff />}
      </FieldGroup>
      {settings.systemReminders && (
        <FieldGroup>
          {kinds.map((kind) => (
            <SwitchRow
              key={kind}
              icon={ICONS[kind]}
              label={t(`reminders.choose.${kind}`)}
              hint={t(`reminders.choose.${kind}Hint`)}
              value={!settings.remindersOff.includes(kind)}
              onChange={(on) => {
                // The settings store the kinds that are off, so a kind missing from remindersOff
                // shows as on. Permission is asked for here too, as it may have been refused
                // earlier.
                settings.setReminderOn(kind, on);
                if (on) void ensurePermission();
              }}
            />
          ))}
        </FieldGroup>
      )}
      {settings.systemReminders && pregnancyEnabled && (
        <FieldGroup>
          <SwitchRow
            icon="shield"
            label={t('reminders.discreet')}
            hint={t('reminders.discreetHint')}
            value={settings.discreetReminders}
            onChange={settings.setDiscreetReminders}
          />
        </FieldGroup>
      )}
    </ModalScreen>
  );
}
