import { ComingScreen } from '@/shell/coming-screen';

export default function PreviewScreen() {
  return <ComingScreen title="preview.title" />;
}
