const { getDefaultConfig } = require('expo/metro-config');
const { join } = require('node:path');

// Expo's own settings. The packages are those of the client, without its patches.
const config = getDefaultConfig(__dirname);
config.watchFolders = [join(__dirname, '../../node_modules')];
module.exports = config;
