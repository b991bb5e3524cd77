/*
 * Shows the privacy text in the shared legal screen.
 */
import { LegalScreen } from '@/shell/legal-screen';

export default function PrivacyScreen() {
  return <LegalScreen text="privacy" />;
}
