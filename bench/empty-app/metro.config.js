const { getDefaultConfig } = require('expo/metro-config');
const { join } = require('node:path');

// The settings are Expo's own. The packages are those of the client, but `scripts/lib/bundle.mjs` takes our patches out before
// the build.
const config = getDefaultConfig(__dirname);
config.watchFolders = [join(__dirname, '../../node_modules')];
module.exports = config;
