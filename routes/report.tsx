import { ComingScreen } from '@/shell/coming-screen';

export default function ReportScreen() {
  return <ComingScreen title="report.title" />;
}
