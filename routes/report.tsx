/*
 * Builds a report on the baby for a chosen period, previews it and offers it as a PDF or CSV. The
 * period's choice and the minute drive a live query that reads the entries; buildReport then turns
 * them into one document, which both the preview and the buttons use. Chips leave sections out of
 * that document without reading the diary again.
 */
import { Redirect } from 'expo-router';
import { useState } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { toDay } from '@/data/time/calendar-day';
import { addDays } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { fileNamePart } from '@/insights/export/file-name';
import { useExportCsv } from '@/insights/export/use-export-csv';
import { buildReport, type ReportSectionKey } from '@/insights/report/build-report';
import { PeriodFields } from '@/insights/report/period-fields';
import { ReportButtons } from '@/insights/report/report-buttons';
import { readReportEntries, readReportFoods } from '@/insights/report/report-entries';
import { chosenDays, type PeriodChoice } from '@/insights/report/report-period';
import { ReportPreview } from '@/insights/report/report-preview';
import { SectionChips } from '@/insights/report/section-chips';
import { useExcludedSections } from '@/insights/report/use-excluded-sections';
import { useSettings } from '@/settings/settings';
import { ModalScreen } from '@/ui/frame/modal-screen';
import type { IconName } from '@/ui/kit/icons';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useThemeContext } from '@/ui/theme/theme-context';

/**
 * The compiler asks for an icon for each section key, so one added to the report can't be left
 * without.
 */
const ICONS: Record<ReportSectionKey, IconName> = {
  baby: 'baby',
  growth: 'growth',
  sleep: 'sleep',
  feeding: 'feed',
  diapers: 'diaper',
  allergens: 'shield',
  health: 'health',
  vaccines: 'health',
  milestones: 'sparkles',
  notes: 'edit',
};

export default function ReportScreen() {
  const baby = useBaby();
  return isExpecting(baby.pregnancy) ? <Redirect href="/pregnancy/report" /> : <Report baby={baby} />;
}

/**
 * Kept apart from ReportScreen so that none of these hooks and reads run for a baby still
 * expected.
 */
function Report({ baby }: { baby: Baby }) {
  const { t, language } = useTranslation();
  const { formatters } = useSettings();
  const { nightHours } = useThemeContext();
  const { exportCsv } = useExportCsv(baby);
  const { excluded, toggle } = useExcludedSections('report.exclude');
  const minute = useMinute();
  const [choice, setChoice] = useState<PeriodChoice>('15');
  // Worked out once, at opening, so later minutes don't move dates the user has set.
  const [custom, setCustom] = useState(() => {
    const [from, to] = [addDays(new Date(minute), -30), new Date(minute)];
    // The start is not before the birth. On 20 May, 30 days back is 20 April: a baby born on 10
    // May gets 10 May, one born on 1 March keeps 20 April.
    return { from: from < baby.birthDate ? baby.birthDate : from, to };
  });

  // The period comes with its entries: until the next are read, the report before stays whole.
  const diary = useLiveQuery(
    async (db) => {
      // One moment serves the days, the entries and the report, so they agree on what is now. The
      // minute is among the dependencies only to make the query run again.
      const now = Date.now();
      const days = chosenDays(choice, custom, baby.birthDate, new Date(now));
      const entries = await readReportEntries(db, baby.id, days, now);
      return { ...days, now, entries, foods: await readReportFoods(db, baby.familyId) };
    },
    [baby.id, baby.familyId, choice, custom, minute],
  );
  // Shared by the waiting and the finished screen, so title and help stay put when the report
  // arrives.
  const frame = { title: t('report.title'), help: t('report.intro') };
  if (!diary) {
    return (
      <ModalScreen {...frame}>
        <SkeletonCards />
      </ModalScreen>
    );
  }

  // Runs on each render from what was already read, so a change of language, night hours or
  // sections shows at once.
  const doc = buildReport({
    ...diary,
    baby,
    exclude: excluded,
    night: nightHours,
    t,
    f: formatters,
    locale: language,
  });
  // The chips follow what the report says is available; with no such list they are empty.
  const sections = doc.available?.map((key) => ({
    key,
    label: t(`report.sectionNames.${key}`),
    icon: ICONS[key],
  }));
  // Carries the last day of the period, not the day of export, so reports on different periods
  // ending apart get different names.
  const pdfName = `${t('report.fileName')}-${fileNamePart(baby.name)}-${toDay(diary.to)}.pdf`;
  return (
    <ModalScreen {...frame} footer={<ReportButtons doc={doc} pdfName={pdfName} onExportCsv={exportCsv} />}>
      <PeriodFields
        choice={choice}
        onChoice={setChoice}
        custom={custom}
        onCustom={setCustom}
        birthDate={baby.birthDate}
      />
      <SectionChips sections={sections ?? []} excluded={excluded} toggle={toggle} />
      <ReportPreview doc={doc} />
    </ModalScreen>
  );
}
