import { ComingScreen } from '@/shell/coming-screen';

export default function InviteLink() {
  return <ComingScreen title="sync.familyTitle" />;
}
