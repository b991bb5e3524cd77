const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

/** Gestures can do without these; they would be the largest part of the app. */
const LEFT_OUT = ['react-native-reanimated', 'react-native-worklets'];

/** Only asked for during development, from code that a build still holds. */
const DEVELOPMENT_ONLY = 'expo/devtools';

const config = getDefaultConfig(__dirname);

// SQLite in the browser is a WebAssembly module.
config.resolver.assetExts.push('wasm');

config.resolver.resolveRequest = (context, name, platform) =>
  LEFT_OUT.some((leftOut) => name === leftOut || name.startsWith(`${leftOut}/`)) ||
  (name === DEVELOPMENT_ONLY && !context.dev)
    ? { type: 'sourceFile', filePath: join(__dirname, 'tools/absent-module.js') }
    : context.resolveRequest(context, name, platform);

module.exports = config;
