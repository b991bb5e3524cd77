const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The packages are those of the real app.
config.watchFolders = [join(__dirname, '../..')];

module.exports = config;
