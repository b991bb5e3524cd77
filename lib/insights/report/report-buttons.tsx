import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { printer } from '@/platform/share/printer';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { type FileFormat, usePreparing } from '../export/use-preparing';
import type { ReportDoc } from './report-doc';
import { reportHtml } from './report-html';
import { sharePdf } from './share-pdf';

interface ReportButtonsProps {
  doc: ReportDoc;
  /** With its ending. */
  pdfName: string;
  /** Lasts until the file is shared. When it fails, a toast says why. */
  onExportCsv: () => Promise<void>;
}

/** The footer of a report's screen. One file is shared at a time, as a phone has one share sheet; printing goes beside it. */
export function ReportButtons({ doc, pdfName, onExportCsv }: ReportButtonsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const printing = usePreparing();
  const sharing = usePreparing();
  const [format, setFormat] = useState<FileFormat>('pdf');

  function shares(own: FileFormat, label: string, share: () => Promise<void>) {
    const busy = sharing.busy && format === own;
    const task = () => {
      setFormat(own);
      return share();
    };
    return {
      label: busy ? t('report.preparing') : label,
      'aria-busy': busy,
      onPress: () => void sharing.run(task, own),
    };
  }

  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.row, { gap: space.sm }]}>
        <ChunkyButton
          variant="secondary"
          label={t('report.print')}
          onPress={() => void printing.run(() => printer.print(reportHtml(doc)))}
          style={styles.half}
        />
        <ChunkyButton
          variant="secondary"
          {...shares('csv', t('report.csv.button'), onExportCsv)}
          style={styles.half}
        />
      </View>
      <ChunkyButton {...shares('pdf', t('report.share'), () => sharePdf(pdfName, doc))} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: { flex: 1 },
});
