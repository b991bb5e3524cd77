import { ComingScreen } from '@/shell/coming-screen';

export default function ForgotPasswordScreen() {
  return <ComingScreen title="sync.forgot.title" />;
}
