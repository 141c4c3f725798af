const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

/** The schema library brings its messages in fifty languages, and the client shows none of them. */
const isSchemaMessages = (from, name) => from.includes('/node_modules/zod/') && name.endsWith('/locales/index.js');

config.resolver.resolveRequest = (context, name, platform) =>
  isSchemaMessages(context.originModulePath, name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

module.exports = config;
