import type { ExpoConfig } from 'expo/config';

/** What the splash and the launcher icon show their pictures on. */
const SKY = '#6B5BA0';

/** `npm run kit` shows the gallery of the design system in place of the app. */
const gallery = process.env.GALLERY === '1';

/** Without it the app fetches no updates over the air. */
const updatesUrl = process.env.UPDATES_URL;

const config: ExpoConfig = {
  name: 'Zelto Baby',
  slug: 'zelto-baby',
  version: '1.0.0',
  scheme: process.env.EXPO_PUBLIC_SCHEME || 'zozuzivez',
  // To be raised with every change of the native code: an update reaches only builds with the same.
  runtimeVersion: '1',
  // Testers ask for another channel, which the phone allows only for a header that stands here.
  updates: {
    enabled: Boolean(updatesUrl),
    url: updatesUrl,
    requestHeaders: { 'zelto-channel': 'production' },
  },
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  android: {
    package: 'app.zelto.baby',
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    // Expo's template asks for it, for the sake of its development menu.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    adaptiveIcon: { foregroundImage: './assets/app-icons/day.png', backgroundColor: SKY },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-router', { root: gallery ? 'tools/kit/routes' : 'routes', sitemap: false }],
    ['expo-splash-screen', { image: './assets/splash-icon.png', imageWidth: 288, backgroundColor: SKY }],
    'expo-sqlite',
    // All is laid out for languages that read from the left. Expo's template would mirror it on an Arabic phone.
    ['expo-localization', { supportsRTL: false, allowDynamicLocaleChangesAndroid: false }],
    // The app plays sounds and takes pictures; it never listens.
    ['expo-audio', { microphonePermission: false, recordAudioAndroid: false }],
    ['expo-image-picker', { microphonePermission: false }],
    // Cards are saved into the gallery; nothing is read from it.
    ['expo-media-library', { granularPermissions: [] }],
    ['./modules/launcher-icon/with-launcher-icons', { first: 'day' }],
    './plugins/with-own-intents',
    './plugins/with-closed-notifications',
    './plugins/with-backup-rules',
    './plugins/with-raised-sdk',
    ['expo-notifications', { icon: './assets/notification-icon.png', color: SKY }],
  ],
  experiments: { typedRoutes: !gallery, reactCompiler: true, chunking: { mode: 'granular' } },
};

export default config;
