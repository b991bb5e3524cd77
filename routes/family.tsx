import { ComingScreen } from '@/shell/coming-screen';

export default function FamilyScreen() {
  return <ComingScreen title="sync.familyTitle" />;
}
