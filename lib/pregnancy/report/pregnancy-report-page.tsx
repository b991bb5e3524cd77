/*
 * Shows the pregnancy report with chips to switch its sections, and offers it as a PDF or its
 * entries as CSV. The document is built anew on each render from the loaded entries, the excluded
 * sections and the current minute, so a tap on a chip changes the preview and the PDF together.
 * Until the entries are there, the same frame holds a skeleton.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { wellBroken } from '@/i18n/line-breaks';
import { entriesCsv } from '@/insights/export/entries-csv';
import { fileNameDay, fileNamePart } from '@/insights/export/file-name';
import { shareCsv } from '@/insights/export/share-csv';
import { ReportButtons } from '@/insights/report/report-buttons';
import type { ReportRow } from '@/insights/report/report-doc';
import { ReportPreview } from '@/insights/report/report-preview';
import { SectionChips } from '@/insights/report/section-chips';
import { useExcludedSections } from '@/insights/report/use-excluded-sections';
import { useSettings } from '@/settings/settings';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import type { IconName } from '@/ui/kit/icons';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { usePregnancyEntries } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { buildPregnancyReport, type PregnancySectionKey } from './build-pregnancy-report';

/**
 * Typed by the section keys, so a new section doesn't compile until it has an icon.
 */
const ICONS: Record<PregnancySectionKey, IconName> = {
  pregnancy: 'pregnancy',
  weight: 'weight',
  checkups: 'checklist',
  symptoms: 'heart',
  exercise: 'exercise',
  contractions: 'contraction',
  notes: 'edit',
};

export function PregnancyReportPage({ baby: { id, name, pregnancy } }: { baby: PregnancyProfile }) {
  const { t, language } = useTranslation();
  const { formatters } = useSettings();
  const { excluded, toggle } = useExcludedSections('pregnancyReport.exclude');
  const entries = usePregnancyEntries(id, pregnancy.dueDate);
  const minute = useMinute();

  // Shared by both returns, so the title and the help stay in place when the skeleton gives way to
  // the report.
  const frame = { title: t('pregnancy.report.title'), help: t('pregnancy.report.help') };
  // Has to stay below the hooks, as React needs them called in the same order on every render. An
  // empty list passes and still makes a report, since the section on the pregnancy has rows of its
  // own.
  if (!entries) {
    return (
      <ModalScreen {...frame}>
        <SkeletonCards />
      </ModalScreen>
    );
  }

  const doc = buildPregnancyReport({
    name,
    pregnancy,
    entries,
    exclude: excluded,
    t,
    f: formatters,
    locale: language,
    now: new Date(minute),
  });
  // Made from what is available and not from what is shown: a section that was switched off keeps
  // its chip and can be switched on again.
  const sections = doc.available?.map((key) => ({
    key,
    label: t(`pregnancy.report.chips.${key}`),
    icon: ICONS[key],
  }));
  // Has no extension yet, so that the PDF and the CSV get the same name. The day in it comes from
  // the same minute as the report.
  const fileName = `${t('pregnancy.report.fileName')}-${fileNamePart(name)}-${fileNameDay(minute)}`;
  // Takes the entries as loaded. Neither the switched-off sections nor the limits of the report's
  // lists shorten the CSV.
  const exportCsv = () => shareCsv(`${fileName}.csv`, entriesCsv(entries, t, formatters));

  return (
    <ModalScreen
      {...frame}
      footer={<ReportButtons doc={doc} pdfName={`${fileName}.pdf`} onExportCsv={exportCsv} />}
    >
      <SectionChips sections={sections ?? []} excluded={excluded} toggle={toggle} />
      <ReportPreview doc={doc} Row={PreviewRow} />
    </ModalScreen>
  );
}

/** The check-ups have long names and short states, so the label takes what the value leaves. */
function PreviewRow({ label, value, detail }: ReportRow) {
  const { space } = useTheme();
  // `accessible` makes the row one element, so a screen reader reads label, value and detail
  // together.
  return (
    <View accessible>
      <View style={[styles.row, { gap: space.sm }]}>
        <AppText variant="caption" muted style={styles.label}>
          {wellBroken(label)}
        </AppText>
        <AppText variant="caption" style={[styles.right, styles.value]}>
          {wellBroken(value)}
        </AppText>
      </View>
      {detail && (
        <AppText variant="caption" muted style={styles.right}>
          {wellBroken(detail)}
        </AppText>
      )}
    </View>
  );
}

/**
 * The label fills what is left beside the value. The value wraps at 60% of the row, so a long one
 * can't squeeze the label out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { flex: 1 },
  value: { maxWidth: '60%' },
  right: { textAlign: 'right' },
});
