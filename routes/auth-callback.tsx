import { ComingScreen } from '@/shell/coming-screen';

export default function AuthCallback() {
  return <ComingScreen title="sync.signInTitle" />;
}
