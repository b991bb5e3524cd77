import { SupplementsPage } from '@/pregnancy/eating/supplements-page';
import { ForAnybody } from '@/pregnancy/record/with-pregnancy';

export default function PregnancySupplementsScreen() {
  return <ForAnybody>{() => <SupplementsPage />}</ForAnybody>;
}
