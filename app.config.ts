import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Zelto Baby',
  slug: 'zelto-baby',
  version: '1.0.0',
  scheme: process.env.EXPO_PUBLIC_SCHEME ?? 'zozuzivez',
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  android: { package: 'app.zelto.baby' },
  web: { bundler: 'metro', output: 'single' },
  plugins: [['expo-router', { root: 'routes' }], 'expo-sqlite'],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
