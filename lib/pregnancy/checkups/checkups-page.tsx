/*
 * Lists the checkups of a pregnancy as a timeline to tick off, with the one that is up next on a
 * card above it. The list is built anew from the stored record and the current minute, so neither
 * ticks nor statuses are kept here. A tick goes through `change` into the record, and comes back
 * as a new `baby` from which the rows are drawn.
 */
import { StyleSheet, View } from 'react-native';

import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { toDay } from '@/data/time/calendar-day';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { NotificationsOff } from '@/ui/form/notifications-off';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { checkupStatus, checkupTitle, checkupWeeks } from './checkup-texts';
import { CheckupTimelineRow } from './checkup-timeline-row';
import { buildCheckups, highlightedCheckup, type PregnancyCheckup } from './prenatal-checkups';

/**
 * Looked up by the kind of a checkup, so a new kind needs its icon here.
 */
const ICONS = { vaccine: 'syringe', scan: 'baby', test: 'health', visit: 'checklist' } as const;

export function CheckupsPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { change } = usePregnancyWrite(baby.id);
  const { systemReminders, remindersOff } = useSettings();
  // The notice about notifications makes sense only while reminders are wanted: the baby is still
  // expected, and reminders are on both in general and for pregnancy.
  const reminded = isExpecting(baby.pregnancy) && systemReminders && !remindersOff.includes('pregnancy');
  // The minute keeps an open page up to date, so that a window opens or ends at midnight without a
  // reload.
  const list = buildCheckups(baby.pregnancy, new Date(useMinute()));
  // One of the objects in `list`, not a copy: the rows find it by identity.
  const highlighted = highlightedCheckup(list);

  /** Does what the row showed it would, also when another phone has just done the same. */
  function toggle({ key, doneOn }: PregnancyCheckup) {
    // The change is worked out from the record that `change` hands in, not from the one drawn, so
    // ticks made elsewhere in the meantime are kept.
    void change(
      ({ done }) => {
        // Takes this checkup out of the ticked ones. If it already has a day, as when another
        // phone ticked it first, that day stays; otherwise it is today.
        const { [key]: day = toDay(new Date()), ...others } = done ?? {};
        // Decided by what the row showed, not by what is stored. Otherwise two phones ticking the
        // same checkup would cancel each other out.
        return { done: doneOn ? others : { ...others, [key]: day } };
      },
      t(doneOn ? 'pregnancy.checkups.unmarked' : 'pregnancy.checkups.saved'),
    );
  }

  return (
    <ModalScreen
      title={t('pregnancy.checkups.title')}
      help={`${t('pregnancy.checkups.help')}\n\n${t('pregnancy.checkups.vaccinesSeason')}`}
      writes="form"
    >
      {highlighted && <UpNextCard item={highlighted} />}
      {/* Before a birth nothing else asks for them. */}
      {reminded && <NotificationsOff />}
      <Card>
        {list.map((item, index) => (
          <CheckupTimelineRow
            key={item.key}
            item={item}
            highlighted={item === highlighted}
            last={index === list.length - 1}
            onToggle={() => toggle(item)}
          />
        ))}
      </Card>
      <SourceNote text={t('pregnancy.checkups.source')} />
    </ModalScreen>
  );
}

/**
 * Names the checkup to think of next. It only informs; ticking is done in its row below.
 */
function UpNextCard({ item }: { item: PregnancyCheckup }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.pregnancy;
  return (
    <Card background={palette.base} style={[styles.row, { gap: space.md }]}>
      <IconBubble name={ICONS[item.kind]} palette={palette} size="lg" onColor />
      <View style={styles.texts}>
        <AppText variant="caption" color={palette.onMuted}>
          {`${t('pregnancy.checkups.next')} · ${checkupWeeks(item, t)}`}
        </AppText>
        <AppText variant="title" color={palette.on}>
          {checkupTitle(item, t)}
        </AppText>
        <AppText variant="caption" color={palette.on}>
          {checkupStatus(item, t, language)}
        </AppText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
