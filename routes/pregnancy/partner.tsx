/*
 * Shows the partner page, with no pregnancy required at this point.
 */
import { PartnerPage } from '@/pregnancy/partner/partner-page';

export default function PregnancyPartnerScreen() {
  return <PartnerPage />;
}
