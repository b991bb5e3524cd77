/*
 * Exports the baby's entries as CSV from a modal that first says how many there are.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { useTranslation } from '@/i18n/i18n';
import { countExportedEntries } from '@/insights/export/exported-entries';
import { useExportCsv } from '@/insights/export/use-export-csv';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

export default function ExportScreen() {
  const { t } = useTranslation();
  const baby = useBaby();
  const { exportCsv, busy } = useExportCsv(baby);
  // Undefined while counting and 0 when there is nothing to export. Both disable the button, but
  // only 0 shows the text for none, so that message can't flash up during loading. The time is
  // read when the query runs.
  const count = useLiveQuery((db) => countExportedEntries(db, baby.id, Date.now()), [baby.id]);

  return (
    <ModalScreen
      title={t('report.csv.title')}
      help={t('report.csv.help')}
      footer={
        <ChunkyButton
          label={t(busy ? 'report.preparing' : 'report.csv.button')}
          disabled={!count || busy}
          onPress={() => void exportCsv()}
        />
      }
    >
      {count !== undefined && (
        <AppText muted>{count > 0 ? t('report.csv.hint', { count }) : t('report.csv.none')}</AppText>
      )}
    </ModalScreen>
  );
}
