import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyPartnerScreen() {
  return <ComingScreen title="pregnancy.partner.title" />;
}
