import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyReportScreen() {
  return <ComingScreen title="pregnancy.report.title" />;
}
