const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
const { getTransformOptions } = config.transformer;

// The packages are those of the real app, and on a phone so is the way to bundle them: see babel.config.js.
config.watchFolders = [join(__dirname, '../..')];
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web'
    ? context.resolveRequest(context, name, platform)
    : resolver.resolveRequest(context, name, platform);
config.transformer.getTransformOptions = (files, options, ...more) =>
  (options.platform === 'web' ? getTransformOptions : transformer.getTransformOptions)(
    files,
    options,
    ...more,
  );

module.exports = config;
