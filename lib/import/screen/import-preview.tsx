/*
 * Shows what a file read for import holds, before it goes into a diary. One part lets the user
 * choose among the babies found in the file, the other sums up the result: how many entries, from
 * when to when, how many of each type, what is skipped and what looks odd. Neither holds state:
 * the chosen index and the two counts behind the date warnings come in as props, and a choice goes
 * back out through the callback.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import { toDay } from '@/data/time/calendar-day';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { byWord } from '@/import/records/collect';
import type { ImportedBaby, ImportResult } from '@/import/records/import-result';
import { LiveView } from '@/platform/screen/live-view';
import { Chip } from '@/ui/form/chip';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Several words of the files share one text: 'Bottle Feed' and 'Bottle' both read as
 * `feed.bottle`. A word that isn't listed still gets its row, under the label as the file has it.
 */
const IMPORT_TYPE_LABELS = byWord<TextKey>({
  Sleep: 'activity.sleep',
  Breastfeed: 'feed.breast',
  Breast: 'feed.breast',
  'Bottle Feed': 'feed.bottle',
  Bottle: 'feed.bottle',
  'Solid Feed': 'solids.title',
  Solids: 'solids.title',
  Solid: 'solids.title',
  Diaper: 'activity.diaper',
  Pump: 'activity.pump',
  Growth: 'activity.growth',
  Health: 'activity.health',
  Vaccine: 'health.vaccine',
  Temperature: 'health.temperature',
  Temp: 'health.temperature',
  Medicine: 'health.medicinesTitle',
  Meds: 'health.medicinesTitle',
  Routine: 'activity.routine',
  'Baby First': 'activity.firsts',
  Firsts: 'activity.firsts',
  Milestone: 'milestones.title',
});

interface WhichBabyProps {
  babies: readonly ImportedBaby[];
  chosen: number;
  onChange: (index: number) => void;
}

/**
 * A baby is known by its place in `babies`, not by name, so two of the same name, or a nameless
 * one shown as '?', stay separate chips. `chosen` must therefore count in this same array.
 */
export function WhichBaby({ babies, chosen, onChange }: WhichBabyProps) {
  const { t } = useTranslation();
  return (
    <>
      <AppText variant="bodyBold">{t('import.whichBaby', { count: babies.length })}</AppText>
      <WrapRow>
        {babies.map(({ name }, index) => (
          <Chip key={index} label={name || '?'} selected={index === chosen} onPress={() => onChange(index)} />
        ))}
      </WrapRow>
    </>
  );
}

interface ImportPreviewProps {
  data: ImportResult;
  /** Whose diary it would go into. */
  baby: Baby;
  beforeBirth: number;
  inFuture: number;
}

/** What the file holds, and what should make a parent look twice. */
export function ImportPreview({ data, baby, beforeBirth, inFuture }: ImportPreviewProps) {
  const { t, language } = useTranslation();
  const { space } = useTheme();
  // Either end of the range can be null, which shows as a dash.
  const day = (date: Date | null) => (date ? calendarText(date, 'dayMonthYear', language) : '—');
  // Joins types and counts into one text, such as 'Bath (3), Walk (1)'. When nothing is skipped it
  // is empty, and that hides the remark below.
  const skipped = [...data.skipped].map(([type, count]) => `${type} (${count})`).join(', ');
  // Compared further down as calendar days, so an hour of birth makes no difference. A file
  // without a birth date raises no warning.
  const { birthDate } = data.profile;
  return (
    <>
      <LiveView>
        <AppText variant="title">{t('import.preview', { count: data.entries.length })}</AppText>
        <Remark>{t('import.range', { from: day(data.from), to: day(data.to) })}</Remark>
      </LiveView>
      {[...data.counts].map(([label, count]) => {
        const key = IMPORT_TYPE_LABELS.get(label);
        return (
          <View key={label} style={[styles.row, { gap: space.md }]}>
            <AppText variant="bodyBold" style={styles.fill}>
              {key ? t(key) : label}
            </AppText>
            <AppText variant="bodyBold">{count}</AppText>
          </View>
        );
      })}
      {skipped !== '' && <Remark>{t('import.skipped', { types: skipped })}</Remark>}
      {beforeBirth > 0 && <Warning>{t('import.beforeBirth', { count: beforeBirth })}</Warning>}
      {inFuture > 0 && <Warning>{t('import.inFuture', { count: inFuture })}</Warning>}
      {birthDate !== null && birthDate !== toDay(baby.birthDate) && (
        <Warning>{t('import.birthDiffers', { nara: birthDate, name: baby.name })}</Warning>
      )}
      <Remark>{t('import.noDuplicates')}</Remark>
    </>
  );
}

function Remark({ children }: { children: ReactNode }) {
  return (
    <AppText variant="caption" muted>
      {children}
    </AppText>
  );
}

/**
 * The text takes the width that the icon leaves, so a long warning wraps beside the icon and not
 * beneath it.
 */
function Warning({ children }: { children: string }) {
  const { colors, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <Icon name="warning" color={colors.danger} />
      <AppText style={styles.fill}>{children}</AppText>
    </View>
  );
}

/**
 * Aligned to the top, so that an icon or a count stays at the first line of a text that wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  fill: { flex: 1 },
});
