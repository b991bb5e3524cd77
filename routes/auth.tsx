import { ComingScreen } from '@/shell/coming-screen';

export default function AuthScreen() {
  return <ComingScreen title="sync.signUpTitle" />;
}
