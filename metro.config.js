const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

/** Gestures can do without these; they would be the largest part of the app. */
const LEFT_OUT = ['react-native-reanimated', 'react-native-worklets'];

/** Only asked for during development, from code that a build still holds. */
const DEVELOPMENT_ONLY = 'expo/devtools';

/**
 * In a browser the router asks for all of React Native, and would bring these to every start. Who imports one by its name
 * gets it all the same; a library that takes one from the index fails.
 */
const UNASKED =
  /^\..*\/exports\/(\w+List|Touchable\w*|Button|CheckBox|Clipboard|ImageBackground|PanResponder|Picker|ProgressBar|Share|Switch|Vibration)$/;

const config = getDefaultConfig(__dirname);

// SQLite in the browser is a WebAssembly module.
config.resolver.assetExts.push('wasm');

config.resolver.resolveRequest = (context, name, platform) => {
  if (
    LEFT_OUT.some((leftOut) => name === leftOut || name.startsWith(`${leftOut}/`)) ||
    (name === DEVELOPMENT_ONLY && !context.dev)
  ) {
    return { type: 'sourceFile', filePath: join(__dirname, 'tools/absent-module.js') };
  }
  if (platform === 'web' && UNASKED.test(name)) {
    return { type: 'sourceFile', filePath: join(__dirname, 'tools/unasked-module.js') };
  }
  return context.resolveRequest(context, name, platform);
};

// A module is read when something of it is first used: babel.config.js has more to it.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
