const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { resolver, transformer } = require('../../metro.config');

const config = getDefaultConfig(__dirname);
// The packages are those of the real app, and so is the way to bundle them: what differs is the app's own.
config.watchFolders = [join(__dirname, '../..')];
config.resolver.resolveRequest = resolver.resolveRequest;
config.transformer.getTransformOptions = transformer.getTransformOptions;

module.exports = config;
