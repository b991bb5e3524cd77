import Constants from 'expo-constants';

/** What is decided when the app is built. The README lists the variables; each has to be named in full to be built in. */
export const BUILD = {
  version: Constants.expoConfig?.version ?? '',
  scheme: process.env.EXPO_PUBLIC_SCHEME || 'zozuzivez',
  /** A bare domain. */
  website: process.env.EXPO_PUBLIC_WEBSITE || 'zelto-baby.example',
  backendUrl: process.env.EXPO_PUBLIC_BACKEND_URL || null,
  /** The public one, which every request carries. */
  backendKey: process.env.EXPO_PUBLIC_BACKEND_KEY || null,
  /** E-mail addresses, with commas between them. */
  testers: process.env.EXPO_PUBLIC_TESTERS || '',
  legalController: process.env.EXPO_PUBLIC_LEGAL_CONTROLLER || 'Zelto Baby',
  legalEmail: process.env.EXPO_PUBLIC_LEGAL_EMAIL || 'privacy@zelto-baby.example',
};
