/*
 * Renders the settings for feed reminders, the choice of other reminders, the awake timer and the
 * clipboard. Values live in the settings store and the rows write to it directly. The feed and
 * awake rows need a born baby or an empty list of babies, and the clipboard row needs
 * `shareIntent`; the row leading to '/reminders' stays in every case.
 */
import { useTranslation } from '@/i18n/i18n';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { shareIntent } from '@/platform/share/share-intent';
import { useSettings } from '@/settings/settings';
import { NotificationsOff } from '@/ui/form/notifications-off';
import { optionsOf } from '@/ui/form/select-option';
import { SelectRow } from '@/ui/form/select-row';
import { SwitchRow } from '@/ui/form/switch-row';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';
import { useHasBornBaby } from './use-has-born-baby';

/** Hours after the start of a feed; 0 for no reminder. */
const FEED_HOURS = ['0', '2', '2.5', '3', '3.5', '4'];

export function RemindersSection() {
  const { t, language } = useTranslation();
  const settings = useSettings();
  const born = useHasBornBaby();

  // Number and toLocaleString give '2.5' the decimal mark of the app's language, for example "2,5"
  // in German.
  const hoursLabel = (hours: string) =>
    hours === '0'
      ? t('reminders.off')
      : t('reminders.everyHours', { hours: Number(hours).toLocaleString(language) });

  return (
    <Section title={t('settingsGroups.reminders')}>
      {born && (
        <SelectRow
          icon="bell"
          label={t('reminders.feedSetting')}
          hint={t('reminders.feedSettingHint')}
          options={optionsOf(FEED_HOURS, hoursLabel)}
          value={String(settings.feedReminderHours)}
          onChange={(hours) => {
            // The select works with strings, the store with numbers: '2.5' is saved as 2.5, and
            // String turns it back into the same option. An entry written '3.0' in FEED_HOURS
            // would come back as '3' and match no option.
            settings.setFeedReminderHours(Number(hours));
            // Asked for only when a reminder is switched on. The hours are stored whatever the
            // answer is, and NotificationsOff is rendered below for as long as they are above 0.
            if (hours !== '0') void ensurePermission();
          }}
        />
      )}
      {born && settings.feedReminderHours > 0 && <NotificationsOff />}
      <NavRow
        icon="checklist"
        title={t('reminders.choose.title')}
        hint={
          settings.systemReminders
            ? t('reminders.choose.rowHint', { count: settings.remindersOff.length })
            : t('reminders.choose.allOff')
        }
        href="/reminders"
      />
      {born && (
        <SwitchRow
          icon="sleep"
          label={t('notifications.awakeSetting')}
          hint={t('notifications.awakeSettingHint')}
          value={settings.awakeTimer}
          onChange={settings.setAwakeTimer}
        />
      )}
      {/* A browser can't watch the clipboard. */}
      {shareIntent && (
        <SwitchRow
          icon="health"
          label={t('appointment.clipboardSetting')}
          hint={t('appointment.clipboardSettingHint')}
          value={settings.clipboardAppointments}
          onChange={settings.setClipboardAppointments}
        />
      )}
    </Section>
  );
}
