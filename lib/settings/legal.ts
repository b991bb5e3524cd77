import { BUILD } from '@/platform/app/build-settings';

/** Who answers for the app, for the legal texts. */
export const LEGAL = {
  controller: BUILD.legalController,
  email: BUILD.legalEmail,
  /** A bare domain, without scheme. */
  site: BUILD.website,
  /** When the legal texts were last changed. */
  updated: '2026-12-27',
};
