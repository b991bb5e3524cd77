import { PartnerPage } from '@/pregnancy/partner/partner-page';
import { ForAnybody } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyPartnerScreen() {
  return <ForAnybody>{() => <PartnerPage />}</ForAnybody>;
}
