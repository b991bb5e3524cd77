/*
 * Shows the pregnancy's own report, where the general report screen sends expecting families.
 */
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';
import { PregnancyReportPage } from '@/pregnancy/report/pregnancy-report-page';

export default function PregnancyReportScreen() {
  return <WithPregnancy>{(baby) => <PregnancyReportPage baby={baby} />}</WithPregnancy>;
}
