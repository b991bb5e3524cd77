import { useEffect } from 'react';

import { openFamilyAfterAuth } from '@/ui/frame/open-family-after-auth';

/** Where the browser returns to from Google. Who sent the user there finishes signing in. */
export default function AuthCallback() {
  useEffect(() => openFamilyAfterAuth(), []);
  return null;
}
