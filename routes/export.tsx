import { ComingScreen } from '@/shell/coming-screen';

export default function ExportScreen() {
  return <ComingScreen title="report.csv.title" />;
}
