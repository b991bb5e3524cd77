/*
 * Shows the supplements page, which takes nothing from the route.
 */
import { SupplementsPage } from '@/pregnancy/eating/supplements-page';

export default function PregnancySupplementsScreen() {
  return <SupplementsPage />;
}
