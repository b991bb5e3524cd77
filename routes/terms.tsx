/*
 * Shows the legal screen with the text under `terms`.
 */
import { LegalScreen } from '@/shell/legal-screen';

export default function TermsScreen() {
  return <LegalScreen text="terms" />;
}
