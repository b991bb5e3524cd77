import { ComingScreen } from '@/shell/coming-screen';

export default function EmailCodeScreen() {
  return <ComingScreen title="sync.code.signInTitle" />;
}
