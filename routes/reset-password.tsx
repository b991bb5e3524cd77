import { ComingScreen } from '@/shell/coming-screen';

export default function ResetPasswordScreen() {
  return <ComingScreen title="sync.newPasswordTitle" />;
}
